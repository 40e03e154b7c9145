using Fennow.Engine.Tasks;
using Fennow.Game.Match.Ai.Behaviours;
using Fennow.Game.Match.Entities;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Ai;

/// <summary>Takes an action that the bot has chosen, with the command that would send it.</summary>
public delegate void RegisterActionDelegate(EntityId entityId, EPlayerActionType actionType, Func<QueueId> command);

/// <summary>Decides what the bot does, one action at a time. It can do so for either side.</summary>
public interface IAiModule : IBaseGameplayModule
{
    /// <summary>It begins to decide; <see cref="Decided"/> follows in the same frame.</summary>
    event Action Deciding;

    /// <summary>An action is chosen, and registered as soon as the player can follow it. The end of the turn comes from no behaviour.</summary>
    event Action<AiBehaviour?, AiBehaviorInfo> Decided;

    AiModuleConfig Config { get; }

    /// <summary>
    /// After a pause it chooses one action and registers it; the end of the turn when there is nothing to do. It registers
    /// nothing when the turn is over by then, or in its last seconds.
    /// </summary>
    FrameTask ExecuteBestBehavior(PlayerId playerId, RegisterActionDelegate registerAction);

    /// <summary>What it would do for the player now. Nothing is registered or sent.</summary>
    AiBehaviorInfo GetBestBehaviorInfo(PlayerId playerId);

    /// <summary>What the behaviours of a unit have noted under this key in this turn; null for nothing.</summary>
    object? GetValueInBlackboard(EntityId entityId, string key);

    bool HasValueInBlackboard(EntityId entityId, string key);

    void SetValueInBlackboard(EntityId entityId, string key, object value);

    /// <summary>
    /// For samples and benchmarks: from now to the end of the match the behaviours of this level play the side, also a
    /// person's. The player must have a controller.
    /// </summary>
    void PlayFor(PlayerId playerId, Difficulty difficulty);

    /// <summary>The same with sets of one's own.</summary>
    void PlayFor(PlayerId playerId, Func<EUnitType, AiEntity> sets);
}
