using Fennow.Engine.Tasks;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Ai;

/// <summary>Takes an action that the bot has chosen, with the command that would send it.</summary>
public delegate void RegisterActionDelegate(EntityId entityId, EPlayerActionType actionType, Func<QueueId> command);

/// <summary>Decides what the bot does.</summary>
public interface IAiModule : IBaseGameplayModule
{
    /// <summary>Chooses one action and registers it; the end of the turn when there is nothing to do.</summary>
    FrameTask ExecuteBestBehavior(RegisterActionDelegate registerAction);
}
