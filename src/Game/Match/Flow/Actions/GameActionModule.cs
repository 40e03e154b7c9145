/*
 * Holds, as a set of flags per unit, the actions still open to it, and passes changes on. Changes
 * made on this client go through Report, which stores them, tells the listeners and sends a
 * command. Changes that arrive in a command go through Set alone, so they are not sent out again.
 * Spawning and resynchronising write the flags directly, without a word to the listeners.
 */
using System.Collections;
using Fennow.Game.Core.Events;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Protocol.Properties;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Flow.Actions;

/// <inheritdoc cref="IGameActionModule"/>
public sealed class GameActionModule(ICommandModule commandModule, IPhotonProperties properties) : BaseGameplayModule, IGameActionModule
{
    private readonly Dictionary<EntityId, EPlayerActionType> availableActions = [];
    private readonly Dictionary<EntityId, Action<EntityId, EPlayerActionType>?> listeners = [];

    public override string Id => nameof(IGameActionModule);

    public IReadOnlyDictionary<EntityId, EPlayerActionType> AvailableActions => availableActions;

    /// <summary>
    /// Adding to a missing or null delegate works, so the first callback needs no special case. A
    /// callback added twice is called twice.
    /// </summary>
    public void AddListener(EntityId entity, Action<EntityId, EPlayerActionType> callback) =>
        listeners[entity] = listeners.GetValueOrDefault(entity) + callback;

    public void RemoveListener(EntityId entity, Action<EntityId, EPlayerActionType> callback) =>
        listeners[entity] = listeners.GetValueOrDefault(entity) - callback;

    /// <summary>
    /// All requested flags must be present: a unit that can only move fails a query for moving and
    /// attacking together. An unknown unit can do nothing.
    /// </summary>
    public bool CanDoAction(EntityId entity, EPlayerActionType action) =>
        availableActions.TryGetValue(entity, out var actions) && (actions & action) == action;

    public bool HasRemainingActions(PlayerId player)
    {
        foreach (var (entity, actions) in availableActions)
        {
            // Here a single flag of the two is enough, unlike in CanDoAction.
            if ((actions & EPlayerActionType.MoveAndCombat) != 0 && EntityModule.GetPlayerId(entity) == player)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>
    /// Clears only the given flags: 0b11 without 0b01 leaves 0b10. The indexer throws for an
    /// unknown unit before anything is stored or sent.
    /// </summary>
    public void RegisterAction(EntityId entity, EPlayerActionType action) => Report(entity, availableActions[entity] & ~action);

    public void CancelAction(EntityId entity, EPlayerActionType action) => Report(entity, availableActions[entity] | action);

    public void RegisterAction(UpdateEntityActionsDtos record)
    {
        foreach (var entry in record.entries ?? [])
        {
            // Entries for other entities are skipped, so that they do not get into the dictionary.
            if (EntityModule.GetEntity(entry.id).IsUnit)
            {
                Set(entry.id, entry.availableActions);
            }
        }
    }

    public override void OnDisable()
    {
        listeners.Clear();
        availableActions.Clear();
        base.OnDisable();
    }

    protected override IEnumerator OnEnable()
    {
        EntityModule.SpawnListener.ListenSpawn(EEntityType.Hero, OnUnitSpawned);
        EntityModule.SpawnListener.ListenSpawn(EEntityType.Hireling, OnUnitSpawned);
        yield break;
    }

    protected override IEnumerator OnResync()
    {
        // Cleared first, so that units which no longer exist lose their entries.
        availableActions.Clear();
        foreach (var unit in EntityModule.Entities.Where(entity => entity.IsUnit))
        {
            availableActions[unit.Id] = properties.GetEntityProperty(unit.Id)?.availableActions ?? EPlayerActionType.None;
        }

        yield break;
    }

    private void OnUnitSpawned(EntityInfo unit) => availableActions[unit.id] = EPlayerActionType.None;

    private void Report(EntityId entity, EPlayerActionType actions)
    {
        Set(entity, actions);
        // Sends the complete new set of flags, not the difference, so the receiver can simply
        // overwrite its own.
        commandModule.GetCommand<UpdateEntityActionEvent>().SendEvent([new() { id = entity, availableActions = actions }]);
    }

    private void Set(EntityId entity, EPlayerActionType actions)
    {
        // Stored before the listeners are called, so that one which asks CanDoAction gets the new
        // answer.
        availableActions[entity] = actions;
        listeners.GetValueOrDefault(entity).RaiseSafely(entity, actions);
    }
}
