/*
 * Checks what the collection knows of heroes and abilities: their numbers by day and night, which
 * of them can be shown, and how abilities are bought with orbs. Each test gets a running game of
 * its own that already stands in the menu, and reaches the modules through the static properties
 * of PlayerModules. Changes to the player go in through Give or through prepared answers of the
 * proxy, then a module is called and its result compared. The purchase tests that reach the
 * services end with AssertInStep, which holds the game against what the services have stored.
 */
using Fennow.Engine.UI;
using Fennow.Game.Backend.Connection;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Abilities;
using Fennow.Game.Meta.Collection.DeckBuilding.Abilities;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Meta.Progression.Chests.Preview;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;
using static Fennow.Game.Tests.Meta.PlayerModules;

namespace Fennow.Game.Tests.Meta.Collection;

public sealed class HeroTests : IDisposable
{
    private readonly RunningGame game = RunningGame.InMenu();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_hero_has_other_numbers_by_night()
    {
        // The databases give the numbers as shipped, and the hero module must come to the same
        // ones. The pack depends on cycle and level, so it is looked up anew for day and for
        // night.
        var databases = GameEngine.Module<IDatabasesModule>();
        foreach (var cycle in new[] { EClockCycle.Day, EClockCycle.Night })
        {
            var pack = databases.Stats[databases.Entities[new("VoriraDefinition")].GetStatsPackId(cycle, 2)];
            var info = Heroes.GetHeroInfo(Vorira, 2, cycle);
            Assert.Equal(
                (Shipped(EStat.HitPoints), Shipped(EStat.MoveRange), Shipped(EStat.AttackDamage), Shipped(EStat.GuardRange)),
                (info[ECharacterInfoType.Health], info[ECharacterInfoType.Movement], info[ECharacterInfoType.Damage], info[ECharacterInfoType.GuardZone]));
            Assert.Equal(Shipped(EStat.AttackDamage), Heroes.GetHeroStatValue(Vorira, 2, EStat.AttackDamage, cycle));

            // Single makes the test fail when a pack lacks the stat or lists it twice.
            int Shipped(EStat stat) => pack.Stats.Single(entry => entry.StatType == stat).DefaultValue;
        }

        Assert.NotEqual(Heroes.GetHeroInfo(Vorira, 2, EClockCycle.Day).Values, Heroes.GetHeroInfo(Vorira, 2, EClockCycle.Night).Values);
        // Without a cycle the hero's info is that of the night, while the lookup of a single stat
        // below answers -1 for the same cycle.
        Assert.Equal(Heroes.GetHeroInfo(Vorira, 2, EClockCycle.Night), Heroes.GetHeroInfo(Vorira, 2, EClockCycle.None));
        Assert.Equal(-1, Heroes.GetHeroStatValue(Rodezuzu, 1, EStat.AttackDamage, EClockCycle.None));
    }

    [Fact]
    public void Every_hero_on_offer_can_be_shown()
    {
        var page = game.Platform.Scenes.Lasting.Create("page");
        var offered = Heroes.Heroes.Where(hero => hero.Value.IsEnabled).ToArray();

        // The mapping table sets the expected count, so a hero who is mapped but not enabled fails
        // here and is not silently left out of the loop.
        Assert.Equal(IdMappingTables.Heroes.Count, offered.Length);
        foreach (var (id, hero) in offered)
        {
            // A zero would be shown as a missing number. It is allowed for the guard zone alone,
            // at level 50 by day as well as at level 1 by night.
            Assert.DoesNotContain(
                Heroes.GetHeroInfo(id, 50, EClockCycle.Day).Concat(Heroes.GetHeroInfo(id, 1, EClockCycle.Night)),
                static stat => stat is { Value: 0, Key: not ECharacterInfoType.GuardZone });
            Assert.All(Enum.GetValues<HeroNameAlignment>(), alignment => Assert.Equal(
                game.Platform.Texts[hero.HeroDefinition.HeroName], Heroes.HeroNameFactory(id, page, alignment).GetInChildren<Text>()?.Value));
        }
    }

    [Fact]
    public void Heroes_and_skins_of_a_later_version_are_passed_over()
    {
        // Number 77 has no counterpart in the game, and number 2 lacks the enabled flag. Both
        // answers must be in place before the restart, which loads heroes and skins again.
        game.Proxy.Answer("/api/heroes", 200, """{"heroes": [{"id": 77, "enabled": true}, {"id": 2}, {"id": 1, "enabled": true}]}""");
        game.Proxy.Answer("/api/skins", 200, """{"skins": [{"id": 777}, {"id": 11, "enabled": true}]}""");

        game.Restart();

        // The entries keep the order of the answer: 77 ends as number 0 and disabled in spite of
        // its flag, 2 is disabled for want of one, and 1 is enabled.
        Assert.Equal([(0, false), (2, false), (1, true)], Heroes.Heroes.Select(hero => (hero.Key.Number(), hero.Value.IsEnabled)));
        Assert.True(GameEngine.Module<IDatabasesModule>().Skins[11] is { IsEnable: true, IsPlayable: false });
    }

    [Fact]
    public void An_ability_is_learned_for_orbs_and_not_without_them()
    {
        // One orb pays for exactly one purchase: ability 3 takes it, and ability 4 then has to
        // fail with none left.
        game.Give(player => player.Orbs = 1);
        game.ExpectsErrors = true;
        var purchases = 0;
        PurchaseAbilityProcess.purchaseEnd.AddListener(() => purchases++);

        Assert.True(game.Finish(Abilities.PurchaseAbility(Rodezuzu, 3)).Success);
        Assert.NotNull(game.Finish(Abilities.PurchaseAbility(Rodezuzu, 4)).Error);

        Assert.Equal((true, false), (Abilities.IsOwned(Rodezuzu, 3), Abilities.IsOwned(Rodezuzu, 4)));
        // The listener has counted one purchase for two attempts, so the failed one was not
        // announced. Vorira's count stays at 0, since abilities belong to a single hero.
        Assert.Equal((1, 0, 0), (purchases, Orbs.AbilityOrbs, Abilities.AbilityCountForHero(Vorira)));
        game.AssertInStep();
    }

    [Fact]
    public void With_the_last_ability_the_orbs_that_are_left_stay_and_chests_go_on_promising_more()
    {
        game.Give(player =>
        {
            // All abilities of the catalogue are grouped by hero, so that the player knows
            // everything there is to learn.
            player.Abilities = [.. game.Services.Host.Services.Rules.Catalogue.Content.abilities.GroupBy(static ability => ability.heroId)
                .Select(static hero => new UserHeroDto { heroId = hero.Key, learnedSkills = [.. hero.Select(static ability => ability.order)] })];
            // Takes the first ability away from the first hero in the list. The purchase below
            // counts on this being Rodezuzu's ability 1.
            player.Abilities[0].learnedSkills = player.Abilities[0].learnedSkills[1..];
            player.Orbs = 1000;
        });
        // Gold and price are noted before the purchase. Afterwards the orbs must be 1000 less the
        // price and the gold unchanged, which shows that left-over orbs are not turned into gold.
        var gold = Inventory.SoftCurrency;
        var price = AbilityUnlock.GetUnlockCost(Rodezuzu).Cost;

        Assert.True(game.Finish(Abilities.PurchaseAbility(Rodezuzu, 1)).Success);

        Assert.Equal((1000 - price, gold), (Orbs.AbilityOrbs, Inventory.SoftCurrency));
        Assert.True(ChestPreviewVisualData.ExtractVisualData(ChestSubtype.RARE, currentTier: 1).MaxOrbs > 0);
        game.AssertInStep();
    }

    [Fact]
    public void Without_a_connection_no_purchase_is_sent()
    {
        game.ExpectsErrors = true;
        game.Proxy.Cut();
        // The game notices the cut with some delay, so the purchase has to wait until the game
        // itself reports that it is offline.
        game.RunUntil(() => !InternetConnection.HasInternetAccess());

        Assert.NotNull(game.Finish(Abilities.PurchaseAbility(Rodezuzu, 3)).Error);
        Assert.DoesNotContain(game.Proxy.Requests, request => request.EndsWith("/abilities/learn"));
    }
}
