using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Actions;

/// <summary>Knows what each hero and hireling may still do in this turn. A new unit may do nothing.</summary>
public interface IGameActionModule : IBaseGameplayModule
{
    IReadOnlyDictionary<EntityId, EPlayerActionType> AvailableActions { get; }

    /// <summary>It hears the unit's new actions, but not those of a resynchronisation, until the match ends. The unit need not exist yet.</summary>
    void AddListener(EntityId entity, Action<EntityId, EPlayerActionType> callback);

    void RemoveListener(EntityId entity, Action<EntityId, EPlayerActionType> callback);

    /// <summary>Whether the unit has all of these actions.</summary>
    bool CanDoAction(EntityId entity, EPlayerActionType action);

    /// <summary>Whether any unit of the player can still move or attack.</summary>
    bool HasRemainingActions(PlayerId player);

    /// <summary>Spends the action and reports that. Fails for what is no hero or hireling.</summary>
    void RegisterAction(EntityId entity, EPlayerActionType action);

    /// <summary>Gives the action (back) and reports that. Fails for what is no hero or hireling.</summary>
    void CancelAction(EntityId entity, EPlayerActionType action);

    /// <summary>Takes over what a command says.</summary>
    void RegisterAction(UpdateEntityActionsDtos record);
}
