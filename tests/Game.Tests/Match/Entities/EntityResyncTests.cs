/*
 * Lets a client and its room drift apart, then resynchronises and checks that the board follows
 * the room. The drift comes from commands held back, from reports that a client which is not the
 * speaker does not send, or from entries written straight into the room. The private Resync
 * empties the list of sent commands first, so what the tests count afterwards was sent during the
 * resynchronisation or later.
 */
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Tests.Match.Status;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Tests.Match.Entities;

public sealed class EntityResyncTests
{
    [Fact]
    public void All_that_the_room_has_not_heard_of_is_taken_back_and_without_a_word()
    {
        using var match = DrawnMatch.OnBoard("flat 5x2").Hero("ours", at: "a1").Hireling("their argonaut", at: "e2", "Argonaut")
            .Piece("potion", "b1", "HealthPotion").Piece("their trap", "c1", "DragonFangTrap").Hireling("gnome", at: "a2").Begin();
        // Tile flags are kept beside the board text, because that text lists pieces only and would
        // not show a flag left behind.
        var (board, flags) = (match.Board, FlagsOf(match));
        // One blocked stretch holds a move, a pickup, a sprung trap, a newly made piece and a
        // death, so the resynchronisation has to undo them together.
        WithLineDown(match, () => match.Move("ours", "a1 b1 c1").Cast("FireTrap", on: "d1").SetHealth("their argonaut", 0));
        // Proves that the death really played out here; otherwise the comparison below could pass
        // with nothing to undo.
        Assert.False(match.Has("their argonaut"));

        Resync(match);

        Assert.Equal(board, match.Board);
        Assert.Equal(flags, FlagsOf(match));
        Assert.Empty(match.Sent);
        // The visual has a position of its own, so a hero put back on the grid alone would still
        // be drawn elsewhere.
        Assert.Equal(match.Grid.IndexToWorld(match["a1"]), match.Module<IEntityModule>().GetEntityInstance(match.Id("ours"))!.Visual.Transform.Position);
    }

    [Fact]
    public void What_was_taken_back_can_happen_again()
    {
        using var match = DrawnMatch.OnBoard("flat 3x1").Hireling("gnome", at: "a1")
            .Piece("potion", "b1", "ManaPotion").Piece("their trap", "c1", "FireTrap", level: 12).Begin();
        // The level 12 trap kills the gnome, so the gnome, the potion and the trap are all gone
        // before the resynchronisation.
        WithLineDown(match, () => match.Move("gnome", "a1 b1 c1"));

        Resync(match).Move("gnome", "a1 b1 c1");

        Assert.Equal("", match.Board);
        // The counts cover the second walk only: one pickup, and one destroy command each for the
        // gnome, the potion and the trap.
        Assert.Equal((1, 3), (match.Sent.OfType<PickCollectableDto>().Count(), match.Sent.OfType<DestroyEntityCommandDto>().Count()));
    }

    [Fact]
    public void A_potion_and_a_trap_are_whole_again_when_the_speakers_reports_of_their_use_never_came()
    {
        // This client is player 2's while player 1 has the turn, so it plays the walk without
        // reporting the pickup or the trap.
        using var match = DrawnMatch.OnBoard("flat 3x1", localPlayer: 2).Hero("ours", at: "a1")
            .Piece("boots", "b1", "Boots").Piece("their trap", "c1", "DragonFangTrap").Begin().Move("ours", "a1 b1 c1");

        Resync(match);
        Assert.Equal(("a1", 0), (match.TileOf("ours"), match.DamageOf("ours")));
        // The piece must be visible again as well as present on the grid.
        Assert.True(match.Module<IEntityModule>().GetEntityInstance(match.Id("boots"))!.Visual.Object.IsActive);

        // Damage on the second walk shows that the trap is armed again.
        Assert.True(match.Move("ours", "a1 b1 c1").DamageOf("ours") > 0);
    }

    [Fact]
    public void A_missed_unit_appears_as_the_room_has_it_sets_off_nothing_and_replaces_what_bore_its_number()
    {
        using var match = DrawnMatch.OnBoard("flat 4x1").Hero("ours", at: "a1").Piece("trap", "c1", "FireTrap").Piece("potion", "c1", "HealthPotion").Begin();
        // The trap made here takes an id that the room never hears of, and the entry below gives
        // that same id to a gnome on c1.
        WithLineDown(match, () => match.Cast("DragonFangTrap", on: "b1").Name("taken", at: "b1"));
        var missed = match.Module<ICommandModule>().GetCommand<CreateEntityEvent>()
            .Describe(new(2), new EntityCreationInfo(match.Id("taken"), new("MadGnomeDefinition"), match["c1"], level: 1));
        missed.health = 30;
        match.Local.Room.Add(missed);

        Resync(match);

        // The new unit stands last on the tile, and the trap and potion already there are
        // untouched although it appeared on top of them.
        Assert.Equal([match.Id("trap"), match.Id("potion"), missed.id], match.Grid.GetEntitiesOnTile(match["c1"]));
        Assert.Equal((30, ""), (match.HealthOf("taken"), match.StatusesOf("taken")));
        Assert.Empty(match.Grid.GetEntitiesOnTile(match["b1"]));
        Assert.Empty(match.Sent);
    }

    [Fact]
    public void A_unit_that_the_room_lists_without_hit_points_is_destroyed()
    {
        using var match = DrawnMatch.OnBoard("flat 1x1").Hireling("gnome", at: "a1").Begin();
        // Booked straight into the room, so the client's own gnome is still at full health until
        // the resynchronisation.
        match.Local.Room.Book(new UpdateEntityHealthDto { id = match.Id("gnome"), health = -3 });

        Assert.False(Resync(match).Has("gnome"));
        Assert.Single(match.Sent.OfType<DestroyEntityCommandDto>());
    }

    private static void WithLineDown(DrawnMatch match, Action play)
    {
        match.Module<ICommandModule>().BlockOutGoingCommand = true;
        play();
        match.Module<ICommandModule>().BlockOutGoingCommand = false;
    }

    private static DrawnMatch Resync(DrawnMatch match)
    {
        match.Sent.Clear();
        return match.Resync();
    }

    /// <summary>
    /// Covers tiles 0 to 9, which is exactly the 5x2 board of the one test that uses it.
    /// </summary>
    private static string FlagsOf(DrawnMatch match) => string.Join(' ', Enumerable.Range(0, 10).Select(match.Grid.GetFlag));
}
