/*
 * Keeps a record of each trap on the board and decides when it goes off and when it is removed.
 * Records come and go with the spawn and despawn notices; CreateTrap itself only sends a command.
 * Stepping on a trap and entering its guard zone both lead to SetOff, which reveals the trap,
 * casts its spell and, unless the trap is bound to a half of the day, has it destroyed. IsSpent
 * covers the time between that decision and the despawn.
 */
using System.Collections;
using Fennow.Engine.Animation;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Spells;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Entities.Traps;

/// <inheritdoc cref="ITrapModule"/>
public sealed class TrapModule : BaseGameplayModule, ITrapModule
{
    private const float SpentTrapSeconds = 3;

    private readonly Dictionary<EntityId, TrapData> traps = [];

    public override string Id => nameof(ITrapModule);

    private ICommandModule CommandModule => field ??= GamePlayEngine.Module<ICommandModule>();

    private ISoundModule SoundModule => field ??= GameEngine.Module<ISoundModule>();

    public void StartTurn()
    {
        foreach (var id in EntityModule.GetEntityIds(entity => traps.TryGetValue(entity.Id, out var trap) && IsOver(trap)))
        {
            // Marked before the destruction is asked for, so that a unit stepping on the tile in
            // the meantime does not set the trap off.
            traps[id].IsSpent = true;
            Destroy(id);
        }
    }

    public void CreateTrap(EntityDefinitionId definitionId, PlayerId owner, int tile, sbyte level)
    {
        if (CommandModule.IsSpeaker && Databases.Entities[definitionId] is TrapDefinition definition)
        {
            // The trap is stamped with BegunTurn, the same count that IsOver later compares with.
            var trap = new EntityCreationInfo(
                EntityModule.CreateEntityId(), definitionId, tile, EBoardOrientation.UP, ClockModule.BegunTurn, definition.DefaultVisibleToOpponent, level);
            CommandModule.GetCommand<CreateEntityEvent>().SendEvent(owner, [trap]);
        }
    }

    public FrameTask TriggerTrap(int tile, EntityId target)
    {
        var side = EntityModule.GetPlayerId(target);
        var armed = GridModule.GetEntitiesOnTile(tile).Where(id => IsArmed(id) && EntityModule.GetPlayerId(id) != side);
        // Without an armed enemy trap the id is Invalid, for which SetOff finds no record and ends
        // at once. The caller gets a task to wait for in either case.
        return StartCoroutine(SetOff(armed.FirstOrDefault(EntityId.Invalid)));
    }

    public FrameTask? OnGuardZoneEntered(EntityId guard) => IsArmed(guard) ? StartCoroutine(SetOff(guard)) : null;

    public void ShowTrap(EntityId id) => SetVisible(id, true);

    public void HideTrap(EntityId id) => SetVisible(id, false);

    public override void OnDisable()
    {
        base.OnDisable();
        // No despawn notice is awaited here, so the effects still held by the records are disposed
        // of before the records are dropped.
        foreach (var trap in traps.Values)
        {
            trap.TrapFx.Dispose(isInstant: true);
        }

        traps.Clear();
    }

    protected override IEnumerator OnEnable()
    {
        EntityModule.SpawnListener.ListenSpawn(EEntityType.Trap, OnTrapSpawn);
        EntityModule.SpawnListener.ListenDespawn(EEntityType.Trap, OnTrapDespawn);
        yield break;
    }

    /// <summary>A trap that the room still has did not go off as far as it knows.</summary>
    protected override IEnumerator OnResync()
    {
        foreach (var trap in traps.Values)
        {
            trap.IsSpent = false;
        }

        yield break;
    }

    /// <summary>
    /// An id without a record gives null, which does not match, so what is no trap is not armed
    /// either.
    /// </summary>
    private bool IsArmed(EntityId id) => traps.GetValueOrDefault(id) is { IsSpent: false };

    /// <summary>
    /// A trap laid in turn 4 with a duration of 3 is over once turn 7 has begun. One bound to a
    /// half of the day ignores the duration and is over whenever that half is current, however
    /// recently it was laid.
    /// </summary>
    private bool IsOver(TrapData trap) => trap.IsBoundToCycle
        ? trap.Definition.RemoveOnClockCycle == ClockModule.CurrentCycle
        : ClockModule.BegunTurn >= trap.TurnCreated + trap.Definition.Duration;

    private IEnumerator SetOff(EntityId id)
    {
        if (!traps.TryGetValue(id, out var trap))
        {
            yield break;
        }

        // Set before the first yield, so that a second trigger during the cast finds the trap
        // disarmed. A bound trap stays armed.
        trap.IsSpent = !trap.IsBoundToCycle;
        // The trap may have been hidden from this player until now, so it is shown before its
        // animation starts.
        ShowTrap(id);
        trap.TrapFx.Content?.GetInChildren<Animator>()?.SetTrigger(trap.Definition.OnTriggerAnimTrigger);
        SoundModule.PlaySound(trap.Definition.SfxOut);

        int[] tiles = [GridModule.GetEntityTile(id)];
        // The spell is aimed at the trap's own tile, not at the unit that set it off. Destruction
        // waits for the cast to end, so the trap is not taken away under its own spell.
        yield return GamePlayEngine.Module<ISpellModule>().Cast(trap.Definition.GetSpellToCast(EntityModule.GetEntity(id).Level), tiles, id);
        if (!trap.IsBoundToCycle)
        {
            // Comes before the destruction, while the instance can still be looked up.
            EntityModule.GetEntityInstance(id)?.LingerSeconds = SpentTrapSeconds;
            Destroy(id);
        }
    }

    private void Destroy(EntityId id) => EntityModule.EntitySystem<EntityDestroyedEntitySystem>().DestroyEntity(id);

    /// <summary>
    /// Switches the piece and its effect together, so that neither gives the trap away alone. An id
    /// without a record is left untouched.
    /// </summary>
    private void SetVisible(EntityId id, bool isVisible)
    {
        if (traps.TryGetValue(id, out var trap))
        {
            EntityModule.GetEntityInstance(id)?.Visual.Object.SetActive(isVisible);
            trap.TrapFx.Active = isVisible;
        }
    }

    private void OnTrapSpawn(EntityInfo info)
    {
        if (EntityModule.GetEntity(info.id).Definition is not TrapDefinition definition)
        {
            return;
        }

        var effect = GameEngine.Module<IVfxModule>().SpawnVfx(GridModule.IndexToWorld(info.tile), definition.TrapVfx);
        // The record must exist before SetVisible, which looks it up. Add throws if the same id
        // spawns twice without a despawn between.
        traps.Add(info.id, new TrapData(definition, info.turnCreated, effect));
        var isVisible = info.visibleToOpponent || info.owner == PlayerModule.LocalPlayerId;
        SetVisible(info.id, isVisible);
        // The sound would betray a hidden trap to the opponent, so it plays only where the trap is
        // seen.
        if (isVisible)
        {
            SoundModule.PlaySound(definition.SfxIn);
        }
    }

    private void OnTrapDespawn(EntityId id, PlayerId owner)
    {
        if (traps.Remove(id, out var trap))
        {
            trap.TrapFx.Dispose();
        }
    }

    private sealed record TrapData(TrapDefinition Definition, int TurnCreated, VfxObject TrapFx)
    {
        /// <summary>It only waits for the command that destroys it, and does not go off meanwhile.</summary>
        public bool IsSpent { get; set; }

        /// <summary>It stays until a turn begins in a certain half of the day, however often it goes off.</summary>
        public bool IsBoundToCycle => Definition.RemoveOnClockCycle != EClockCycle.None;
    }
}
