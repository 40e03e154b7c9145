/*
 * Plays traps on small drawn boards and checks whom they hurt, how long they last and who sees
 * them. The tests lay a trap as a piece or cast it as a spell, walk a hero along a path of tile
 * names, then read damage, statuses and what is left on the board. Pieces are found by the names
 * given when they were placed, so those strings must agree within a test. One test plays two
 * linked clients, and the others a single one.
 */
using Fennow.Game.Match.Entities;
using Fennow.Game.Tests.Match.Status;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Tests.Match.Entities;

public sealed class TrapTests
{
    /// <summary>
    /// Steps of the day clock: the night half starts at step 8, so 0 and 8 are the first steps of
    /// the two halves.
    /// </summary>
    private const int Day = 0, Night = 8;

    [Theory]
    [InlineData("DragonFangTrap", "", false, false)]
    [InlineData("FireTrap", "BurnStatus x2", false, false)]
    [InlineData("LastingFireTrap", "BurnStatus x2", false, false)]
    [InlineData("SunPopFireTrap", "BurnStatus x2", false, true)]
    [InlineData("VivarIradsFireTrap", "BurnStatus x2", false, true)]
    [InlineData("LightningTrap", "StunStatus", false, false)]
    [InlineData("LastingLightningTrap", "StunStatus", false, false)]
    [InlineData("SunPopLightningTrap", "StunStatus", false, true)]
    [InlineData("VivarIradsLightningTrap", "StunStatus", false, true)]
    [InlineData("IceShardTrap", "FreezeStatus", true, false)]
    [InlineData("LastingIceShardTrap", "FreezeStatus", true, false)]
    [InlineData("SunPopIceShardTrap", "FreezeStatus", true, true)]
    [InlineData("VivarIradsIceShardTrap", "FreezeStatus", true, true)]
    [InlineData("BrainShockTrap", "StunStatus", false, false)]
    [InlineData("LastBreathTrap", "", false, false)]
    public void Each_trap_does_what_its_text_says(string trap, string statuses, bool hitsNeighbours, bool stays)
    {
        // The hero will step on b1. The neighbour on c2 touches that tile at a corner and the far
        // one on d1 is two tiles off, while the Snowman on a2 stands just as near but on the
        // trap's own side. The night traps need a match that begins at night.
        using var match = DrawnMatch.OnBoard("flat 4x2").Hero("ours", at: "a1").Hireling("neighbour", at: "c2").Hireling("far one", at: "d1")
            .Hireling("theirs", at: "a2", "Snowman").Piece("their trap", "b1", trap).Begin(trap.StartsWith("Vivar") ? Night : Day);

        match.Move("ours", "a1 b1");

        var damage = match.DamageOf("ours");
        Assert.True(damage > 0);
        Assert.Equal(statuses, match.StatusesOf("ours"));
        // A trap that spreads gives the neighbour the same damage and statuses as the one who
        // stepped on it; otherwise the neighbour has nothing.
        Assert.Equal(hitsNeighbours ? (damage, statuses) : (0, ""), (match.DamageOf("neighbour"), match.StatusesOf("neighbour")));
        Assert.Equal((0, 0, stays), (match.DamageOf("far one"), match.DamageOf("theirs"), match.Has("their trap")));
    }

    [Theory]
    [InlineData("FireTrap", 8)]
    [InlineData("LightningTrap", 8)]
    [InlineData("IceShardTrap", 8)]
    [InlineData("DragonFangTrap", 8)]
    [InlineData("BrainShockTrap", 8)]
    [InlineData("LastBreathTrap", 6)]
    [InlineData("LastingFireTrap", 16)]
    [InlineData("LastingLightningTrap", 16)]
    [InlineData("LastingIceShardTrap", 16)]
    public void A_trap_waits_so_many_turns_from_the_one_in_which_it_was_laid(string trap, int turns)
    {
        // The trap is laid after two turns have gone by, so the count has to run from its own turn
        // and not from the start of the match. With 6 turns it is still there after five more and
        // gone after the sixth.
        using var match = DrawnMatch.OnBoard("flat 2x1").Begin().NextTurn(2).Piece("trap", "a1", trap);

        Assert.True(match.NextTurn(turns - 1).Has("trap"));
        Assert.False(match.NextTurn().Has("trap"));
    }

    [Theory]
    [InlineData("SunPop", Day, Night)]
    [InlineData("VivarIrads", Night, Day)]
    public void The_traps_of_day_and_night_strike_again_and_again_until_their_half_ends(string half, int ownStep, int otherStep)
    {
        using var match = DrawnMatch.OnBoard("flat 4x1").Hero("ours", at: "a1").Piece("their fire", "b1", half + "FireTrap")
            .Piece("their ice", "c1", half + "IceShardTrap").Piece("their lightning", "d1", half + "LightningTrap").Begin(ownStep);
        string[] traps = ["their fire", "their ice", "their lightning"];

        // Ten turns are more than the eight a plain FireTrap lasts, so a hit here shows that turns
        // alone don't end these traps.
        var once = match.NextTurn(10).Move("ours", "a1 b1").DamageOf("ours");
        Assert.True(once > 0);
        // The hero already stands on b1, so this path leaves the tile and enters it once more.
        // DamageOf adds up, hence twice the first hit.
        Assert.Equal(2 * once, match.Move("ours", "b1 a1 b1").DamageOf("ours"));
        Assert.All(traps, trap => Assert.True(match.Has(trap)));

        match.NextTurnAt(otherStep).NextTurn();
        Assert.All(traps, trap => Assert.False(match.Has(trap)));
    }

    [Fact]
    public void Any_other_goes_off_once_even_for_who_steps_on_it_twice_in_one_move_and_never_for_its_own_side()
    {
        using var match = DrawnMatch.OnBoard("flat 3x1").Hero("ours", at: "a1")
            .Piece("their trap", "b1", "DragonFangTrap", level: 15).Piece("our trap", "c1", "FireTrap").Begin();

        // The path enters b1 twice and crosses the hero's own trap on c1. Only one hit of the
        // level 15 trap may be counted, and one destroy command sent.
        match.Move("ours", "a1 b1 c1 b1");

        var hit = match.DamageIn("DragonFangTrapHit15");
        Assert.Equal((hit, true), (match.DamageOf("ours"), match.Has("our trap")));
        Assert.Single(match.Sent.OfType<DestroyEntityCommandDto>());
    }

    [Fact]
    public void A_sprung_trap_holds_nobody_up_while_it_can_still_be_seen()
    {
        using var match = DrawnMatch.OnBoard("flat 2x1").Hero("ours", at: "a1").Piece("their trap", "b1", "FireTrap").Begin();
        // The picture is fetched before the move, because the entity can't be looked up by its
        // name once the trap has gone off.
        var picture = match.Module<IEntityModule>().GetEntityInstance(match.Id("their trap"))!.Visual.Object;
        var began = match.Game.Platform.Clock.RealTime;

        match.Move("ours", "a1 b1");

        Assert.InRange(match.Game.Platform.Clock.RealTime - began, 0, 1.5);
        // The trap leaves the match at once, while its picture lives on for a moment and is
        // destroyed within the next three seconds.
        Assert.Equal((false, true, true), (match.Has("their trap"), picture.Exists, picture.IsActive));
        match.Game.Run(seconds: 3);
        Assert.False(picture.Exists);
    }

    [Fact]
    public void A_laid_trap_exists_once_on_both_clients_and_the_opponent_sees_it_only_when_it_has_gone_off()
    {
        var (first, second) = DrawnMatch.OnTwoClients("flat 4x1", match => match.Hero("ours", at: "a1").Hero("theirs", at: "d1").Begin());
        using (first)
        using (second)
        {
            // This kind of trap stays after it has struck, so its instance can still be asked for
            // its visibility at the end.
            first.Cast("SunPopFireTrap", on: "c1").Name("trap", at: "c1");
            Assert.Equal((true, false), (Sees(first), Sees(second)));
            Assert.Equal((1, 0), (first.Sent.OfType<CreateEntityCommandDto>().Count(), second.Sent.OfType<CreateEntityCommandDto>().Count()));

            second.NextTurn().Move("theirs", "d1 c1");
            Assert.True(Sees(second) && first.DamageOf("theirs") > 0);
            Assert.Equal(first.Board, second.Board);
        }

        static bool Sees(DrawnMatch match) => match.Module<IEntityModule>().GetEntityInstance(match.Id("trap"))!.Visual.Object.IsActive;
    }
}
