/*
 * Checks the HUD tooltips against the state of the match: each test starts a HudFixture, changes
 * stats, statuses or the board through the modules, rests the pointer on something, and compares
 * the shown text with what the modules report or with a fixed wording. The pointer tests run the
 * game for a while after moving, since tooltips open and refresh as frames pass. Modules come from
 * the static GamePlayEngine, so the fixture must be created before any helper is called.
 */
using System.Globalization;
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Status;
using Fennow.Game.Samples.Matches;
using Fennow.Game.UI.Match.Hud.Tooltips;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.UI.Match.Hud;

public sealed class HudTooltipTests
{
    /// <summary>
    /// Looked up anew on every read, so it belongs to the match that is running at that moment.
    /// </summary>
    private static Entity Enemy => GamePlayEngine.Module<IEntityModule>().GetPlayerHero(LocalMatch.Second);

    [Fact]
    public void The_damage_on_a_card_is_what_it_does_now()
    {
        using var hud = new HudFixture();
        hud.RestOn("spellCards2");
        var plain = Number(hud, "Damage");

        Give(hud.Hero, "FireWielderStatus", "DuzevaEyeStatus01");
        // Going to another card first makes the pointer arrive at the second card anew, after the
        // statuses were given.
        hud.RestOn("spellCards1");
        hud.RestOn("spellCards2");
        var told = Number(hud, "Damage");
        Assert.True(told > plain);

        // Health is read just before the cast, so the difference is the damage of this one spell,
        // which must equal the number the tooltip promised.
        var health = HealthOf(Enemy);
        hud.Click("spellCards2");
        hud.ClickTile(6, 3);
        Assert.Equal(told, health - HealthOf(Enemy));
    }

    [Fact]
    public void The_arrow_points_at_the_card_also_when_the_window_has_changed_its_shape()
    {
        using var hud = new HudFixture();
        hud.Game.Platform.Screen.Resize(1920, 1080);
        hud.Game.Run(seconds: 0.1);
        var card = hud.View.SpellCards[0];
        hud.View.ShowTooltip(hud.View.SpellTooltip, card);
        hud.Game.Run();

        // The screen goes from wide to tall while the tooltip is open, so an arrow placed only on
        // opening would now be off the card.
        hud.Game.Platform.Screen.Resize(540, 960);
        hud.Game.Run(seconds: 0.1);

        Assert.Equal(card.Area.Bounds.Center.X, hud.View.SpellTooltip.Arrow.Bounds.Center.X, tolerance: 1f);
    }

    [Fact]
    public void A_card_that_turns_the_day_says_how_many_turns_of_night_come()
    {
        // Only the first card of the deck is swapped; Skip(1) keeps the others, so the deck has as
        // many cards as before.
        using var hud = new HudFixture(static setup => setup with { DayStep = 6, Deck = [new SpellId("InTheDarkOfDay01"), .. setup.Deck.Skip(1)] });
        hud.RestOn("spellCards1");
        Assert.Equal(2, Number(hud, "Night (turns of both)"));
    }

    [Fact]
    public void A_hero_tells_the_full_health_that_it_has_in_this_match()
    {
        using var hud = new HudFixture();
        var stats = GamePlayEngine.Module<IStatsModule>();
        stats.AddModifier(Enemy.StatsPackId, EStat.HitPoints, new StatModifier { ModifierValue = -100, Stackable = true, Target = EModifierTarget.Max });
        // The expected number is read back after the modifier is applied, so the test holds for
        // any base health of the hero.
        var health = stats.GetStatInfo(Enemy.StatsPackId, EStat.HitPoints).Max.ToString(CultureInfo.InvariantCulture);

        Assert.Equal(health, Read(hud.View.BoardHeroTooltip, hud.PlaceOf(PracticeSetup.Shipped.Theirs.Start)));
        Assert.Equal(health, Read(hud.View.OpponentHeroTooltip, hud.View.Opponent.Portrait.Area.Bounds.Center));

        string Read(HudScreenHeroTooltip tooltip, Vector2 place)
        {
            hud.Game.Do(new PointerMoved(place));
            hud.Game.Run(seconds: 0.5);
            // Without this check, text left in a tooltip that never opened could pass for an
            // answer.
            Assert.True(tooltip.Object.IsActive);
            return tooltip.UnitStats.StatSlots.Find(static slot => slot.Stat == ECharacterInfoType.Health)!.DayNumberTxt!.Value;
        }
    }

    [ParallelTheory]
    [InlineData("VoriraDefinition", 2, 2, ECharacterInfoType.GuardZone, "2")]
    [InlineData("RodezuzuDefinition", 5, 9, ECharacterInfoType.Range, "2")]
    [InlineData("RodezuzuDefinition", 8, 9, ECharacterInfoType.GuardZone, "1")]
    public void A_hero_tells_the_numbers_that_its_passive_ability_gives_it(string hero, int ability, int dayStep, ECharacterInfoType stat, string number)
    {
        // Only our hero, its ability and the step of the day differ from the usual setup; the
        // start tile stays the shipped one, which is why the pointer can go there.
        using var hud = new HudFixture(setup => setup with
        {
            DayStep = dayStep,
            Ours = setup.Ours with { Hero = new EntityDefinitionId(hero), Abilities = [ability] },
        });
        hud.Game.Do(new PointerMoved(hud.PlaceOf(PracticeSetup.Shipped.Ours.Start)));
        hud.Game.Run(seconds: 0.5);

        var attack = GamePlayEngine.Module<IStatsModule>().GetStatValue(GamePlayEngine.Module<IEntityModule>().GetEntity(hud.Hero).StatsPackId, EStat.AttackDamage);
        Assert.Equal((number, $"{attack}"), (Read(stat), Read(ECharacterInfoType.Damage)));

        string Read(ECharacterInfoType told)
        {
            var slot = hud.View.BoardHeroTooltip.UnitStats.StatSlots.Find(slot => slot.Stat == told)!;
            // Steps below 8 are read from the day text, the others from the night text: the row
            // with step 2 reads the day number, both rows with step 9 the night number.
            return (dayStep < 8 ? slot.DayNumberTxt : slot.NightNumberTxt)!.Value;
        }
    }

    [Fact]
    public void A_unit_explains_its_signs_and_keeps_its_secrets()
    {
        using var hud = new HudFixture();
        string[] given = ["BurnStatus", "FreezeStatus", "BacklashStatus01", "ShieldStatus01", "DeadlyGuardStatus01", "ToughStatus"];
        Give(hud.Hero, given);
        Give(Enemy.Id, given);

        // Turns are worded from the player's side: burning on the enemy counts enemy turns, while
        // thorns on it counts ours, and on our own hero both are reversed. Of the six statuses
        // given, the enemy shows four. Deadly guard appears only on our own unit, and ToughStatus
        // on neither.
        Assert.Equal(["Burning, Enemy turns: 2", "Frozen, Enemy turns: 1", "Thorns, Your turns: 2", "Shield, Hits: 3"], Read(PracticeSetup.Shipped.Theirs.Start));
        Assert.Equal(
            ["Burning, Your turns: 2", "Frozen, Your turns: 1", "Thorns, Enemy turns: 2", "Shield, Hits: 3", "Deadly guard, Enemy turns: 2"],
            Read(PracticeSetup.Shipped.Ours.Start));

        IEnumerable<string> Read(Point tile)
        {
            hud.Game.Do(new PointerMoved(hud.PlaceOf(tile)));
            hud.Game.Run(seconds: 0.5);
            List<HudStatusLine> lines = [];
            hud.View.BoardHeroTooltip.Object.GetAll(lines);
            // The sequence is lazy, so the texts are read while Assert.Equal walks it, which is
            // before the next Read moves the pointer to another unit.
            return lines.Select(static line => $"{line.StatusNameTxt.Value}, {line.LeftTxt.Value}");
        }
    }

    [Fact]
    public void An_open_tooltip_follows_what_happens_to_its_unit()
    {
        using var hud = new HudFixture();
        Give(Enemy.Id, "ShieldStatus01", "SlowStatus");
        hud.Game.Do(new PointerMoved(hud.PlaceOf(PracticeSetup.Shipped.Theirs.Start)));
        hud.Game.Run(seconds: 0.5);
        var full = HealthOf(Enemy);
        // At full health the slot shows one number; once the unit is hurt it shows current and
        // full, parted by a slash.
        Assert.Equal($"{full}: Shield, Hits: 3; Slowed", Read());

        // The pointer stays still from here on, so the open tooltip itself has to pick up the
        // changes. One hit takes the shield from 3 to 2, and the removed status loses its line.
        // Current health is taken from the stats, so the test doesn't assume how much of the 40
        // gets through.
        GamePlayEngine.Module<IEntityModule>().EntitySystem<ReceiveDamageEntitySystem>()
            .ReceiveDamage(new HitInfo { Source = hud.Hero, Target = Enemy.Id, Damage = 40 });
        GamePlayEngine.Module<IStatusModule>().RemoveStatus(Enemy.Id, new StatusDataId("SlowStatus"));
        hud.Game.Run(seconds: 0.1);
        Assert.Equal($"{HealthOf(Enemy)}/{full}: Shield, Hits: 2", Read());

        string Read()
        {
            List<HudStatusLine> lines = [];
            hud.View.BoardHeroTooltip.Object.GetAll(lines);
            var health = hud.View.BoardHeroTooltip.UnitStats.StatSlots.Find(static slot => slot.Stat == ECharacterInfoType.Health)!.DayNumberTxt!.Value;
            // Only lines that count hits keep their number; others give just the name, so three
            // hits and a slow read as "Shield, Hits: 3; Slowed".
            return $"{health}: {string.Join("; ", lines.Select(static line => line.LeftTxt.Value.StartsWith("Hits", StringComparison.Ordinal) ? $"{line.StatusNameTxt.Value}, {line.LeftTxt.Value}" : line.StatusNameTxt.Value))}";
        }
    }

    [Fact]
    public void A_tooltip_of_the_board_goes_with_its_piece()
    {
        using var hud = new HudFixture();
        var place = PracticeSetup.Shipped.Theirs.HirelingStart;
        hud.Game.Do(new PointerMoved(hud.PlaceOf(place)));
        hud.Game.Run(seconds: 0.5);
        // Makes sure that a tooltip was open, or the empty text at the end would prove nothing.
        Assert.NotEqual("", hud.Tooltip);

        var grid = GamePlayEngine.Module<IGridModule>();
        // The piece is taken off its tile while the pointer rests there, so only the change on the
        // board can close the tooltip.
        grid.RemoveEntityFromTile(grid.GetEntitiesOnTile(grid.GridToIndex(place))[0]);
        hud.Game.Run(seconds: 0.5);
        Assert.Equal("", hud.Tooltip);
    }

    /// <summary>
    /// Takes loose names as well as a whole array, and passes the unit itself for both entity
    /// arguments of each status.
    /// </summary>
    private static void Give(EntityId unit, params IEnumerable<string> statuses)
    {
        foreach (var status in statuses)
        {
            GamePlayEngine.Module<IStatusModule>().AddStatus(new StatusInfoToAdd(unit, unit, new StatusDataId(status)));
        }
    }

    private static int HealthOf(Entity unit) => GamePlayEngine.Module<IStatsModule>().GetStatValue(unit.StatsPackId, EStat.HitPoints);

    /// <summary>
    /// Reads the shown text of the spell tooltip, so a card must have been rested on first. The
    /// label has to match exactly; a missing row makes First throw and text that is no whole number
    /// makes Parse throw, and either fails the test.
    /// </summary>
    private static int Number(HudFixture hud, string label) =>
        int.Parse(hud.View.SpellTooltip.Stats.First(slot => slot.StatNameTxt.Value == label).StatValueTxt.Value, CultureInfo.InvariantCulture);
}
