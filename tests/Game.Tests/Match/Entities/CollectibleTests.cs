/*
 * Plays collectibles on small drawn boards: a unit walks over the piece, the match settles, and
 * the tests read the outcome from the stats, the modules and the commands sent. The expected
 * figures cover the effect, the single report to the room and the removal of the piece.
 */
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Mana;
using Fennow.Game.Samples.Matches;
using Fennow.Game.Tests.Match.Status;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Tests.Match.Entities;

public sealed class CollectibleTests
{
    [Theory]
    [InlineData(ECollectableType.HealthPotion, true, 2, 0, 2)]
    [InlineData(ECollectableType.ManaPotion, false, 3, 0, 2)]
    [InlineData(ECollectableType.TimeTalisman, false, 2, 4, 2)]
    [InlineData(ECollectableType.Boots, false, 2, 0, 3)]
    [InlineData(ECollectableType.Gem, false, 2, 0, 2)]
    public void Each_collectible_does_its_work_once_for_who_passes_over_it(ECollectableType kind, bool heals, int mana, int dayStep, int moveRange)
    {
        using var match = DrawnMatch.OnBoard("flat 3x1").Hero("ours", at: "a1").Piece("thing", "b1", kind.ToString()).Begin().SetHealth("ours", 100);
        // Health and mana start at known figures, so each row differs only in its own effect: the
        // mana potion lifts 2 to 3, the boots lift the move range from 2 to 3.
        match.Local.Room.SetMana(LocalMatch.First, 2);

        // The path enters b1 twice, so a piece that worked on each pass would send a second
        // report.
        match.Move("ours", "a1 b1 c1 b1");

        Assert.Equal(
            (heals, mana, dayStep, moveRange),
            (match.HealthOf("ours") > 100, match.Module<IManaModule>().Mana,
                match.Module<IClockModule>().EffectiveState.NormalizedCycle, match.StatOf("ours", EStat.MoveRange)));
        var report = Assert.Single(match.Sent.OfType<PickCollectableDto>());
        Assert.Equal((LocalMatch.First, kind), (report.playerId, report.type));
        Assert.False(match.Has("thing"));
    }

    [Fact]
    public void Boots_last_through_the_next_turn_of_who_wears_them()
    {
        using var match = DrawnMatch.OnBoard("flat 2x1").Hireling("gnome", at: "a1").Piece("boots", "b1", "Boots").Begin().Move("gnome", "a1 b1");

        // Turn 0 belongs to the wearer, turn 2 is the wearer's next and still counts; the bonus is
        // gone with turn 3.
        Assert.Equal(3, match.NextTurn(2).StatOf("gnome", EStat.MoveRange));
        Assert.Equal(2, match.NextTurn().StatOf("gnome", EStat.MoveRange));
    }

    [Fact]
    public void A_taken_gem_comes_back_neither_with_the_night_nor_with_a_resynchronisation()
    {
        // Stepping back to a1 lets the second move enter b1 again.
        using var match = DrawnMatch.OnBoard("flat 2x1").Hero("ours", at: "a1").Piece("gem", "b1", "Gem").Begin().Move("ours", "a1 b1 a1");

        match.NextTurn().NextTurnAt(dayStep: 8).Resync().Move("ours", "a1 b1");

        Assert.Single(match.Sent.OfType<PickCollectableDto>());
        Assert.False(match.Has("gem"));
    }
}
