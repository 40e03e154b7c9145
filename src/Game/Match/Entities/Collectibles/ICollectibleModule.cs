using Fennow.Engine.Tasks;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Collectibles;

/// <summary>Lets units pick up what lies on the board, each thing once.</summary>
public interface ICollectibleModule : IBaseGameplayModule
{
    /// <summary>Picks up all that lies on the tile; nothing for a piece that is no unit.</summary>
    FrameTask? OnTileEnter(EntityId id, int tile);

    FrameTask Collect(EntityId collector, EntityId collectible);
}
