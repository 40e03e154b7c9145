/*
 * Plays matches to their end and checks what the players are told against what is stored for them.
 * RoomFixture supplies the guests, the clock and the database: Run and RunUntil let the rooms'
 * time pass, the latter returning the seconds it took, and Stored reads a player's record.
 * AssertEnd checks an end as a guest sees it, both as an event and in the room's properties. In a
 * match from BeginMatch the first guest has the first turn, numbered 0.
 */
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Rooms;

public class EndingTests
{
    [Fact]
    public void A_match_outlasts_a_lost_connection_and_ends_with_a_hero_and_both_results()
    {
        using var rooms = new RoomFixture("""{"match": {"clockStartPositions": [8]}}""", isInMemory: false);
        var (ann, bob) = rooms.BeginMatch();
        using var annsPushes = new PushListener(ann.Login, rooms.Services);
        using var bobsPushes = new PushListener(bob.Login, rooms.Services);
        var (room, bobsId) = (bob.Library.Room!.Name, bob.Id);

        bob.Link.Cut();
        rooms.Send(ann, ann.Summon(4));
        rooms.EndTurn(ann);
        // These 30 seconds stay below the 40 after which a cut link loses the match. Ann's summons
        // and the end of her turn happen while Bob is away, so equal tables show that he gets the
        // whole state on his return.
        rooms.Run(30);
        bob.Link.Mend();
        bob.Library.ReconnectAndRejoin();
        rooms.Run();
        Assert.Equal((bobsId, 1), (bob.Id, bob.Turn));
        Assert.Equal(ann.Table, bob.Table);

        // The board has one gem.
        bob.Send(new PickCollectableDto { playerId = bob.Id, type = ECollectableType.Gem });
        // The second pick must not count, since the result below has one moon gem.
        bob.Send(new PickCollectableDto { playerId = bob.Id, type = ECollectableType.Gem });
        ann.Forget();
        rooms.Kill(bob, ann.Id);
        // Bob gives up after his win. The end must stay a KillHero in his favour.
        rooms.Send(bob, new ForfeitGameDto());

        // The entry in brackets is an update of the properties, so the end is written there before
        // the event is raised.
        Assert.Equal(["destroyEntity", "[go]", "gameOver"], ann.Heard[^3..]);
        AssertEnd(ann, bob.Id, EEndGameCondition.KillHero);
        var (lost, won) = (annsPushes.NextResult(), bobsPushes.NextResult());
        Assert.Equal((false, 0, true, 30, 0, 1), (lost.winner, lost.newTrophies, won.winner, won.newTrophies, won.sunGems, won.moonGems));
        // The pushed result and the one stored for the room must agree, for the loser as well as
        // the winner.
        Assert.Equivalent(lost, ann.Login.ResultOf(room));
        Assert.Equivalent(won, bob.Login.ResultOf(room));

        ann.Library.Disconnect();
        // The room stays for as long as one player is in it, even long after the end, and closes
        // when the last one goes.
        rooms.Run(100);
        Assert.Equal(1, rooms.RoomCount);
        bob.Library.Disconnect();
        rooms.Run();
        Assert.Equal((0, 1, 0), (rooms.RoomCount, rooms.Stored(bob).Matches.Wins, rooms.Stored(bob).Matches.Losses));
    }

    [Fact]
    public void A_win_that_cannot_be_stored_is_not_told_and_is_credited_as_soon_as_it_can()
    {
        using var rooms = new RoomFixture();
        List<string> log = [];
        rooms.Services.Failed = log.Add;
        var (ann, bob) = rooms.BeginMatch();
        // Without its table no result can be written. The room holds the win back for about 30
        // seconds and then cancels the match without a winner.
        rooms.Store(state => state.Execute("ALTER TABLE results RENAME TO away"));

        rooms.Kill(ann, bob.Id);
        Assert.InRange(rooms.RunUntil(() => ann.Outcome is not null), 29, 31);

        AssertEnd(ann, PlayerId.Invalid, EEndGameCondition.MatchCanceled);
        Assert.NotEmpty(log);
        rooms.Store(state => state.Execute("ALTER TABLE away RENAME TO results"));
        // The players have been told of a cancelled match, yet the win and the loss are stored
        // once the table is back.
        rooms.Run(60);
        Assert.Equal((1, 1), (rooms.Stored(ann).Matches.Wins, rooms.Stored(bob).Matches.Losses));
    }

    [Theory]
    [InlineData("KILL_MINIONS", "NONE", 0)]
    [InlineData("CAST_SPELL_CATEGORY", "SPELL_TYPE", 1)]
    public void Hirelings_killed_and_cards_played_count_for_quests(string type, string referenceType, int reference)
    {
        // Three dollar signs make only triple braces insert a value, so the braces of the JSON
        // stand as they are. The goal of 9 is out of reach, which leaves the bare count to be
        // compared.
        using var rooms = new RoomFixture($$$"""
            {"quest": {"kinds": [{"type": "{{{type}}}", "referenceType": "{{{referenceType}}}", "questIdToReferenceId": [
                {"questId": 1, "referenceId": {{{reference}}}, "goal": 9, "reward": {"type": "HARD_CURRENCY", "quantity": 2}}]}]}}
            """);
        var bolt = new SpellId("SunBolt01");
        // A loadout of nothing but this card makes sure that Ann holds it, whatever she draws.
        rooms.Services.Host.Services.Realtime.Context.Arrange = plan => plan with { HumanLoadout = info => info.cards = [.. Enumerable.Repeat(bolt, 8)] };
        var (ann, bob) = rooms.BeginMatch();

        ann.Send(ann.Card(bolt));
        // Bob's Summon only builds the command, with him as the owner; Ann sends it, as it is her
        // turn. She then destroys that hireling, and the hero's death that follows must not raise
        // the count above 1.
        ann.Send(bob.Summon(4));
        ann.Send(new DestroyEntityCommandDto { ids = [new EntityId(4)] });
        rooms.Kill(ann, bob.Id);

        Assert.Equal([1, 0], new[] { ann, bob }.Select(guest => guest.Login.ResultOf(ann.Library.Room!.Name)!.quests[0].progression));
    }

    [Fact]
    public void A_hero_wins_who_stands_on_the_enemys_portal_at_the_end_of_three_turns_in_a_row()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();
        var portal = (ushort)Portal().tile;

        StandOn(ann, portal);
        StandOn(bob, portal);
        // The count goes up at the end of either player's turn: Ann's and Bob's make 2. Moving to
        // tile 22 breaks the row, and the next three ends count 1, 2, 3, so the sixth turn,
        // numbered 5, decides the match.
        Assert.Equal(2, Portal().turnStandingOn);
        StandOn(ann, 22);
        StandOn(bob, portal);
        StandOn(ann, portal);
        Assert.Null(ann.Outcome);
        StandOn(bob, portal);

        AssertEnd(bob, ann.Id, EEndGameCondition.PortalRush);
        Assert.Equal(5, bob.Turn);

        PortalPosition Portal() => ann.Read(RoomProperties.PortalPosition)!.Single(each => each.playerId == bob.Id);

        void StandOn(Guest active, ushort tile)
        {
            // The active player sends the move, but it is Ann's hero that moves each time.
            active.Send(new UpdateEntityPositionDto { id = ann.Hero, tile = tile });
            rooms.EndTurn(active);
        }
    }

    [Fact]
    public void A_death_that_was_never_reported_is_made_up_for_at_the_end_of_the_turn()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();

        // Health 0 is reported, but no destroy command is sent. Bob must still receive exactly
        // one, for Ann's hero, before the end.
        rooms.Send(ann, new UpdateEntityHealthDto { id = ann.Hero, health = 0 });
        rooms.RunUntil(() => bob.Outcome is not null);

        Assert.Equal([ann.Hero], bob.Events.OfType<DestroyEntityCommandDto>().Single().ids!);
        AssertEnd(bob, bob.Id, EEndGameCondition.KillHero);
    }

    [Theory]
    [InlineData("forfeits", EEndGameCondition.Forfeit, 0)]
    [InlineData("leaves", EEndGameCondition.Disconnected, 0)]
    [InlineData("disconnects", EEndGameCondition.Disconnected, 0)]
    [InlineData("is cut off", EEndGameCondition.Disconnected, 40)]
    [InlineData("falls silent", EEndGameCondition.Disconnected, 50)]
    public void A_player_who_gives_up_or_stays_away_loses_also_out_of_turn(string bobs, EEndGameCondition condition, double seconds)
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();
        // The last arm takes any other text, so a new case needs an arm of its own or it runs as a
        // silent cut.
        Action act = bobs switch
        {
            "forfeits" => () => bob.Send(new ForfeitGameDto()),
            "leaves" => bob.Library.LeaveRoom,
            "disconnects" => bob.Library.Disconnect,
            "is cut off" => bob.Link.Cut,
            _ => bob.Link.CutSilently,
        };
        act();

        // Leaving by one's own act ends the match at once; a cut link is given 40 seconds and a
        // silent one 50.
        Assert.Equal(seconds, rooms.RunUntil(() => ann.Outcome is not null), 0.21);

        AssertEnd(ann, ann.Id, condition);
        Assert.Equal((30, 1), (rooms.Stored(ann).Matches.Trophies, rooms.Stored(bob).Matches.Losses));
    }

    [Fact]
    public void Who_stays_away_loses_against_the_bot_but_two_who_are_both_lost_get_no_result()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();
        var cid = rooms.BeginAgainstBot(PluginName.StandardMatch);

        ann.Link.Cut();
        cid.Link.Cut();
        // Bob is cut one second before Ann's 40 seconds are over. When they end, both are away and
        // neither gets a result, whereas Cid, cut together with Ann, loses to the bot.
        rooms.Run(39);
        bob.Link.Cut();
        Assert.Equal(2, rooms.RoomCount);
        rooms.Run(1.1);

        Assert.Equal(0, rooms.RoomCount);
        Assert.Equal([0, 0, 1], new[] { ann, bob, cid }.Select(rooms.Stored).Select(player => player.Matches.Wins + player.Matches.Losses));
        Assert.Equal(1, rooms.Stored(cid).Matches.Losses);
    }

    [Fact]
    public void A_player_who_comes_back_after_the_end_finds_it_in_the_properties()
    {
        using var rooms = new RoomFixture();
        var (ann, bob) = rooms.BeginMatch();

        bob.Link.Cut();
        rooms.Kill(ann, bob.Id);
        ann.Library.Disconnect();
        rooms.Run(30);
        bob.Link.Mend();
        bob.Library.ReconnectAndRejoin();
        rooms.Run();

        // Only the outcome is compared here, because AssertEnd would also ask for the event, which
        // was raised while Bob was away.
        Assert.Equivalent(new GameOver { isOver = true, winner = ann.Id, winCondition = EEndGameCondition.KillHero }, bob.Outcome);
    }

    [Fact]
    public void Nobody_claims_a_win_faster_than_anybody_can_play_but_who_gives_up_ends_the_match_at_once()
    {
        using var rooms = new RoomFixture("""{"match": {"shortestSec": 20}}""");
        var ann = rooms.BeginAgainstBot(PluginName.StandardMatch);
        rooms.Kill(ann, PlayerId.Ai);
        // The hero dies at once, but the end is held back until the match has lasted its 20
        // seconds.
        Assert.Equal(20, rooms.RunUntil(() => ann.Outcome is not null), 0.41);
        Assert.Equal((ann.Id, 30), (ann.Outcome!.winner, rooms.Stored(ann).Matches.Trophies));

        // Who does not wait for the end has left the match.
        var bob = rooms.BeginAgainstBot(PluginName.StandardMatch);
        rooms.Kill(bob, PlayerId.Ai);
        // Leaving during that wait costs the win: neither it nor its trophies are stored.
        bob.Library.LeaveRoom();
        rooms.Run();
        Assert.Equal((0, 0, 500), (rooms.Stored(bob).Matches.Wins, rooms.Stored(bob).Matches.Trophies, rooms.Stored(bob).Gold));

        // Before the first turn or after it, and also when both leave without waiting for the end.
        foreach (var meet in new Func<(Guest, Guest)>[] { () => rooms.Meet(holdAt: EMatchmakingStep.GameReady), rooms.BeginMatch })
        {
            // The first pair is held at GameReady, before any turn; the second has begun to play.
            // Each call of meet gives two new players, so the records start empty.
            var (cid, dora) = meet();
            dora.Send(new ForfeitGameDto());
            // A forfeit does not wait for the shortest length: both know the end within a second,
            // not after 20.
            Assert.InRange(rooms.RunUntil(() => cid.Outcome is not null && dora.Outcome is not null), 0, 1);
            Assert.Equal((cid.Id, 30), (cid.Outcome!.winner, rooms.Stored(cid).Matches.Trophies));

            var (eve, fay) = meet();
            rooms.Send(fay, new ForfeitGameDto());
            fay.Library.LeaveRoom();
            eve.Library.LeaveRoom();
            rooms.Run();
            Assert.Equal((1, 30, 1), (rooms.Stored(eve).Matches.Wins, rooms.Stored(eve).Matches.Trophies, rooms.Stored(fay).Matches.Losses));
        }
    }

    /// <summary>
    /// Asks for exactly one GameOverDto and for the same winner and condition in the properties.
    /// The witness must not have called Forget since the end, as that drops the event.
    /// </summary>
    private static void AssertEnd(Guest witness, PlayerId winner, EEndGameCondition condition)
    {
        var (raised, written) = (Assert.Single(witness.Events.OfType<GameOverDto>()), witness.Outcome!);
        Assert.Equal((winner, condition), (raised.winner, raised.winCondition));
        Assert.Equal((true, winner, condition), (written.isOver, written.winner, written.winCondition));
    }
}
