/*
 * Checks what happens when a unit enters a tile: guards react, pickups are taken, traps spring and
 * a portal is reported, in that order. It also checks which tiles a side guards and how a guard
 * zone changes the way a flyer moves. Watch gathers guard, spell and portal events into one list,
 * so that their order across the modules can be compared. Zone gives the guarded tiles of a unit's
 * side as text.
 */
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.GuardZones;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Spells;
using Fennow.Game.Tests.Match.Status;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Tests.Match.Entities;

public sealed class TileEntryTests
{
    /// <summary>
    /// Tile c1 holds a trap, a potion and the enemy's portal, and the guard on c2 touches it, so a
    /// single step sets off the whole chain. Each status takes out one link, the guard or the trap,
    /// and the rest must keep its order.
    /// </summary>
    [Theory]
    [InlineData(null, "guard, LightningGuardShock, HealthPotionPickUp, FireTrapHit01, portal 1")]
    [InlineData("ComingThruStatus", "HealthPotionPickUp, FireTrapHit01, portal 1")]
    [InlineData("TrapSightStatus", "guard, LightningGuardShock, HealthPotionPickUp, portal 1")]
    public void A_tile_has_its_guards_react_then_gives_what_lies_there_then_springs_its_trap_and_last_tells_of_the_portal(string? status, string story)
    {
        using var match = DrawnMatch.OnBoard(".../L.R").Hero("ours", at: "b1").Hireling("their guard", at: "c2")
            .Piece("their trap", "c1", "FireTrap").Piece("potion", "c1", "HealthPotion").Begin().Give("their guard", "LightningGuardStatus");
        if (status is not null)
        {
            match.Give("ours", status);
        }

        // Watching starts after the pieces and statuses are in place, so the list holds nothing
        // but what the move sets off.
        var events = Watch(match);
        match.Move("ours", "b1 c1");

        Assert.Equal(story, string.Join(", ", events));
    }

    [Theory]
    [InlineData("ours", "b1 c1 d1")]
    [InlineData("ours", "b1 a1")]
    [InlineData("gnome", "b2 c1")]
    public void Only_a_hero_that_ends_its_move_on_the_enemys_portal_has_reached_it(string unit, string path)
    {
        // The enemy's portal is on c1. The first case walks across it, the second ends on the
        // hero's own portal on a1, and in the third a hireling stops on it.
        using var match = DrawnMatch.OnBoard("..../L.R.").Hero("ours", at: "b1").Hireling("gnome", at: "b2").Begin();
        var events = Watch(match);

        match.Move(unit, path);

        // The last two characters of the path are its final tile. Checking the arrival rules out
        // that the list is empty because the move was refused.
        Assert.Equal(path[^2..], match.TileOf(unit));
        Assert.Empty(events);
    }

    [Fact]
    public void A_new_unit_enters_its_tile_and_a_new_trap_does_not()
    {
        using var match = DrawnMatch.OnBoard("flat 3x1").Piece("their trap", "b1", "DragonFangTrap").Begin();

        // Both traps now lie on b1. The new one must not set off the old; the gnome springs the
        // enemy's trap and leaves that of its own side.
        match.Piece("our trap", "b1", "FireTrap");
        Assert.True(match.Has("their trap"));

        match.Hireling("gnome", at: "b1");
        Assert.Equal((true, "", false, true), (match.DamageOf("gnome") > 0, match.StatusesOf("gnome"), match.Has("their trap"), match.Has("our trap")));
    }

    [Fact]
    public void A_side_guards_the_tiles_around_its_fighters_wherever_they_go_but_no_obstacle()
    {
        using var match = DrawnMatch.OnBoard("..../#.../....").Hireling("gnome", at: "a1").Hireling("shooter", at: "d3", "Snowman").Begin();
        // a2 touches a1 too but is blocked, so it is missing. The shooter on d3 adds no tiles.
        Assert.Equal("b1 b2", Zone(match, "gnome"));

        match.Move("gnome", "a1 b1");
        Assert.Equal("a1 c1 b2 c2", Zone(match, "gnome"));

        match.SetHealth("gnome", 0);
        // The gnome is gone, so its side is asked for through the shooter, which has the same
        // owner.
        Assert.Equal("", Zone(match, "shooter"));
    }

    [Fact]
    public void A_zone_follows_the_time_of_day_and_grows_no_larger_than_the_last_pattern()
    {
        using var match = DrawnMatch.OnBoard("flat 5x1").Hero("ours", at: "a1").Begin();
        Assert.Equal("", Zone(match, "ours"));

        match.NextTurnAt(dayStep: 8);
        Assert.Equal("b1", Zone(match, "ours"));

        match.GiveAll("ours", "NoneShallPassStatus GuardiansStatus SmellsLikeTroubleStatus");
        // Three statuses widen the zone together, but it ends at d1 although e1 is free.
        Assert.Equal("b1 c1 d1", Zone(match, "ours"));
    }

    [Fact]
    public void Each_enemy_that_guards_the_tile_reacts_in_the_order_of_the_pieces()
    {
        using var match = DrawnMatch.OnBoard("flat 5x3").Hero("ours", at: "a2").Hireling("friend", at: "a1")
            .Hireling("their first", at: "c3").Hireling("their far one", at: "e2").Hireling("their second", at: "c1").Begin();
        // The statuses are given in another order than the pieces were placed, so that the
        // expected order can come only from the pieces. The friend and the far one have the status
        // as well, to show that neither own units nor those out of touch react.
        foreach (var guard in new[] { "friend", "their second", "their far one", "their first" })
        {
            match.Give(guard, "LightningGuardStatus");
        }

        List<EntityId> casters = [];
        match.Module<ISpellModule>().SpellCast.AddListener((_, caster) => casters.Add(caster));
        match.Move("ours", "a2 b2");

        Assert.Equal([match.Id("their first"), match.Id("their second")], casters);
    }

    [Fact]
    public void Whoever_is_killed_by_a_guard_stops_there_and_then()
    {
        using var match = DrawnMatch.OnBoard(".../L.R").Hero("ours", at: "b1").Hireling("their first", at: "c2").Hireling("their second", at: "b2")
            .Piece("their trap", "c1", "FireTrap").Piece("potion", "c1", "ManaPotion").Begin()
            .Give("their first", "DeadlyGuardStatus01").Give("their second", "DeadlyGuardStatus01").SetHealth("ours", 1);
        var events = Watch(match);

        match.Move("ours", "b1 c1");

        Assert.Equal(["guard", "DeadlyGuardHit01"], events);
        // The status starts with three uses. The first guard has spent one and killed the hero, so
        // the second, which also touches c1, keeps all three, and trap and potion stay untouched.
        Assert.Equal(("DeadlyGuardStatus01 x2", "DeadlyGuardStatus01 x3"), (match.StatusesOf("their first"), match.StatusesOf("their second")));
        Assert.Equal((false, true, true), (match.Has("ours"), match.Has("their trap"), match.Has("potion")));
        Assert.Single(match.Sent.OfType<UpdateEntityHealthDto>());
    }

    /// <summary>
    /// The guard on c1 touches b1 but not a1, so the same bee on the same board differs only in
    /// whether it starts inside the zone.
    /// </summary>
    [Theory]
    [InlineData("a1", EMovementType.FLY)]
    [InlineData("b1", EMovementType.WALK)]
    public void A_flyer_walks_out_of_an_enemys_zone(string tile, EMovementType expected)
    {
        using var match = DrawnMatch.OnBoard("flat 3x1").Hireling("bee", tile, "SherpaBee").Hireling("their guard", at: "c1").Begin();

        Assert.Equal(expected, match.Module<IEntityModule>().GetEntityMovementType(match.Id("bee")));
    }

    /// <summary>
    /// The zone is looked up by the owner, so the unit merely names a side and the result covers
    /// all its guards.
    /// </summary>
    private static string Zone(DrawnMatch match, string unit) =>
        string.Join(' ', match.Module<IGuardZoneModule>().GetDisplayedGuardZone(match.Entity(unit).OwnerId).Select(match.NameOf));

    /// <summary>
    /// Must be called after Begin, since it subscribes to the modules of the running match, and
    /// before the move that is to be observed.
    /// </summary>
    private static List<string> Watch(DrawnMatch match)
    {
        List<string> events = [];
        match.Module<IGuardZoneModule>().GuardEnter += _ => events.Add("guard");
        match.Module<ISpellModule>().SpellCast.AddListener((spell, _) => events.Add(spell.ToString()));
        match.Module<IEntityModule>().EntitySystem<OnTileEnterEntitySystem>().OnPortalTileEnter += player => events.Add($"portal {player.Id}");
        return events;
    }
}
