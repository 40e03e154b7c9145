/*
 * Checks whom and which tiles a spell may touch, from single validations up to finished targets.
 * The tests begin with validations and the blocks built from them, go on to tiles and to the ways
 * of turning aimed tiles into targets, and end with the options that a caster would have from a
 * tile where it does not stand. Each works in a fresh arena and turns ids and tile numbers back
 * into names, so that expectations can be read off the board.
 */
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Match.Spells;

/// <summary>Whom and which tiles a spell may touch, in the <see cref="Arena"/>.</summary>
public sealed class TargetTests
{
    /// <summary>
    /// Shared by several tests, so no test may change them.
    /// </summary>
    private static readonly TargetValidation hero = new(EEntityType.Hero), hireling = new(EEntityType.Hireling);
    private static readonly TargetValidation ally = new(EEntitySide.Ally), enemy = new(EEntitySide.Enemy);

    [Fact]
    public void A_validation_is_an_and_of_ors_in_which_neutral_pieces_are_enemies()
    {
        using var match = Arena.Begin();
        string[] pieces = ["ours", "friend", "theirs", "their bear", "boots"];

        // Without any blocks nothing can fail, so every piece is accepted.
        Assert.Equal("ours, friend, theirs, their bear, boots", Accepted(All()));
        // An empty block has no test that could pass, and since all blocks must pass, it shuts
        // everybody out, whatever the other one says.
        Assert.Equal("", Accepted(All([ally], [])));
        Assert.Equal("theirs, their bear, boots", Accepted(All([enemy])));
        Assert.Equal("theirs, their bear", Accepted(All([enemy], [hero, hireling])));
        Assert.Equal("ours, theirs", Accepted(All([new TargetValidation(EEntitySide.Ally | EEntitySide.Enemy)], [hero])));
        // The boots, accepted as an enemy above, do not answer to Neutral, and neither does any
        // other piece.
        Assert.Equal("", Accepted(All([new TargetValidation(EEntitySide.Neutral)])));
        Assert.Equal("their bear", Accepted(All([new TargetValidation(EUnitFamily.PLUSH), new TargetValidation(EUnitFamily.PLUSH | EUnitFamily.ROCK_ELEMENTAL)])));

        string Accepted(TargetValidationBlock block) => string.Join(", ", pieces.Where(piece => block.IsValid(match.Id("ours"), match.Id(piece))));
    }

    [Fact]
    public void Only_the_field_that_a_validation_names_counts_in_comparing_and_copying_it()
    {
        // Side is set as well, but the type names Family. The copy must therefore drop the side,
        // and the comparison must not see the difference.
        var skunk = new TargetValidation { ValidationType = ETargetValidation.Family, Family = EUnitFamily.SKUNK, Side = EEntitySide.Enemy };
        var copy = skunk.Clone()!;

        Assert.Equal((EUnitFamily.SKUNK, (EEntitySide)0), (copy.Family, copy.Side));
        Assert.Equal([true, false, false], new[] { copy, new(EUnitFamily.BEES), enemy }.Select(skunk.IsEqual));
        // A type that the enum does not define has no copy, and the result is null instead of an
        // exception.
        Assert.Null(new TargetValidation { ValidationType = (ETargetValidation)9 }.Clone());

        using var match = Arena.Begin();
        var theirs = match.Entity("theirs");
        // The enemy hero passes the first test and fails the second, so it tells the two methods
        // apart: Validate wants all of them, ValidateAny just one.
        Assert.Equal((false, true), (new[] { enemy, hireling }.Validate(theirs, EEntitySide.Enemy), new[] { enemy, hireling }.ValidateAny(theirs, EEntitySide.Enemy)));
        Assert.True(hero.Yield().Validate(theirs, EEntitySide.Enemy));
    }

    /// <summary>
    /// The same nine tiles are tried each time, and the rock on b4 never passes. Our own trap on b3
    /// fills its tile for Empty, yet does not stop a minion from being summoned there.
    /// </summary>
    [Theory]
    [InlineData(ETileValidation.WithoutEnvironment, "d4 c5 b6 b3 a4 i1 d2 b5")]
    [InlineData(ETileValidation.Empty, "c5 b6 a4 i1 d2 b5")]
    [InlineData(ETileValidation.CanSummonMinion, "c5 b6 b3 a4 i1 d2 b5")]
    [InlineData(ETileValidation.DirectEmptyLine, "c5 b6 b3 b5")]
    public void A_tile_is_judged_by_what_fills_it_and_never_betrays_an_enemys_trap(ETileValidation kind, string expected)
    {
        using var match = Arena.Begin().Piece("rock", at: "b4", "Rock").Piece("our trap", at: "b3", "FireTrap");
        var validation = new TileValidation { ValidationType = kind };

        Assert.Equal(expected, string.Join(' ', "b4 d4 c5 b6 b3 a4 i1 d2 b5".Split().Where(tile => validation.IsValid(match[tile], match.Id("ours")))));
    }

    /// <summary>"e5@d4" is the piece on e5, with d4 as its targeted tile.</summary>
    [Theory]
    [InlineData(ESpellTargetComputation.ValidTiles, null, "e6 d4 a1", "@e6 @a1")]
    [InlineData(ESpellTargetComputation.ValidTargets, "Square1", "e5 c3 a1 d4", "e5@e5 d4@d4")]
    [InlineData(ESpellTargetComputation.ValidTargetsInAoe, "Plus1", "d5 e4", "d4@d5 e5@d5 d4@e4 e5@e4")]
    [InlineData(ESpellTargetComputation.ValidTargetsInAoe, null, "d4 e4", "d4@d4")]
    [InlineData(ESpellTargetComputation.ValidTargetsInOrientedAoe, "Cone3", "e4", "h3@e4")]
    [InlineData(ESpellTargetComputation.ValidTargetsInOrientedAoeFromOrigin, "Beam3", "h4", "d4@h4")]
    [InlineData(ESpellTargetComputation.ValidTargetsInOrientedAoeFromOrigin, null, "h3", "h3@h3")]
    [InlineData(ESpellTargetComputation.ValidTargetsInAoeFromSource, null, "h3", "d4@d4 e5@e5")]
    [InlineData(ESpellTargetComputation.AllValidTargetsOnBoard, null, "", "d4@d4 e5@e5 f3@f3 h3@h3")]
    [InlineData(ESpellTargetComputation.Shove, null, "d4 d6 c3 c1 e5", "d4@d6")]
    public void Aimed_tiles_become_targets(ESpellTargetComputation kind, string? area, string aimed, string expected)
    {
        // One definition serves all the kinds of computation, each of which uses the part it
        // needs. Only enemy heroes and hirelings count as targets, and only empty tiles as tiles.
        using var match = Arena.Begin().WithSpell(new SpellDefinition
        {
            TargetComputation = kind,
            CastPattern = new("Range2"),
            AoePattern = area is null ? GridPatternId.Invalid : new(area),
            Validation = All([enemy], [hero, hireling]),
            TileValidation = new() { ValidationType = ETileValidation.Empty },
        });
        // An empty text must give no tiles at all, as in the case that takes the whole board, or
        // an empty name would be looked up.
        int[] tiles = [.. aimed.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(tile => match[tile])];

        var targets = match.Module<ISpellModule>().GetSpellTargets(new SpellId("Test"), tiles, match.Id("ours"));

        Assert.Equal(expected, string.Join(' ', targets.Select(target =>
            $"{(target.EntityId == EntityId.Invalid ? "" : match.NameOf(match.Grid.GetEntityTile(target.EntityId)))}@{match.NameOf(target.TileTargeted)}")));
    }

    [Fact]
    public void From_another_tile_a_caster_has_an_option_for_each_tile_that_it_sees_and_that_hits()
    {
        // The rock stands between h1 and the gnome on h3, so from h1 there is nothing to aim at,
        // while from h5 the view is free.
        using var match = Arena.Begin().Piece("rock", at: "h2", "Rock");

        var options = match.Module<ISpellModule>().GetAvailableTargetsFromTile(match.Spell("SkunkSpray"), match["h1"], match.Id("ours"), id => id == match.Id("their gnome"));
        var further = match.Module<ISpellModule>().GetAvailableTargetsFromTile(match.Spell("SkunkSpray"), match["h5"], match.Id("ours"), id => id == match.Id("their gnome"));

        Assert.Empty(options);
        // Sorted by name, so the order of the options does not matter. The gnome need not stand on
        // the aimed tile itself, as g3 and i3 show.
        Assert.Equal(["g3", "h3", "h4", "i3"], further.Select(option => match.NameOf(option.TargetedTile)).Order());
        Assert.All(further, option => Assert.Equal(match["h5"], option.OriginTile));
    }

    /// <summary>
    /// Each argument is a group of which one test has to pass, and all the groups have to:
    /// All([enemy], [hero, hireling]) reads as enemy and (hero or hireling).
    /// </summary>
    private static TargetValidationBlock All(params TargetValidation[][] blocks) =>
        new() { AndValidation = [.. blocks.Select(static tests => new TargetValidationSubBlock { OrValidation = tests })] };
}
