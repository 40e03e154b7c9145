/*
 * Plays duels between two running games and compares their snapshots after a window was minimised,
 * a game hung or the line broke. MatchDriver.Duel gives the two players, the first of whom has the
 * first turn. A test acts on one side, disturbs one of the games, lets time pass and ends in
 * AssertSame or in a check of what the other side has received. Since equal snapshots could also
 * mean that nothing happened, several tests first make sure that the board or a health value has
 * changed.
 */
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Flow.Emotes;
using Fennow.Game.Match.Status;
using Fennow.Game.Tests.Match.Agreement;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Match.Flow;

/// <summary>Two players side by side read the same, whatever becomes of their windows.</summary>
public sealed class BothWindowsTests
{
    [ParallelTheory]
    [InlineData("strike", 0)]
    [InlineData("strike", 300)]
    [InlineData("summon", 0)]
    [InlineData("kill", 0)]
    public void An_action_that_plays_while_the_window_is_minimised_and_restored_counts(string action, int delayMs)
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        first.EndTurn();
        second.RunUntilMayAct();
        var before = second.Game.Read(Snapshot.OfGame);

        second.Game.RoomLink.Delay = TimeSpan.FromMilliseconds(delayMs);
        Act(second, action);
        // Eight rounds of a tenth of a second spread the interruptions over the playing action,
        // instead of hitting a single moment of it.
        for (var i = 0; i < 8; i++)
        {
            MinimizeAndRestore(second);
            second.Game.Run(seconds: 0.1);
        }

        // A kill ends the match, so there are no two boards left to compare. The stored trophies
        // show that the blow has counted for the one who struck it.
        if (action == "kill")
        {
            second.RunToHub();
            first.RunToHub();
            Assert.True(second.Game.Stored.Matches.Trophies > 0);
            return;
        }

        second.Game.Run(seconds: 6);
        // Without this, two games that had both lost the action would pass as equal.
        Assert.NotEmpty(before.Differences(second.Game.Read(Snapshot.OfGame)));
        AssertSame(first, second);
    }

    [ParallelTheory]
    [InlineData(0.3)]
    [InlineData(1)]
    [InlineData(3)]
    public void What_acts_at_a_turns_start_counts_once_for_a_watcher_who_is_late(double seconds)
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        var burning = first.Hero.Id;
        // The status is set in both games by hand, so they start alike. It hurts when the first
        // player's next turn begins, which is just when the second game hangs.
        first.Burn(burning);
        second.Burn(burning);
        first.EndTurn();
        second.RunUntilMayAct();
        var before = first.HealthOf(first.Hero);
        second.EndTurn();
        second.Game.Hang(seconds);
        first.Game.Run(seconds + 3);

        Assert.True(first.HealthOf(first.Hero) < before);
        // Had the watcher applied the burn twice or not at all, its health value would differ from
        // the first game's.
        AssertSame(first, second);
    }

    [ParallelTheory]
    [InlineData(true)]
    [InlineData(false)]
    public void Emotes_reach_the_opponent_after_a_restored_window_and_a_reconnection(bool isMinimized)
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        List<PlayerId> seen = [];
        first.Module<IEmoteModule>().EmoteShown.AddListener((sender, _) => seen.Add(sender));
        if (isMinimized)
        {
            MinimizeAndRestore(second);
        }
        else
        {
            second.Game.RoomLink.Cut();
            second.Game.Run(seconds: 0.1);
            second.Game.RoomLink.Mend();
        }

        second.Game.Run(seconds: 3);
        // An emote sent while outgoing commands are blocked would be dropped, so the test waits
        // for the block to lift. After a reconnection in the opponent's turn it stays until the
        // player's own turn.
        second.Game.RunUntil(() => !second.Module<ICommandModule>().BlockOutGoingCommand);
        second.Module<IEmoteModule>().SendEmote(second.Module<IEmoteModule>().Emotes[0].Id);
        second.Game.Run(seconds: 0.2);

        // The list must hold the sender exactly once, so a lost emote fails here and so does a
        // doubled one.
        Assert.Equal([second.Id], seen);
    }

    [Fact]
    public void A_blow_in_whose_middle_the_connection_was_lost_counts_in_both_games()
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        var before = second.Units;

        first.Strike();
        first.Game.Run(seconds: 0.1);
        // The line breaks a tenth of a second into the strike and is mended at once, so the
        // reconnection falls into the middle of the blow.
        first.Game.RoomLink.Cut();
        first.Game.RoomLink.Mend();
        first.Game.Run(seconds: 15);

        Assert.NotEqual(before, second.Units);
        AssertSame(first, second);
    }

    [Fact]
    public void A_half_of_the_day_that_comes_with_the_mended_line_begins_alike_in_both_games()
    {
        using var services = new RunningServices();
        var (first, second) = MatchDriver.Duel(services);
        var (hero, thickSkull) = (first.Hero.Id, new StatusDataId("ThickSkullStatus"));
        foreach (var side in new[] { first, second })
        {
            // It gives a thick skull at once, and another one at dusk and dawn.
            var statuses = side.Module<IStatusModule>();
            statuses.AddStatus(new StatusInfoToAdd(hero, hero, new StatusDataId("StunResistantStatus")));
            // The skull given at once is taken away again, so one that is found at the end can
            // only come from the change of the day's half.
            statuses.RemoveStatus(hero, thickSkull);
        }

        // The room takes the request, and the line breaks before the answer has come.
        var (clock, watching) = (first.Module<IClockModule>(), second.Module<IClockModule>());
        var before = clock.CurrentCycle;
        first.Game.RoomLink.Delay = TimeSpan.FromSeconds(0.3);
        // Half the clock's length leads from any step into the other half, so this surely brings
        // dusk or dawn.
        clock.RegisterTimeModification(first.Id, clock.FullClockLength / 2);
        // The second game has no delay and sees the change first. The first must still show the
        // old half when its line is cut, or the change would not arrive with the
        // resynchronisation.
        first.Game.RunUntil(() => watching.CurrentCycle != before);
        Assert.Equal(before, clock.CurrentCycle);
        first.Game.RoomLink.Cut();
        first.Game.RoomLink.Mend();
        first.Game.Run(seconds: 4);

        Assert.True(first.Module<IStatusModule>().HasStatus(hero, thickSkull));
        AssertSame(first, second);
    }

    /// <summary>
    /// Starts the action and returns while it is still playing, so that the caller can disturb it.
    /// </summary>
    private static void Act(MatchDriver player, string action)
    {
        switch (action)
        {
            case "strike":
                player.Strike();
                break;
            case "summon":
                var summons = player.Module<IPlayerModule>().GetLocalPlayerInfo().Minions[0];
                var tile = player.TileOf(player.Hero);
                // Takes the tile before or after the hero's that holds no entity. First throws if
                // both are occupied.
                var free = new[] { tile - 1, tile + 1 }.First(next => GamePlayEngine.Module<IGridModule>().GetEntitiesOnTile(next).Count == 0);
                GamePlayEngine.Module<ICommandModule>().GetCommand<CastSpellEvent>().SendEvent(player.Id, ESpellType.Minion, player.Hero.Id, [free], summons);
                break;
            case "kill":
                // Brings the enemy hero down to 60 health or less with strikes that are played
                // out: at 61 one more follows, at 60 the loop ends. The last strike isn't waited
                // for, since the caller interrupts that one.
                while (player.HealthOf(player.EnemyHero) > 60)
                {
                    player.Strike();
                    player.RunUntilAtRest();
                }

                player.Strike();
                break;
        }
    }

    private static void MinimizeAndRestore(MatchDriver player)
    {
        // Made current first, so that the change of the window reaches this player's game and not
        // the other one.
        player.Game.Platform.MakeCurrent();
        player.Game.Platform.Application.SetMinimized(true);
        // The game has to run while it is minimised, or it would see no change between the two
        // calls.
        player.Game.Run();
        player.Game.Platform.Application.SetMinimized(false);
    }

    /// <summary>
    /// Reads the same snapshot in both games. On failure the assertion prints the differences it
    /// has found.
    /// </summary>
    private static void AssertSame(MatchDriver one, MatchDriver other) =>
        Assert.Empty(one.Game.Read(Snapshot.OfGame).Differences(other.Game.Read(Snapshot.OfGame)));
}
