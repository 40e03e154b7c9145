/*
 * Checks how the game deals with loads and payments that go wrong. A failure during the start must
 * bring up the retry button, and a retry must then load everything. A payment answered with an
 * empty record must count as failed, and a later load that fails must leave the game's data as
 * they were. All three end with AssertInStep, so a half-loaded or wrongly changed state shows up.
 */
using Fennow.Game.Meta.Collection;
using Fennow.Protocol.Backend.Shop;
using static Fennow.Game.Tests.Meta.PlayerModules;

namespace Fennow.Game.Tests.Meta;

public sealed class LoadFailureTests
{
    /// <summary>
    /// Besides errors of the server there are answers that succeed without content, and one that
    /// has content but an empty table of levels. These too must count as failures.
    /// </summary>
    [Theory]
    [InlineData("/api/inventory", 500, "")]
    [InlineData("/api/cards", 204, "")]
    [InlineData("/api/heroes", 500, "")]
    [InlineData("/api/skins", 500, "")]
    [InlineData("/api/presets", 500, "")]
    [InlineData("/abilities/all", 500, "")]
    [InlineData("/1001/orbs", 500, "")]
    [InlineData("/1001/progression", 500, "")]
    [InlineData("/balancing/modification", 204, "")]
    [InlineData("/chest/stats", 204, "")]
    [InlineData("/chest/status", 500, "")]
    [InlineData("/api/quests ", 500, "")]
    [InlineData("/quests/active", 500, "")]
    [InlineData("/dailyrewards", 500, "")]
    [InlineData("/guild/config", 500, "")]
    [InlineData("/shop?platform", 500, "")]
    [InlineData("/shop/dailydeals", 500, "")]
    [InlineData("/progression/charts", 200, """{"xpRequiredPerLevel": {}}""")]
    public void A_bad_answer_at_the_start_brings_the_retry_at_once_and_the_retry_brings_everything(string route, int status, string body)
    {
        // Not taken from InMenu, since the bad answer has to be in place before the game starts to
        // load.
        using var game = new RunningGame { ExpectsErrors = true };
        game.Proxy.Answer(route, status, body);

        game.RunUntil(() => game.Shows("General/Boot/retry"));
        // The retry would come up after a time-out as well. The limit of ten seconds on the clock
        // shows that the failure itself was noticed.
        Assert.True(game.Platform.Clock.RealTime < 10, "The failure came to light only by a time-out.");
        game.Proxy.Mend();
        game.Click("General/Boot/retry");
        game.RunToMenu();

        game.AssertInStep();
    }

    [Fact]
    public void A_payment_that_is_answered_with_an_empty_record_has_failed()
    {
        using var game = RunningGame.InMenu();
        // The extra copies make the upgrade possible, so that it can fail for no reason but the
        // answer.
        game.Give(player => player.AddCard(SunBolt.Number(), 2));
        // Covers all POST requests, and with them the five payments below. The status says
        // success, so the missing content is what has to be noticed.
        game.Proxy.Answer("POST /", 200, "{}");

        Assert.False(game.Finish(Cards.UpgradeCard(SunBolt)).Success);
        Assert.False(game.Finish(Abilities.PurchaseAbility(Rodezuzu, 3)).Success);
        Assert.False(game.Finish(Chests.UnlockChest(0)).Success);
        Assert.False(game.Finish(Shop.Purchase(ShopBundleType.SOFT_CURRENCY, "200", 1)).Success);
        Assert.False(game.Finish(Shop.PurchaseDailyDeal(Shop.DailyDeals[0].cardId, 1)).Success);
        game.AssertInStep();
    }

    [Fact]
    public void A_later_load_that_fails_keeps_what_the_game_has()
    {
        using var game = RunningGame.InMenu();
        game.ExpectsErrors = true;
        game.Proxy.Cut();

        // The three loads must come to an end without a connection, and the flag below reports the
        // failure. What was loaded at the start must still match the services.
        game.Await(Inventory.GetInventory());
        game.Await(Abilities.GetAbilities());
        game.Await(Presets.GetPresets());

        Assert.True(Inventory.HasInitilizationError);
        game.AssertInStep();
    }
}
