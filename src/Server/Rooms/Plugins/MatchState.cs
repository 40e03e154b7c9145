using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;
using Fennow.Server.Rooms.Lobby;

namespace Fennow.Server.Rooms.Plugins;

/// <summary>A match from the moment in which its players are known: sides, board, day, and the outcome once there is one.</summary>
internal sealed class MatchState
{
    private readonly Room room;
    private readonly MatchSettings settings;
    private PortalPosition[] portals = [];

    /// <summary>Draws all that is left to chance, and tells the players.</summary>
    /// <param name="createdAt">The room's creation on the server's wrapping clock.</param>
    public MatchState(Room room, MatchPlan plan, RoomContext context, Random random, int createdAt)
    {
        this.room = room;
        settings = context.Rules.Settings.match;
        var loadouts = new Loadouts(context.Rules, plan);
        var left = Human(room.Seats[0], BoardSideId.Left);
        var right = room.Seats is [_, var second]
            ? Human(second, BoardSideId.Right)
            : Bot();
        Sides = [left, right];
        First = plan.HumanBegins is { } humanBegins ? (humanBegins ? left : right) : Sides[random.Next(Sides.Count)];

        var map = context.Rules.Catalogue.Content.maps.First(map => map.id == plan.Map);
        var starts = settings.clockStartPositions;
        Board = new Board(room, map.width, map.height, settings.longestWay);
        Day = new DayClock(room, plan.HasLessons ? settings.tutorialClockStart : starts[random.Next(starts.Length)]);
        Announce(new MapId(map.id), createdAt);

        Side Human(Seat seat, BoardSideId boardSide) => NewSide(loadouts.OfHuman(seat.Contestant), seat.Id, boardSide, seat.Account);

        Side Bot()
        {
            var bot = plan.BotHero is not null ? null
                : plan.CampaignStage?.opponent ?? Opponents.Next(context.Rules.Catalogue.Content.opponents, room.Seats[0].Contestant.Player.Matches, random);
            return NewSide(loadouts.OfBot(bot, left.Info, random), PlayerId.Ai, BoardSideId.Right, Side.BotAccount, bot?.name);
        }

        Side NewSide(PlayerStaticInfo info, PlayerId id, BoardSideId boardSide, int account, string? bot = null)
        {
            (info.playerId, info.boardSide) = (id, boardSide);
            SpellId[] deck = [.. info.cards ?? []];

            // The tutorial's lessons name their cards.
            if (!plan.IsTutorial)
            {
                random.Shuffle(deck);
            }

            return new Side(room, settings, info, account, deck, random) { Bot = bot };
        }
    }

    /// <summary>By their ids, so a bot is the last.</summary>
    public IReadOnlyList<Side> Sides { get; }

    /// <summary>Who plays the turns with even numbers.</summary>
    public Side First { get; }

    public Board Board { get; }

    public DayClock Day { get; }

    public bool HasBot => Sides[^1].IsBot;

    /// <summary>Who has won and how.</summary>
    public (Side Winner, EEndGameCondition Condition)? Outcome { get; private set; }

    public Side this[PlayerId id] => Find(id) ?? throw new KeyNotFoundException($"The match has no player {id}.");

    public Side? Find(PlayerId id) => Sides[0].Id == id ? Sides[0] : Sides[1].Id == id ? Sides[1] : null;

    /// <summary>For whom a player's game decides: for its player, and for the bot.</summary>
    public IEnumerable<Side> SidesOf(PlayerId player) => Sides.Where(side => side.Id == player || side.IsBot);

    public Side OpponentOf(Side side) => side == Sides[0] ? Sides[1] : Sides[0];

    /// <summary>Whether two boards hold the same. Only the numbers differ, because each client counts its own hero first.</summary>
    public static bool AreAlike(RoomSetupCommandDto one, RoomSetupCommandDto other)
    {
        return Pieces(one).SequenceEqual(Pieces(other)) && Portals(one).SequenceEqual(Portals(other));

        static IEnumerable<object?> Pieces(RoomSetupCommandDto setUp) => (setUp.entities ?? [])
            .OrderBy(static piece => (piece?.tile, piece?.type))
            .Select(static piece => piece is null ? null : (object)(piece.definitionId, piece.owner, piece.tile, piece.type, piece.health, piece.level, string.Join(' ', piece.tiles ?? [])));

        static IEnumerable<object?> Portals(RoomSetupCommandDto setUp) => (setUp.portalPositions ?? [])
            .OrderBy(static portal => portal?.tile)
            .Select(static portal => portal is null ? null : (object)(portal.playerId, portal.tile));
    }

    /// <summary>Whether a client's board is no larger than one can be.</summary>
    public bool HasRoomFor(RoomSetupCommandDto setUp) =>
        setUp is { entities: { } entities, playerHeroes.Length: 2, portalPositions.Length: 2 } && Board.HasRoomFor(entities);

    /// <summary>Takes over the board that a client has built from the map.</summary>
    /// <returns>False when it is not the board of this map and these players.</returns>
    public bool TrySetUp(RoomSetupCommandDto setUp)
    {
        if (setUp is not { entities: { } entities, playerHeroes: [{ }, { }] heroes, portalPositions: [{ }, { }] portalPositions }
            || setUp.tileCount != Board.TileCount || !Board.HasRoomFor(entities)
            || entities.Count(entity => entity.type == EEntityType.Hero) != Sides.Count || !Sides.All(HasHeroAndPortal))
        {
            return false;
        }

        portals = [.. portalPositions.Select(portal => new PortalPosition { playerId = portal.playerId, tile = portal.tile })];
        Board.Add(entities);
        room.Write(RoomProperties.PlayerHeroes, heroes);
        room.Write(RoomProperties.PortalPosition, portals);
        Day.Write();
        foreach (var side in Sides)
        {
            side.AddMana(side == First ? settings.manaAtStartFirstPlayer : settings.manaAtStartSecondPlayer);
            side.WriteHand();
        }

        return true;

        bool HasHeroAndPortal(Side side) =>
            portalPositions.Any(portal => portal.playerId == side.Id && Board.Has(portal.tile))
            && entities.Any(hero => hero.type == EEntityType.Hero && hero.owner == side.Id
                && hero.definitionId == side.Info.heroId && hero.level == side.Info.level
                && heroes.Any(named => named.playerId == side.Id && named.entityId == hero.id));
    }

    /// <summary>A hireling counts for its enemy, and the first hero that falls loses the match.</summary>
    public void Destroy(IReadOnlyList<EntityInfo> fallen)
    {
        Board.Remove(fallen);
        foreach (var entity in fallen)
        {
            if (Find(entity.owner) is not { } owner)
            {
                continue;
            }

            OpponentOf(owner).KilledHirelings += entity.type == EEntityType.Hireling ? 1 : 0;
            if (entity.type == EEntityType.Hero)
            {
                Defeat(owner, EEndGameCondition.KillHero);
            }
        }
    }

    /// <summary>At the end of each turn, of either side.</summary>
    /// <param name="active">Wins when both heroes complete the rush at once.</param>
    public void CountPortalRush(Side active)
    {
        foreach (var side in (ReadOnlySpan<Side>)[active, OpponentOf(active)])
        {
            var portal = portals.First(portal => portal.playerId != side.Id);
            var standsOn = Board.Units.Any(unit => unit.type == EEntityType.Hero && unit.owner == side.Id && unit.tile == portal.tile);
            portal.turnStandingOn = standsOn ? portal.turnStandingOn + 1 : 0;
            if (portal.turnStandingOn >= settings.portalRushEndOfTurnChecks)
            {
                Defeat(OpponentOf(side), EEndGameCondition.PortalRush);
            }
        }

        room.Write(RoomProperties.PortalPosition, portals);
    }

    /// <summary>The first outcome stands, unless its winner leaves before it is told.</summary>
    public void Defeat(Side loser, EEndGameCondition condition)
    {
        if (Outcome is null || (Outcome.Value.Winner == loser && condition is EEndGameCondition.Forfeit or EEndGameCondition.Disconnected))
        {
            Outcome = (OpponentOf(loser), condition);
        }
    }

    private void Announce(MapId map, int createdAt)
    {
        var info = new RoomStaticInfo
        {
            firstToPlay = First.Id,
            allPlayer = [.. Sides.Select(side => side.Id)],
            turnTime = settings.turnTime,
            clockCycleLength = MatchRules.DayLength,
            roomCreatedAt = createdAt,
            mapId = map,
        };
        room.Write(RoomProperties.StaticInfo, info);
        foreach (var side in Sides)
        {
            room.Write(side.Id, PlayerProperties.StaticInfo, side.Info);
            room.Write(side.Id, PlayerProperties.PlayerReady, false);
        }

        room.Raise(new StaticInfoDto { room = info, player = [.. Sides.Select(side => side.Info)] });
    }
}
