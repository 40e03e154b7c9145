using Fennow.Engine.Tasks;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status;

/// <summary>Keeps the statuses of the pieces and lets them react to what happens.</summary>
public interface IStatusModule : IBaseGameplayModule
{
    /// <summary>A piece is about to be moved, shoved or teleported.</summary>
    FrameTask EntityMoved(EntityId moverId);
}
