/*
 * Casts made-up spells in the arena and checks where their visual effects stand, how they are
 * turned and how large they are. Each test puts its own definition in place with WithSpell, casts
 * it as "Test" and looks the effects up by id in the engine's container. Flights and beams are
 * measured halfway, after a set number of frames, and once more when Settle has let them finish.
 */
using System.Numerics;
using Fennow.Engine.World;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Effects.Show;
using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Match.Spells;

/// <summary>Where a spell's visual effects stand. The board's markers serve as their content.</summary>
public sealed class ShowTests
{
    /// <summary>
    /// Two different ids, so that Shown can tell a projectile from its impact and the effect of the
    /// day from that of the night.
    /// </summary>
    private static readonly VfxId first = new("FX_SelectedTile"), second = new("FX_AttackSelectedTile");

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_projectile_flies_from_the_weapon_and_leaves_its_impact_at_the_target(bool isLinear)
    {
        using var match = Arena.Begin().WithSpell(new PlayVfxProjectileEffectData
        {
            Origin = EEffectTarget.Source,
            ProjectilChildName = "weapon",
            ProjectileVfx = first,
            ImpactVfx = second,
            TravelTime = 2,
            IsLinearTrajectory = isLinear,
        });
        var weapon = match.Module<IEntityModule>().GetEntityInstance(match.Id("ours"))!.Visual.Object.GetInChildren<Figure>()!.Point("weapon");
        // A straight flight keeps the height of the weapon, while a curved one comes down to the
        // tile itself.
        var target = isLinear ? PlaceOf(match, "h3") with { Y = weapon.Y } : PlaceOf(match, "h3");

        match.Module<ISpellModule>().Cast(new SpellId("Test"), [match["h3"]], match.Id("ours"));
        // The check below expects the middle of the way, so the 61 frames belong to half of the
        // TravelTime of 2. Whoever changes one has to change the other.
        match.Game.Run(frames: 61);

        // Halfway, the curved flight is one unit above the straight line between its ends.
        AssertNear(((weapon + target) / 2) + (isLinear ? Vector3.Zero : Vector3.UnitY), Assert.Single(Shown(first)).Position);
        match.Settle();
        Assert.Empty(Shown(first));
        // The impact lies on the tile in both cases, also when the projectile arrived at the
        // height of the weapon.
        AssertNear(PlaceOf(match, "h3"), Assert.Single(Shown(second)).Position);
    }

    [Fact]
    public void A_beam_grows_from_the_last_target_to_the_next()
    {
        using var match = Arena.Begin().WithSpell(new PlayVfxLinkEffectData { LinkVfx = first, SecondaryVfx = second, LinkDuration = 2 });

        // The target names d3 as its tile and the gnome, which stands on h3, as its entity, so the
        // beam has two different ends.
        match.Module<ISpellModule>().Cast(new SpellId("Test"), [new SpellTarget(match["d3"], match.Id("their gnome"))], match.Id("ours"));
        match.Game.Run(frames: 61);

        // The local point (0, 0, 1) is the far end of the beam. Halfway through LinkDuration it
        // has come 2.25 units from d3 towards h3.
        AssertNear(PlaceOf(match, "d3") + (2.25f * Vector3.UnitX), Assert.Single(Shown(first)).Transform.ToWorld(Vector3.UnitZ));
        match.Settle();
        Assert.Empty(Shown(first));
        AssertNear(PlaceOf(match, "h3"), Assert.Single(Shown(second)).Position);
    }

    [Theory]
    [InlineData(Arena.Day)]
    [InlineData(Arena.Night)]
    public void A_breath_covers_the_tiles_in_front_with_the_effect_of_its_time_of_day(int dayStep)
    {
        using var match = Arena.Begin(dayStep).WithSpell(new SpellDefinition
        {
            AoePattern = new("Beam3"),
            BaseSpellEffects = [new PlayVfxOrientedAoeFromOriginEffectData { VfxId = first, NightVfxId = second }],
        });

        match.Cast("Test", on: "d5");

        // Each effect's place is turned back into the name of a tile. The order counts too: from
        // the nearest tile outwards, one column and one row further each time.
        Assert.Equal(["d5", "e6", "f7"], Shown(dayStep == Arena.Day ? first : second).Select(vfx => match.NameOf(match.Grid.WorldToIndex(vfx.Position))));
        // The breath goes diagonally, so the effects have to face along X and Z alike, about 0.71
        // each.
        AssertNear(Vector3.Normalize(new Vector3(1, 0, 1)), Shown(dayStep == Arena.Day ? first : second).First().Transform.Forward);
    }

    /// <summary>
    /// Plus1 has five tiles and gets five copies. A fitted effect is a single copy that fills a
    /// square three tiles wide at scale 1, so the five tiles of Square2 need 5 / 3.
    /// </summary>
    [Theory]
    [InlineData(EVfxArea.EachTile, "Plus1", 5, 1)]
    [InlineData(EVfxArea.Fitted, "Square1", 1, 1)]
    [InlineData(EVfxArea.Fitted, "Square2", 1, 5 / 3f)]
    public void An_effect_shows_the_area_of_its_spell(EVfxArea area, string pattern, int copies, float scale)
    {
        using var match = Arena.Begin().WithSpell(new SpellDefinition
        {
            AoePattern = new(pattern),
            BaseSpellEffects = [new PlayVfxEffectData { VfxId = first, EffectTarget = EEffectTarget.TargetTile, Area = area }],
        });

        match.Cast("Test", on: "e4");

        Assert.Equal(copies, Shown(first).Count());
        AssertNear(new Vector3(scale), Shown(first).First().Transform.LocalScale);
    }

    private static Vector3 PlaceOf(DrawnMatch match, string tile) => match.Grid.IndexToWorld(match[tile]);

    /// <summary>
    /// Serves for places, directions and scales alike; the small tolerance takes up the one frame
    /// more than half of a flight.
    /// </summary>
    private static void AssertNear(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 0.1f, $"{actual} is not at {expected}.");

    private static IEnumerable<VfxObject> Shown(VfxId id)
    {
        List<VfxObject> all = [];
        // The container belongs to the running engine, not to a match. Effects that are disposed
        // of may still be listed, so they are filtered out below.
        GameEngine.Module<IVfxModule>().Container.GetAll(all);
        return all.Where(vfx => vfx.VfxId == id && !vfx.IsDisposed);
    }
}
