/*
 * Writes down the state of a match as text facts, so that two views of it can be compared value by
 * value. OfGame reads the modules of the current game, OfRoom the room's properties; both pass
 * through the same Add and AddHand, which give equal states equal keys and wording. Differences
 * then compares the strings, and ToString and Parse carry them over one line of text. Whatever is
 * changed in how one source is read has to keep its values comparable with the other.
 */
using System.Globalization;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Deck;
using Fennow.Game.Match.Flow.Mana;
using Fennow.Game.Match.Protocol;
using Fennow.Game.Match.Protocol.Properties;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Match.Agreement;

/// <summary>All on which two games have to agree, as the current game has it at one moment: a value for each named fact.</summary>
internal sealed class Snapshot
{
    /// <summary>
    /// These kinds have names because callers leave them out of a comparison. They are also part of
    /// the text that Differences gives, and SnapReferee looks for beginnings such as "player 7,
    /// mana:" in it.
    /// </summary>
    public const string Actions = "actions";
    public const string Mana = "mana";
    public const string Cards = "cards";
    public const string Day = "step of the day";

    /// <summary>
    /// Keeps the order of insertion, so ToString gives facts in the order they were added. A piece
    /// that only one snapshot knows shows up in Differences by its tile alone, since other kinds
    /// are compared only where both have them.
    /// </summary>
    private readonly OrderedDictionary<(string Of, string What), string> facts = [];

    /// <summary>
    /// Needs the fact that the last Add writes, and fails on a snapshot without it.
    /// </summary>
    public int StepOfDay => int.Parse(facts[("the match", Day)], CultureInfo.InvariantCulture);

    private static IPlayerModule Players => GamePlayEngine.Module<IPlayerModule>();

    /// <summary>
    /// Reads the state as the game itself has worked it out, by way of its modules.
    /// </summary>
    public static Snapshot OfGame()
    {
        var snapshot = new Snapshot();
        foreach (var piece in GamePlayEngine.Module<IEntityModule>().Entities)
        {
            snapshot.Add(
                piece.Id,
                piece.DefinitionId,
                GamePlayEngine.Module<IGridModule>().GetEntityTile(piece.Id),
                GamePlayEngine.Module<IStatusModule>().GetStatuses(piece.Id).Select(static status => (status.Data.Id, status.Stack, status.CreateTurn + status.Duration)),
                piece.IsUnit ? (HitPointsOf(piece).Value, GamePlayEngine.Module<IGameActionModule>().AvailableActions[piece.Id]) : null);
        }

        var (mana, clock) = (GamePlayEngine.Module<IManaModule>(), GamePlayEngine.Module<IClockModule>());
        snapshot.AddHand(Players.LocalPlayerId, GamePlayEngine.Module<IInGameDeckModule>().ActiveCards);
        // The opponent's hand is taken from the room here too, so within one game it is the same
        // in OfGame and OfRoom.
        snapshot.AddHand(Players.RemotePlayerId, HandInRoom(Players.RemotePlayerId));
        // Turns half a cycle and a night flag into one step over the whole day, to compare with
        // the room's effectiveCycle. With a full clock of 12, step 2 of the night becomes 2 + 6 =
        // 8.
        snapshot.Add(mana.Mana, mana.OpponentMana, clock.EffectiveState.NormalizedCycle + (clock.EffectiveState.IsNight ? clock.FullClockLength / 2 : 0));
        return snapshot;
    }

    /// <summary>What the room holds, as far as its news have reached the current game.</summary>
    public static Snapshot OfRoom()
    {
        var snapshot = new Snapshot();
        var room = GamePlayEngine.Module<IGameplayProtocolModule>().Properties;
        foreach (var record in room.GetEntityInfos() ?? [])
        {
            // The room knows no maximum, and a unit that has never been hit has more there than any can have.
            var piece = GamePlayEngine.Module<IEntityModule>().GetEntity(record.id);
            // Brings the room's number into the range the game shows: with a maximum of 30, 32000
            // becomes 30, and -4 becomes 0.
            var health = Math.Clamp((int)record.health, 0, piece.IsUnit ? HitPointsOf(piece).Max : short.MaxValue);
            // A missing status list falls back on BroughtAlong, while an empty one stands as it
            // is: the piece has no status left.
            snapshot.Add(
                record.id,
                record.definitionId,
                record.tile,
                room.GetStatusProperty(record.id)?.Select(static status => (status.definitionId, (int)status.stack, status.createTurn + status.duration)) ?? BroughtAlong(record),
                record.type is EEntityType.Hero or EEntityType.Hireling ? (health, record.availableActions) : null);
        }

        snapshot.AddHand(Players.LocalPlayerId, HandInRoom(Players.LocalPlayerId));
        snapshot.AddHand(Players.RemotePlayerId, HandInRoom(Players.RemotePlayerId));
        snapshot.Add(
            room.GetPlayerProperty(Players.LocalPlayerId, PlayerProperties.Mana),
            room.GetPlayerProperty(Players.RemotePlayerId, PlayerProperties.Mana),
            room.GetRoomProperty(RoomProperties.ClockCycle)!.effectiveCycle);
        return snapshot;
    }

    /// <summary>What <see cref="ToString"/> has given.</summary>
    public static Snapshot Parse(string text)
    {
        var snapshot = new Snapshot();
        foreach (var fact in text.Split('|'))
        {
            // An empty hand still has its second tab, so it splits into three parts with an empty
            // last one. No name or value may contain a tab or a bar.
            var parts = fact.Split('\t');
            snapshot.facts[(parts[0], parts[1])] = parts[2];
        }

        return snapshot;
    }

    /// <summary>On one line.</summary>
    public override string ToString() => string.Join('|', facts.Select(static fact => $"{fact.Key.Of}\t{fact.Key.What}\t{fact.Value}"));

    /// <summary>Each as "Vorira 3, tile: 12 against 14".</summary>
    /// <param name="except">The kinds of facts that are not compared.</param>
    public List<string> Differences(Snapshot other, params string[] except) =>
    [
        .. from key in facts.Keys.Union(other.facts.Keys)
           where !except.Contains(key.What) && (key.What == "tile" || (facts.ContainsKey(key) && other.facts.ContainsKey(key)))
           let values = (Here: facts.GetValueOrDefault(key, "absent"), There: other.facts.GetValueOrDefault(key, "absent"))
           where values.Here != values.There
           select $"{key.Of}, {key.What}: {values.Here} against {values.There}",
    ];

    /// <summary>
    /// Null if the room has no deck for the player. AddHand writes that like an empty hand.
    /// </summary>
    private static IEnumerable<DeckCard>? HandInRoom(PlayerId player) =>
        GamePlayEngine.Module<IGameplayProtocolModule>().Properties.GetPlayerProperty(player, PlayerProperties.Deck)?.cards?.OfType<DeckCard>();

    private static StatInfo HitPointsOf(Entity unit) => GamePlayEngine.Module<IStatsModule>().GetStatInfo(unit.StatsPackId, EStat.HitPoints);

    /// <summary>A unit of which the room has no list has what it came with.</summary>
    private static IEnumerable<(StatusDataId, int, int)> BroughtAlong(EntityInfo record)
    {
        // Works out the last turn as the other sources do, from the turn of creation plus the
        // duration: created in turn 3 for 2 turns gives 5. A definition that is no character
        // brings nothing.
        var databases = GameEngine.Module<IDatabasesModule>();
        return ((databases.Entities[record.definitionId] as CharacterDefinition)?.GetStatusOnSpawn(record.level) ?? [])
            .Select(id => (id, databases.Status[id].StatusData.StartingStack, record.turnCreated + databases.Status[id].StatusData.Duration));
    }

    private void Add(EntityId id, EntityDefinitionId kind, int tile, IEnumerable<(StatusDataId Id, int Stack, int Until)> statuses, (int HitPoints, EPlayerActionType Actions)? unit)
    {
        // An identifier loses its name on the wire.
        var databases = GameEngine.Module<IDatabasesModule>();
        // Finds the equal key that still has its name. The number behind it keeps two pieces of
        // one kind apart, and an unknown kind fails here.
        var name = $"{databases.Entities.Keys.First(known => known == kind).Name.Replace("Definition", "")} {id.Id}";
        facts[(name, "tile")] = $"{tile}";
        // The order of the statuses is part of the value.
        facts[(name, "statuses")] = $"[{string.Join(", ", statuses.Select(Describe))}]";
        // Null does not match this pattern, so a piece that is no unit gets only its tile and
        // statuses.
        if (unit is var (hitPoints, actions))
        {
            facts[(name, "hit points")] = $"{hitPoints}";

            // "None" is a flag of its own, and means the same as no flag.
            facts[(name, Actions)] = $"{actions & ~EPlayerActionType.None}";
        }

        // The last turn is left out for a status without a duration, where the sum means nothing
        // and could differ for no reason.
        string Describe((StatusDataId Id, int Stack, int Until) status) => databases.Status[status.Id].StatusData is var data && data.HasDuration
            ? $"{data.Id.Name} x{status.Stack} until {status.Until}"
            : $"{data.Id.Name} x{status.Stack}";
    }

    private void AddHand(PlayerId player, IEnumerable<DeckCard>? cards) =>
        facts[($"player {player.Id}", Cards)] = string.Join(' ', cards?.Select(static card => $"{card.spellId.Id} from {card.unlockTurn}") ?? []);

    /// <summary>
    /// The keys hold player numbers instead of "own" and "opponent", so the snapshots of both sides
    /// line up although each game sees itself as the local one.
    /// </summary>
    private void Add(int ownMana, int opponentMana, int step)
    {
        facts[($"player {Players.LocalPlayerId.Id}", Mana)] = $"{ownMana}";
        facts[($"player {Players.RemotePlayerId.Id}", Mana)] = $"{opponentMana}";
        facts[("the match", Day)] = $"{step}";
    }
}
