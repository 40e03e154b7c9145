/*
 * Turns the commands a match reports into writes of room, entity and player properties, from which
 * the game then reads its state. Book picks the case by the command's type and hands on to Add,
 * Remove, Change, AddMana or SetDayStep, which write through the client. The class keeps no copy
 * of pieces, mana or clock: it looks them up in the gameplay module's properties at each use, so
 * that module has to be there first.
 */
using Fennow.Game.Match;
using Fennow.Game.Match.Protocol;
using Fennow.Game.Match.Protocol.Properties;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Samples.Matches;

/// <summary>
/// Keeps the books of a <see cref="HandFilledRoom"/>: what the game reports of pieces, mana and the day comes back as
/// properties. It checks nothing, deals no cards and ends no match.
/// </summary>
internal sealed class LocalRoom(HandFilledRoom client)
{
    public const int DayLength = MatchRules.DayLength;
    public const int FullMana = MatchRules.FullMana;

    private static IPhotonProperties Properties => GamePlayEngine.Module<IGameplayProtocolModule>().Properties;

    /// <summary>
    /// Reading it reserves nothing. The number moves on only when Add lists a piece, so two reads
    /// in a row give the same id.
    /// </summary>
    public static EntityId NextId => new(Listed.nextId);

    private static EntityDatabase Listed => Properties.GetRoomProperty(RoomProperties.Entities) ?? new EntityDatabase();

    public void Book(BaseCommandDto command)
    {
        // A command of a type without a case here passes without a write.
        switch (command)
        {
            case CreateEntityCommandDto create:
                Array.ForEach(create.entities ?? [], Add);
                break;
            case DestroyEntityCommandDto destroy:
                Array.ForEach(destroy.ids ?? [], Remove);
                break;
            case UpdateEntityPositionDto position:
                Change(position.id, piece => piece.tile = position.tile);
                break;
            case UpdateEntityHealthDto health:
                Change(health.id, piece => piece.health = health.health);
                break;
            case UpdateEntityStatusesDto statuses:
                client.Set(statuses.id, RoomProperties.StatusInfo, statuses.statuses);
                break;
            case UpdateEntityActionsDtos actions:
                Array.ForEach(actions.entries ?? [], entry => Change(entry.id, piece => piece.availableActions = entry.availableActions));
                break;
            case UpdateManaDto mana:
                AddMana(mana.playerId, mana.delta);
                break;
            case CastSpellCommandDto cast:
                AddMana(cast.casterOwner, -cast.manaCost);

                // The card stays in the hand, but a turn goes on only when that was told.
                client.Set(cast.casterOwner, PlayerProperties.Deck, Properties.GetPlayerProperty(cast.casterOwner, PlayerProperties.Deck));
                break;
            case ChangeTimeDto time:
                // A room without a clock counts as step 0. The sum may leave the day's range, as
                // SetDayStep wraps it.
                SetDayStep((Properties.GetRoomProperty(RoomProperties.ClockCycle)?.effectiveCycle ?? 0) + time.clockStep);
                break;
        }
    }

    public void Add(EntityInfo piece)
    {
        var listed = Listed;
        client.Set(piece.id, RoomProperties.EntityInfo, piece);
        // The next id stays above the ids added: with a next id of 5, piece 9 moves it to 10,
        // while piece 3 leaves it at 5.
        client.Set(RoomProperties.Entities, new EntityDatabase([.. listed.ids ?? [], piece.id], Math.Max(listed.nextId, piece.id.Id + 1)));
    }

    /// <param name="step">The first half of <see cref="DayLength"/> is day.</param>
    public void SetDayStep(int step)
    {
        // The remainder keeps the sign of its dividend, so a negative step needs the addition and
        // the second remainder. If a day had 8 steps, -1 would become 7 and 8 would become 0.
        step = ((step % DayLength) + DayLength) % DayLength;
        client.Set(RoomProperties.ClockCycle, new DayNightCycle { currentCycle = step, effectiveCycle = step });
    }

    /// <summary>
    /// The clamp has to come before the cast, or -1 would wrap to 255 as a byte. A cost above the
    /// mana held therefore leaves 0.
    /// </summary>
    public void SetMana(PlayerId player, int mana) => client.Set(player, PlayerProperties.Mana, (byte)Math.Clamp(mana, 0, FullMana));

    private void AddMana(PlayerId player, int delta) => SetMana(player, Properties.GetPlayerProperty(player, PlayerProperties.Mana) + delta);

    private void Remove(EntityId id)
    {
        // The next id is left alone, so the number of a removed piece is not handed out again.
        var listed = Listed;
        listed.ids?.Remove(id);
        client.Set(RoomProperties.Entities, listed);
        client.Set(id, RoomProperties.EntityInfo, null);
        client.Set(id, RoomProperties.StatusInfo, null);
    }

    private void Change(EntityId id, Action<EntityInfo> change)
    {
        // An id without a piece is skipped, so an update that comes after the removal does not
        // bring the piece back.
        if (Properties.GetEntityProperty(id) is { } piece)
        {
            change(piece);
            client.Set(id, RoomProperties.EntityInfo, piece);
        }
    }
}
