/*
 * Keeps the statuses of a match and passes the events of the match on to their effects. AddStatus,
 * Remove and ModifyStack change the StatusTable and then send the owner's whole list to the room;
 * OnDespawn and OnDisable clear it without sending. Tell calls effects at once, the first in the
 * list first, while Ask runs their answers as tasks, the youngest first. Two states hold changes
 * back: during a forecast stack changes are only noted, and during a resynchronisation nothing is
 * reported or answered. A status has to go through Create and then Add before the table knows it.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Casting;
using Fennow.Game.Match.Status.Effects;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Status;

/// <inheritdoc cref="IStatusModule"/>
public sealed class StatusModule : BaseGameplayModule, IStatusModule
{
    private readonly StatusTable table = new();
    private int idPool;
    /// <summary>
    /// True only while OnResync runs StatusResync. It stops AddStatus, reports and answers, but not
    /// Add and Remove, through which StatusResync makes its own changes.
    /// </summary>
    private bool isTakingOver;

    /// <summary>While somebody only asks what a hit would take, no status comes, goes or is used up: that is noted here.</summary>
    private CastForecast? forecast;

    /// <summary>
    /// Raised during a resynchronisation too, because Add does not look at IsResyncing until
    /// afterwards.
    /// </summary>
    public UEventHandler<StatusDataId, EntityId> OnStatusAddedEvent { get; } = new();

    /// <summary>
    /// Raised by Remove alone: a despawn or the end of the match takes statuses away without it.
    /// </summary>
    public UEventHandler<StatusDataId, EntityId> OnStatusRemovedEvent { get; } = new();

    public override string Id => nameof(IStatusModule);

    /// <summary>Of all pieces, the oldest first. The list does not change afterwards.</summary>
    public IReadOnlyList<CompositeStatus> All => table.All;

    /// <summary>The first statuses come before the first turn.</summary>
    private int Turn => Math.Max(0, ClockModule.BegunTurn);

    /// <summary>What changes meanwhile, the room has already, with all that it set off: it is not reported, and no status answers it.</summary>
    private bool IsResyncing => isTakingOver || EntityModule.IsResyncing;

    public void AddStatus(StatusInfoToAdd request)
    {
        // A status that comes from the room gives no others: those are in the room's lists too.
        if (isTakingOver || forecast is not null)
        {
            return;
        }

        GameEngine.Platform.Log.Info($"<b><color=white>AddStatus() {request.StatusId}</color></b>\n{request}\n");
        var definition = Databases.Status[request.StatusId];
        // The order matters. A new stack makes a conflict pointless, and ResolveConflict comes
        // last because it may already remove the rival, after which the new status must follow.
        if (CanGetStatus(EntityModule.GetEntity(request.Target))
            && !TryAddStack(definition.StatusData, request.Target)
            && ResolveConflict(definition.StatusData, request.Target))
        {
            Add(Create(definition, request));
        }
    }

    public void RemoveStatus(StatusId id) => Remove(Array.Find(table.All, status => status.Id == id));

    /// <summary>
    /// Takes the first match in the owner's list; when there is none, Remove gets null and does
    /// nothing.
    /// </summary>
    public void RemoveStatus(EntityId owner, StatusDataId statusId) => Remove(table.Find(owner, statusId));

    public void RemoveAllStatusForOwner(EntityId owner)
    {
        // Enumerable.Reverse yields a reversed copy, so the table's own array keeps its order. The
        // loop goes through a snapshot, and Remove passes over a status that has gone in the
        // meantime.
        foreach (var status in Enumerable.Reverse(table.Of(owner)))
        {
            Remove(status);
        }
    }

    public IReadOnlyList<CompositeStatus> GetStatuses(EntityId owner) => table.Of(owner);

    public bool HasStatus(EntityId owner, StatusDataId statusId) => table.Find(owner, statusId) is not null;

    /// <summary>
    /// True when the group is already held by a status of at least the same priority, under the
    /// HigherPriority rule. A holder of priority 2 keeps out a newcomer of 2 but gives way to one
    /// of 3. Without a valid group, or under another rule, the answer is false.
    /// </summary>
    public bool IsSteadyAgainst(EntityId owner, StatusDataId statusId) =>
        Databases.Status[statusId].StatusData is { StatusGroupId.IsValid: true, ConflictResolution: EStatusConflictResolution.HigherPriority } data
        && table.Find(owner, data.StatusGroupId) is { } rival && rival.Data.Priority >= data.Priority;

    public bool HasRestriction(EntityId owner, EStatusRestriction restriction) => table.Find(owner, restriction) is not null;

    /// <summary>
    /// Only a question: isCast is false, and the result is written back into the given object.
    /// </summary>
    public void ApplySpellCostModifier(SpellCostInfo cost) => cost.CostQuantity = ModifyCost(cost.CasterId, cost.CostQuantity, isCast: false);

    public void DamageReceived(HitInfo hit)
    {
        // The outer value is put back at the end, so a hit that is handled inside another one does
        // not end the forecast of the first.
        var outer = forecast;
        forecast = hit.Forecast;
        // The source's effects come first. The target's statuses are looked up only after that, so
        // they show what the source's effects have changed.
        Tell(ActiveOn(hit.Source), static (effect, hit) => effect.OnDamageDone(hit), hit);
        Tell(ActiveOn(hit.Target), static (effect, hit) => effect.OnDamageReceived(hit), hit);
        forecast = outer;

        // In a forecast nothing leaves the table, so the forecast itself is asked which statuses
        // still count.
        CompositeStatus[] ActiveOn(EntityId unit) => forecast is null ? table.Of(unit) : Array.FindAll(table.Of(unit), forecast.HasStackOf);
    }

    public void HealReceived(HealInfo heal) => Tell(table.Of(heal.Target), static (effect, heal) => effect.OnHealReceived(heal), heal);

    public FrameTask StartTurn(PlayerId player, int turnNumber) => StartCoroutine(AnswerAndExpire(player, turnNumber));

    /// <summary>
    /// The effects act at once and return null, so there is no answer to wait for and no task is
    /// handed back.
    /// </summary>
    public void BeginHalf(IClockState clock) => Ask(effect =>
    {
        effect.OnSwitchPhase(clock);
        return null;
    });

    public FrameTask EntityCastSpell(EntityId casterId, SpellId spellId)
    {
        // Nobody pays for what a status or a trap casts.
        if (Databases.Spells.TryGetValue(spellId, out var spell) && spell.SpellType != ESpellType.None)
        {
            // The new cost is not used here. The call tells the effects, with isCast true, that
            // the spell is really cast and not just priced.
            ModifyCost(casterId, spell.Cost.CostQuantity, isCast: true);
        }

        return Ask(effect => effect.OnEntityCastSpell(casterId, spellId));
    }

    public FrameTask EntityMoved(EntityId moverId) => Ask(effect => effect.OnEntityMoved(moverId));

    public FrameTask OnTileEnter(EntityId entityId, int tile) => Ask(effect => effect.OnEnterTile(entityId, tile));

    public FrameTask OnGuardZoneEntered(EntityId guardZoneOwner, EntityId entityEntering) =>
        Ask(effect => effect.OnEnterGuardZone(guardZoneOwner, entityEntering));

    /// <summary>
    /// Reaches only the statuses of the fallen one, while OnEntityDeath asks those of all pieces.
    /// The argument is there because Tell needs one; the handler ignores it.
    /// </summary>
    public void EntityFalls(EntityId deadId) => Tell(table.Of(deadId), static (effect, _) => effect.OnFall(), deadId);

    public FrameTask OnEntityDeath(EntityId deadId) => Ask(effect => effect.OnEntityDeath(deadId));

    public override void OnDisable()
    {
        base.OnDisable();
        foreach (var status in table.All)
        {
            status.OnMatchEnd();
        }

        table.Clear();
        idPool = 0;
    }

    /// <summary>
    /// Only builds the status and uses up a number for its id; the caller has to Add it.
    /// ModifyStack is handed over so that stack changes are decided here, where the forecast and
    /// the table are known.
    /// </summary>
    internal CompositeStatus Create(StatusDefinition definition, StatusInfoToAdd request) =>
        new(definition, new StatusId($"{idPool++}"), request, Turn, ModifyStack);

    internal void Add(CompositeStatus status)
    {
        table.Add(status);
        SendStatusesToServer(status.Owner);
        OnStatusAddedEvent.RaiseSafely(status.Data.Id, status.Owner);
        if (!IsResyncing)
        {
            // The list is read after the table has changed, so the new status hears of its own
            // arrival, before its OnApply.
            Tell(table.Of(status.Owner), static (effect, statusId) => effect.OnStatusAdded(statusId), status.Data.Id);
        }

        status.OnApply();
    }

    internal void Remove(CompositeStatus? status)
    {
        if (status is null || forecast is not null)
        {
            return;
        }

        // Taken beforehand: a status also hears of its own end.
        var listeners = table.Of(status.Owner);
        // An answer to one removal may remove the same status again. The table then says false,
        // and nothing is sent, raised or undone twice.
        if (!table.Remove(status))
        {
            return;
        }

        SendStatusesToServer(status.Owner);
        OnStatusRemovedEvent.RaiseSafely(status.Data.Id, status.Owner);
        if (!IsResyncing)
        {
            Tell(listeners, static (effect, statusId) => effect.OnStatusRemoved(statusId), status.Data.Id);
        }

        status.OnRemove();
    }

    protected override IEnumerator OnEnable()
    {
        EntityModule.SpawnListener.ListenDespawn(OnDespawn);
        StartCoroutine(ReadDefinitions());
        yield break;
    }

    protected override IEnumerator OnResync()
    {
        isTakingOver = true;
        try
        {
            new StatusResync(this, table).Run();
        }
        finally
        {
            // Has to happen even when the run throws, or AddStatus would refuse every status from
            // then on.
            isTakingOver = false;
        }

        yield break;
    }

    /// <summary>One a frame while an opponent is sought. Otherwise the first burn and the first freeze would each hold up their frame.</summary>
    private IEnumerator ReadDefinitions()
    {
        foreach (var id in Databases.Status.Keys)
        {
            // The value is dropped, as the lookup is made only to have the definition read early.
            _ = Databases.Status[id];
            yield return null;
        }
    }

    private static void Tell<T>(CompositeStatus[] statuses, Action<BaseStatusEffect, T> handler, T argument)
    {
        foreach (var status in statuses)
        {
            status.Tell(handler, argument);
        }
    }

    /// <summary>A unit that falls is not frozen as well by the blow that has killed it.</summary>
    private bool CanGetStatus(Entity target) => target.Exists && !(target.IsUnit && EntityModule.EntitySystem<IsDeadEntitySystem>().IsDead(target.Id));

    /// <summary>True when the status is there already; it lasts no longer for the new stack.</summary>
    private bool TryAddStack(StatusData data, EntityId target)
    {
        if (data is not { Stackable: true, StatusGroupId.IsValid: true } || table.Find(target, data.Id) is not { } status)
        {
            return false;
        }

        // A MaxStack of -1 means no limit. With a limit of 3, a third stack is added to two, but a
        // fourth request changes nothing and still returns true, so no second status is created
        // beside the full one.
        if (data.MaxStack == -1 || status.Stack < data.MaxStack)
        {
            status.ModifyStack(1);
        }

        return true;
    }

    /// <summary>Makes room in the group; false when the status that holds it stays.</summary>
    private bool ResolveConflict(StatusData data, EntityId target)
    {
        if (IsSteadyAgainst(target, data.Id))
        {
            return false;
        }

        if (data.StatusGroupId.IsValid)
        {
            // At this point the holder of the group has to give way, so a group has one status per
            // owner. Statuses without a valid group are never rivals and may stand side by side.
            Remove(table.Find(target, data.StatusGroupId));
        }

        return true;
    }

    /// <summary>
    /// From a stack of 2, a count of -1 leaves 1 and sends the list; another -1 leaves 0 and
    /// removes the status, and Remove sends the list instead. In a forecast the count is turned
    /// round, so -1 is noted as one stack used, and the status stays as it is.
    /// </summary>
    private void ModifyStack(CompositeStatus status, int count)
    {
        if (forecast is not null)
        {
            forecast.UseUp(status, -count);
            return;
        }

        status.SetStack(status.Stack + count);
        if (status.Stack < 1)
        {
            Remove(status);
        }
        else
        {
            SendStatusesToServer(status.Owner);
        }
    }

    /// <summary>
    /// Sends all that the owner has and not the change, so it must be called after the table or the
    /// stack has changed. Losing the last status sends an empty list.
    /// </summary>
    private void SendStatusesToServer(EntityId owner)
    {
        if (!IsResyncing && !EntityModule.EntitySystem<EntityDestroyedEntitySystem>().IsLeaving(owner))
        {
            GamePlayEngine.Module<ICommandModule>().GetCommand<UpdateEntityStatusEvent>()
                .SendEvent(PlayerModule.LocalPlayerId, owner, Array.ConvertAll(table.Of(owner), status => status.ToRecord()));
        }
    }

    private int ModifyCost(EntityId casterId, int cost, bool isCast)
    {
        foreach (var status in table.Of(casterId))
        {
            foreach (var effect in status.Effects)
            {
                // Each effect gets the cost that the one before it returned, so the order of the
                // list can change the result.
                cost = effect.OnSpellCostModifier(cost, isCast);
            }
        }

        return cost;
    }

    private FrameTask Ask(Func<BaseStatusEffect, IEnumerator?> handler) => StartCoroutine(AskYoungestFirst(handler));

    /// <summary>Asks the statuses that were there when the event came, each as a task of its own.</summary>
    private IEnumerator AskYoungestFirst(Func<BaseStatusEffect, IEnumerator?> handler)
    {
        var statuses = table.All;
        for (var i = statuses.Length - 1; i >= 0; i--)
        {
            for (var j = statuses[i].Effects.Length - 1; j >= 0; j--)
            {
                if (statuses[i].Ask(statuses[i].Effects[j], handler) is { } answer)
                {
                    yield return StartCoroutine(answer);
                }
            }
        }
    }

    private IEnumerator AnswerAndExpire(PlayerId player, int turnNumber)
    {
        yield return AskYoungestFirst(effect => effect.OnStartTurn(player));
        // The table is read again after all answers are done, so a status that was added by one of
        // them is checked for its end as well.
        foreach (var status in table.All.Where(status => status.IsExpiredAt(turnNumber)))
        {
            Remove(status);
        }
    }

    /// <summary>Without a word. Should a resynchronisation bring the piece back, it has new stats for new statuses to change.</summary>
    private void OnDespawn(EntityId entityId, PlayerId owner)
    {
        foreach (var status in table.Of(entityId))
        {
            // Goes round Remove, and so sends, raises and tells nothing; OnRemove still lets the
            // status undo what it did.
            table.Remove(status);
            status.OnRemove();
        }
    }
}
