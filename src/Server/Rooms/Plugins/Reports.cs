/*
 * Checks each fight report from a client against the match and, if it fits, applies it to the
 * board, the day clock or a side. Take picks the case by the command's type and its guard, and a
 * report that fails its guard changes nothing and ends as Dropped. Reports build on each other: a
 * hero can be destroyed only once its recorded health is down to zero.
 */
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Server.Rooms.Plugins;

/// <summary>What the speaker tells of the fight. The room believes whatever can be true of its board.</summary>
internal sealed class Reports(MatchState match, Turns turns)
{
    private Board Board => match.Board;

    /// <summary>Nobody is hurt before the first turn.</summary>
    private bool HasBegun => turns.Number >= 0;

    public Verdict Take(BaseCommandDto command)
    {
        switch (command)
        {
            case CreateEntityCommandDto { entities: { } created } when Board.HasRoomFor(created) && Array.TrueForAll(created, MayBeCreated):
                Board.Add(created);
                return Verdict.Relayed;
            case DestroyEntityCommandDto { ids: { } ids } when ids.Length <= Board.MostEntities:
                return Destroy(ids);
            case UpdateEntityPositionDto moved when Board.Find(moved.id) is { } entity && Board.Has(moved.tile):
                Board.Move(entity, moved.tile);
                return Verdict.Taken;
            case UpdateEntityHealthDto changed when HasBegun && Board.Find(changed.id) is { } entity:
                Board.SetHealth(entity, changed.health);
                return Verdict.Taken;
            case UpdateEntityStatusesDto { statuses: { } statuses } changed when Board.Find(changed.id) is { } entity && Board.CanBear(statuses):
                Board.SetStatuses(entity, statuses);
                return Verdict.Taken;
            case UpdateEntityActionsDtos { entries: { } entries } when Board.Has(entries):
                Array.ForEach(entries, entry => Board.SetActions(Board.Find(entry.id)!, entry.availableActions));
                return Verdict.Relayed;
            case ChangeTimeDto changed:
                match.Day.Shift(changed.clockStep);
                return Verdict.Taken;
            case UpdateManaDto changed when match.Find(changed.playerId) is { } side:
                side.AddMana(changed.delta);
                return Verdict.Taken;
            // TryTakeCollectible stands last, so that a report with an unknown player or kind
            // fails before the board is asked to give anything up.
            case PickCollectableDto picked when match.Find(picked.playerId) is { } side && KindOf(picked.type) is { } kind && Board.TryTakeCollectible():
                side.Collect(kind);
                return Verdict.Taken;
            case LockDeckCardDto locked when match.Find(locked.deckOwner) is { } side:
                side.LockCards(locked.lockCount, locked.unlockTurn, turns.Number);
                return Verdict.Taken;
            default:
                return Verdict.Dropped;
        }
    }

    /// <summary>
    /// Heroes come only with the set-up, which demands exactly one for each side. Other pieces need
    /// an owner in this match or Gaia.
    /// </summary>
    private bool MayBeCreated(EntityInfo entity) =>
        entity.type != EEntityType.Hero && (entity.owner == PlayerId.Gaia || match.Find(entity.owner) is not null);

    /// <summary>
    /// Repeated and unknown ids are left out, so ids 7, 7, 9 with 9 already gone destroy just 7,
    /// and a hireling counts once.
    /// </summary>
    private Verdict Destroy(EntityId[] ids)
    {
        // An id that is gone is normal: the room itself clears away the fallen at the end of a turn.
        var known = ids.Distinct().Select(Board.Find).OfType<EntityInfo>().ToList();
        // One hero with health left drops the whole report, including the other pieces it names,
        // because a destroyed hero decides the match.
        if (known.Count == 0 || known.Exists(entity => entity is { type: EEntityType.Hero, health: > 0 }))
        {
            return Verdict.Dropped;
        }

        match.Destroy(known);
        return Verdict.Relayed;
    }

    /// <summary>
    /// A plain Gem becomes a sun or moon gem by the clock as it stands now, so an earlier
    /// ChangeTimeDto affects the result. Its arm must precede the general one, which would count it
    /// as Gem. None and undefined values give null, which fails the guard in Take.
    /// </summary>
    private ECollectableType? KindOf(ECollectableType reported) => reported switch
    {
        ECollectableType.Gem => match.Day.IsDay ? ECollectableType.SunGem : ECollectableType.MoonGem,
        not ECollectableType.None when Enum.IsDefined(reported) => reported,
        _ => null,
    };
}
