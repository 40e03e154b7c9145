/*
 * Plays short matches while the platform's sounds are recorded, then looks for fragments of file
 * names in what was heard. RecordSounds is called before the action in each test, and its list is
 * read only afterwards. Three tests use a drawn board; the last joins two clients, because it has
 * to compare what each player hears.
 */
using Fennow.Game.Tests.Match;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tests.Match.Status;

namespace Fennow.Game.Tests.Presentation;

public sealed class MatchSoundTests
{
    [Theory]
    [InlineData("HealthPotion", 0, "pickup_HealthPotion")]
    [InlineData("Gem", 9, "pickup_Gem_Night")]
    public void What_is_picked_up_has_a_sound_of_its_own(string piece, int dayStep, string sound)
    {
        using var match = DrawnMatch.OnBoard("flat 5x1").Hero("ours", at: "a1").Piece("loot", at: "b1", piece).Begin(dayStep);
        var heard = match.Game.Platform.RecordSounds();

        match.Move("ours", "a1 b1");

        Assert.Contains(heard, file => file.Contains(sound));
    }

    [Fact]
    public void A_walk_is_heard_and_a_deadly_blow_by_both_who_take_part()
    {
        using var match = DrawnMatch.OnBoard("flat 5x1").Hero("ours", at: "a1").Hireling("theirs", at: "c1").Begin();
        var heard = match.Game.Platform.RecordSounds();

        match.Move("ours", "a1 b1").Game.Run(seconds: 5);
        match.Hit("theirs", 999);

        string[] events = ["step_", "body_", "_hurt", "_killingblow", "_death"];
        // Every file is turned into the fragments it contains, and Distinct keeps the first of
        // each. Five steps followed by a body sound give "step_", "body_", so repeats don't
        // matter, but a missing fragment or a wrong order of first hearing fails.
        Assert.Equal(events, heard.SelectMany(file => events.Where(file.Contains)).Distinct());
    }

    [Fact]
    public void Nobody_gloats_over_their_own_death()
    {
        using var match = DrawnMatch.OnBoard("flat 5x1").Hero("ours", at: "a1").Hireling("friend", at: "c1", "RukGolem").Begin();
        var heard = match.Game.Platform.RecordSounds();

        match.Cast("Kamikaze", on: "c1");

        Assert.Equal((true, false), (heard.Any(file => file.Contains("_death")), heard.Any(file => file.Contains("_killingblow"))));
    }

    [Fact]
    public void The_start_and_the_turns_are_heard_and_a_held_portal_warns_its_owner_alone()
    {
        using var services = new RunningServices();
        var (one, other) = MatchDriver.Pair(services);
        // Both clients record before Begin, or the music of the search would be missed.
        var heard = ((MatchDriver[])[one, other]).ToDictionary(static player => player, static player => player.Game.Platform.RecordSounds());
        bool Heard(MatchDriver player, string sound) => heard[player].Any(file => file.Contains(sound));
        var (first, second) = MatchDriver.Begin(one, other);

        first.EndTurn();
        second.RunUntilMayAct();
        first.Game.Run(seconds: 0.5);
        string[] expected = ["Music_Search", "SFX_Stinger_OpponentFound", "hud_Matchup_Versus", "hud_Coin_Flip", "hud_players_turn", "hud_opponents_turn", "Ambiance_"];
        Assert.All(expected, sound => Assert.True(Heard(first, sound), sound));
        // Nobody stands on a portal yet, which shows that the later warning comes from second's
        // move.
        Assert.False(Heard(first, "portal_Held"));

        second.GoToEnemyPortal();
        second.EndTurn();
        first.RunUntilMayAct();
        first.Game.Run(seconds: 0.5);
        Assert.Equal((true, false), (Heard(first, "portal_Held"), Heard(second, "portal_Held")));
    }
}
