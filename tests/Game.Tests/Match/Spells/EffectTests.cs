/*
 * Casts single effects, wrapped as the spell Test, and compares the changes on the board or the
 * time taken with expected values. Three of the theories pick their effect by name from one table,
 * put it into a fresh match with WithSpell and cast it at the given tiles. Tell gives exact
 * numbers, while Outline says only that a unit was hurt or healed, for cases where the amount is
 * beside the point. The last test plays on two clients and also demands that they agree in the
 * end.
 */
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Effects;
using Fennow.Game.Match.Spells.Effects.Board;
using Fennow.Game.Match.Spells.Effects.Casts;
using Fennow.Game.Match.Spells.Effects.Damage;
using Fennow.Game.Match.Spells.Effects.Movement;
using Fennow.Game.Match.Spells.Effects.Show;
using Fennow.Game.Match.Status.Effects.Modifiers;
using Fennow.Game.Tests.Match.Status;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Match.Spells;

/// <summary>What the kinds of effects do beyond the cards that use them, in the <see cref="Arena"/>. A hero has 400 hit points and attacks for 40, its gnome for 30.</summary>
public sealed class EffectTests
{
    /// <summary>
    /// Attribute arguments must be constants, so the rows below name an effect by its key, and a
    /// key without an entry throws. The objects are shared between tests, so a test must not change
    /// one.
    /// </summary>
    private static readonly Dictionary<string, BaseSpellEffectData> effects = new()
    {
        ["10 and 1.11 attacks"] = new ApplyDamageEffectData { Damage = 10, UseStatBonusDamage = true, BonusDmgStat = EStat.AttackDamage, BonusDmgMultiplier = 1.11f },
        ["a quarter"] = new ApplyDamageEffectData { Damage = 25, DamageType = EEffectNumberType.Percentage },
        ["10 to oneself"] = new ApplyDamageEffectData { Damage = 10, EffectTarget = EEffectTarget.Source },
        ["drain 30"] = new ApplyLifeDrainEffectData { Damage = 30, HealPercentage = 50, HealEffectTarget = EEffectTarget.Source },
        ["second hireling's blow"] = new ApplyHirelingDamageEffectData { HirelingIndex = 1 },
        ["destroy"] = new DestroyEntityEffectData(),
        ["spend the move"] = new RegisterActionEffectData { EffectTarget = EEffectTarget.TargetTile, ActionType = EPlayerActionType.Move },
        ["push 2"] = new PushFromCasterEffectData { NumberOfTilesAway = 2 },
        ["pull"] = new PullToCasterEffectData(),
        ["swap"] = new SwapEntitiesPositionEffectData(),
        ["to the portal"] = new TeleportEntityToPortalEffectData(),
        ["a fireball on the tile"] = new CastSpellEffectData { SpellId = new("FireBall01") },
        ["a fireball on the target"] = new CastSpellEffectData { SpellId = new("FireBall01"), Target = EEffectTarget.Target },
        ["a heal on oneself"] = new CastSpellEffectData { SpellId = new("HealingAura01"), Target = EEffectTarget.Source },
        ["wait 1"] = new WaiterEffectData { TimeToWait = 1 },
        ["shot at speed 4"] = new PlayVfxProjectileEffectData { Origin = EEffectTarget.Source, UseSpeed = true, Speed = 4 },
        ["shot at speed 0.5"] = new PlayVfxProjectileEffectData { Origin = EEffectTarget.Source, UseSpeed = true, Speed = 0.5f },
        ["shot of 1 s"] = new PlayVfxProjectileEffectData { Origin = EEffectTarget.TargetTile, TravelTime = 1 },
        ["shot of no time"] = new PlayVfxProjectileEffectData { Origin = EEffectTarget.Source },
        ["shot not waited for"] = new PlayVfxProjectileEffectData { Origin = EEffectTarget.Source, TravelTime = 1, WaitProjectileImpact = false },
        ["volley of 1 s"] = new PewpewpewEffectData
        {
            GridPatternId = new("Range2"),
            ProjectileEffectData = new() { Origin = EEffectTarget.Source, Destination = EEffectTarget.TargetTile, TravelTime = 1 },
        },
        ["end of an unknown effect"] = new PlayVfxEffectData { VfxId = new("FX_Unknown"), WaitMode = EVfxWaitMode.WaitEnding, ParentToEntity = true },
        ["first link"] = new PlayVfxLinkEffectData { FirstLinkDelay = 0.5f },
    };

    /// <summary>
    /// The attack bonus is 1.11 x 40 = 44.4, and with the 10 it makes 54 once the fraction is
    /// dropped. Fiery adds 15 percent to the 10 alone, which gives 55; raising the whole sum would
    /// give 62. It leaves the drain and the hireling's blow as they are. A quarter of 400 is 100.
    /// Shield cuts the drain from 30 to 5, and half of what got through, 2.5, heals 2. Destroying
    /// asks for no damage, so a shield does not help.
    /// </summary>
    [Theory]
    [InlineData("10 and 1.11 attacks", "d4", null, "theirs -54")]
    [InlineData("10 and 1.11 attacks", "d4", "ours Fiery", "theirs -55")]
    [InlineData("a quarter", "d4", null, "theirs -100")]
    [InlineData("10 to oneself", "d4", null, "ours -10")]
    [InlineData("drain 30", "d4", "ours Fiery", "ours +15; theirs -30")]
    [InlineData("drain 30", "d4", "theirs Shield", "ours +2; theirs -5 -Shield")]
    [InlineData("second hireling's blow", "d4", "ours Fiery", "theirs -30")]
    [InlineData("destroy", "e5", "their golem Shield", "their golem gone")]
    [InlineData("destroy", "b6", null, "their near trap gone")]
    [InlineData("spend the move", "c3", null, "friend has moved")]
    [InlineData("push 2", "d4", null, "theirs to f4")]
    [InlineData("push 2", "e5", "their golem FreezeStatus", "their golem to g7")]
    [InlineData("push 2", "h3", null, "their gnome to i2")]
    [InlineData("pull", "d4", null, "")]
    [InlineData("pull", "e5", null, "their golem to d5")]
    [InlineData("swap", "d4", null, "")]
    [InlineData("swap", "d4 h3", null, "theirs to h3; their gnome to d4")]
    [InlineData("swap", "d4 h3 e5", null, "theirs to h3; their golem to d4; their gnome to e5")]
    [InlineData("to the portal", "c3 a6", null, "friend to a4")]
    public void An_effect_changes_the_board(string effect, string on, string? unitAndStatus, string expected)
    {
        // Both statuses are defined in every case but take effect only where a row gives them to a
        // unit.
        using var match = Arena.Begin().WithSpell(effects[effect])
            .Define("Fiery", new StatsModifierStatusEffectData { Stat = EStat.SpellDamageMultiplier, StatModifier = new() { ModifierValue = 15, Stackable = true } })
            .Define("Shield", new ShieldStatusEffectData { DamageReduction = 25 });
        // Unit names may hold spaces themselves, so the last one divides: "their golem
        // FreezeStatus" gives "their golem" and "FreezeStatus". Null skips the step, and any other
        // text must contain a space, or the slicing throws.
        if (unitAndStatus?.LastIndexOf(' ') is { } gap)
        {
            // Given before Tell starts, so that the status itself is not counted among the
            // changes.
            match.Give(unitAndStatus[..gap], unitAndStatus[(gap + 1)..]);
        }

        // In the rows that move units, a single swapped unit stays, two change places, and of
        // three each goes to the tile of the next and the last to that of the first. A unit
        // already beside the caster is not pulled.
        Assert.Equal(expected, match.Tell(() => match.Cast("Test", on)));
    }

    /// <summary>
    /// Aimed at the tile, the fireball looks for targets of its own and catches the golem too;
    /// aimed at the target, it hurts that one alone. The heal goes to the caster although Test is
    /// cast on d4.
    /// </summary>
    [Theory]
    [InlineData("a fireball on the tile", "theirs hurt; their golem hurt")]
    [InlineData("a fireball on the target", "theirs hurt")]
    [InlineData("a heal on oneself", "ours healed")]
    public void A_further_spell_finds_its_own_targets_only_on_a_tile(string effect, string expected)
    {
        using var match = Arena.Begin().WithSpell(effects[effect]);
        Assert.Equal(expected, match.Outline(() => match.Cast("Test", on: "d4")));
    }

    /// <summary>
    /// Two tiles at speed 4 take 2 / 4 = 0.5 s. At speed 0.5 the same sum would give 4 s, but 2 s
    /// are expected, so the flight of a slow shot is held down. A volley counts once and not per
    /// shot, and an effect that is unknown must not be waited for.
    /// </summary>
    [Theory]
    [InlineData("wait 1", 1)]
    [InlineData("shot at speed 4", 0.5)]
    [InlineData("shot at speed 0.5", 2)]
    [InlineData("shot of 1 s", 1)]
    [InlineData("shot of no time", 0)]
    [InlineData("shot not waited for", 0)]
    [InlineData("volley of 1 s", 1)]
    [InlineData("end of an unknown effect", 0)]
    [InlineData("first link", 0.5)]
    public void A_show_at_a_target_two_tiles_away_holds_up_the_cast_for_its_time(string effect, double seconds)
    {
        using var match = Arena.Begin().Hireling("their target", at: "c6").WithSpell(effects[effect]);
        var start = match.Game.Platform.Clock.GameTime;

        // Runs just until the cast's own task ends, so that a shot still flying after it, as in
        // the case that is not waited for, does not count.
        match.Game.Run(until: match.Module<ISpellModule>().Cast(new SpellId("Test"), [match["c6"]], match.Id("ours")));

        // The room above is wider than below because the cast can only end on a frame, a little
        // after its exact time.
        Assert.InRange(match.Game.Platform.Clock.GameTime - start, seconds - 0.01, seconds + 0.1);
    }

    /// <summary>
    /// With the trap on d6 the enemy is shoved there and sets it off. With the trap on the next
    /// tile, d5 or e3, the enemy is hurt by the card but does not move, and the trap stays.
    /// </summary>
    [Theory]
    [InlineData("DuzevaShove", "d4 d6", "d6", "ours +OffBalanceStatus; theirs hurt to d6; our trap gone")]
    [InlineData("DuzevaShove", "d4 d6", "d5", "ours +OffBalanceStatus; theirs hurt")]
    [InlineData("PullOfTheNewMoon", "f3", "e3", "ours +OffBalanceStatus; their bear hurt")]
    public void A_trap_on_the_way_is_set_off_but_one_beside_the_enemy_holds_it_where_it_is(string card, string on, string trap, string expected)
    {
        using var match = Arena.Begin().Piece("our trap", at: trap, "DragonFangTrap");
        // The left side is evaluated first, so the trap is looked for after the cast.
        Assert.Equal(expected, match.Outline(() => match.Cast(card, on)) + (match.Has("our trap") ? "" : "; our trap gone"));
    }

    [Fact]
    public void A_hero_that_guards_pulls_nobody_the_last_tile()
    {
        using var match = Arena.Begin(Arena.Night);
        // The golem is hurt but stays on e5, whereas the bare pull effect in the table brings it
        // to d5.
        Assert.Equal("ours +OffBalanceStatus; their golem hurt", match.Outline(() => match.Cast("PullOfTheNewMoon", on: "e5")));
    }

    [Fact]
    public void A_caster_can_set_off_its_own_tile_later()
    {
        // The hero lands on b6, where an enemy trap lies, and with the trigger switched off the
        // trap must stay quiet.
        using var match = Arena.Begin().WithSpell(new SpellDefinition { SpellEffects = [new TeleportEntityEffectData { TriggerOnTileEnter = false }] });
        Assert.Equal("ours to b6", match.Tell(() => match.Cast("Test", on: "b6")));

        // Replaces Test within the same match, since the hero has to be standing on b6 still. The
        // cast is aimed at d4, yet it is the caster's own tile that is set off.
        match.WithSpell(new TriggerOnTileEnterEffectData());
        Assert.Equal("ours hurt; their near trap gone", match.Outline(() => match.Cast("Test", on: "d4")));
    }

    /// <summary>
    /// A tap on d5 places the trap there, and one on i7 places none, but the second effect still
    /// deals its 10. When the enemy casts, the first client makes no tap and the cast must go on
    /// without it.
    /// </summary>
    [Theory]
    [InlineData("ours", "d5", "theirs -10; FireTrap on d5")]
    [InlineData("ours", "i7", "theirs -10")]
    [InlineData("theirs", null, "theirs -10")]
    public void A_further_spell_is_aimed_by_the_casters_player_and_cast_on_both_clients(string caster, string? tap, string expected)
    {
        using var clients = Arena.OnTwoClients();
        // Both clients play the cast, so each needs the same definition of Test before it starts.
        foreach (var match in new[] { clients.First, clients.Second })
        {
            match.WithSpell(new CastSecondarySpellEffectData { SpellId = new("FireTrap01") }, new ApplyDamageEffectData { Damage = 10 });
        }

        Assert.Equal(expected, clients.First.Tell(() =>
        {
            clients.First.Cast("Test", on: "d4", by: caster);
            // A tile that is given is clicked twice; null means no click at all.
            for (var i = 0; tap is not null && i < 2; i++)
            {
                clients.First.Click(tap);
            }

            clients.First.Settle();
        }));
        // The text above comes from the first client only, so this is what covers the second.
        clients.AssertAgree();
    }
}
