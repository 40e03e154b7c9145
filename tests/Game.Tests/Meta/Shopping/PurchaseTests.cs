/*
 * Checks buying in the shop and from offers in the hub: the price asked, what is charged and
 * gained, and what the player sees when money, network, answer or disk fail. A test gets the
 * button for a kind of goods from OpenPrompt and its cost from PriceOf, clicks the button and then
 * Confirm, and compares the stored balances with the price and with what Loot read from the chest.
 * The kinds are plain strings shared by these helpers, so a new kind needs its place in each of
 * them.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Fennow.Engine.Input;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Shop.Shelves;
using Fennow.Game.Tests.Meta.Progression;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tests.Meta.Shopping.ShopDriver;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Shopping;

public sealed class PurchaseTests
{
    /// <summary>
    /// Enough of both currencies for each kind; the balances expected after a purchase are counted
    /// from these 1000.
    /// </summary>
    private const string Rich = """{"newUser": {"gold": 1000, "shards": 1000}}""";

    /// <summary>Each kind, and whether it comes out of a chest.</summary>
    public static TheoryData<string, bool> Kinds => new()
    {
        { "one copy", false },
        { "all copies", false },
        { "chest", true },
        { "gold", true },
        { "skin", false },
        { "offer", true },
    };

    [ParallelTheory]
    [MemberData(nameof(Kinds))]
    public void A_purchase_waits_for_its_answer_and_is_charged_once_for_a_double_click(string kind, bool hasLoot)
    {
        using var services = WithOffers(settings: Rich);
        var game = services.AddPlayerInMenu();
        game.ExpectsErrors = true;
        game.EnterShop();
        // One of the two prices is zero for each kind, so their sum below is simply the price,
        // whichever currency it is in.
        var (button, (gold, shards)) = (OpenPrompt(game, kind), PriceOf(kind, services));

        game.Proxy.Drop("/shop/purchase");
        DoubleClick(game, button);
        game.Settle();
        Assert.True(game.Shows($" for {gold + shards}"));
        Assert.Equal(kind is "chest" or "skin", !game.Shows("Buy for "));
        // The second click must not start another purchase, so a single processing lock is
        // expected. Escape then must not end the wait, as the reconnection popup still has to
        // come.
        DoubleClick(game, Confirm);
        Assert.Equal(1, GameEngine.Module<IProcessingModule>().GetLocksCount());
        game.Type(Key.Escape);
        game.RunUntil(() => game.Shows("Screens/PopupPrompt/TitleReconnection"));
        // Mend comes first because it would also lift the fault set after it. Before, the request
        // was lost; now the answer is, so a repeated request must not be charged a second time.
        game.Proxy.Mend();
        game.Proxy.LoseAnswers("/shop/purchase");
        game.RunUntil(() => !InfoPopup.PopupDisplayed);
        var found = hasLoot ? Loot(game) : new();
        // The offer holds 550 gold next to its chest. That gold is not among the loot shown, so it
        // is added to the expected balance by hand.
        var besideChest = kind == "offer" ? 550 : 0;
        game.Settle();

        // For an offer at 105 shards this means 1000 + 550 gold and 895 shards, each with what the
        // chest gave on top.
        Assert.Equal((1000 - gold + found.CoinsCount + besideChest, 1000 - shards + found.ShardsCount), (game.Stored.Gold, game.Stored.Shards));
        // Matches "one copy" and "all copies": the card's prompt stays open after buying, while
        // the others close.
        Assert.Equal(kind.Contains("cop"), HasPrompt);
        Assert.True(Screens.IsViewRevealed(EScreen.ShopScreen) && Screens.IsViewRevealed(EScreen.NavigationAuxiliary));
        game.AssertInStep();
    }

    [ParallelTheory]
    [MemberData(nameof(Kinds))]
    public void With_too_little_the_player_is_told_what_is_missing_and_nothing_is_sent(string kind, bool _)
    {
        using var services = WithOffers(settings: """{"newUser": {"gold": 3, "shards": 3}}""");
        var game = services.AddPlayerInMenu();
        game.EnterShop();
        var (gold, shards) = PriceOf(kind, services);

        game.Click(OpenPrompt(game, kind));
        game.Settle();
        // With 3 of each currency, a price of 105 shards must be reported as 102 missing.
        Assert.True(game.Shows(gold > 0 ? "Not enough gold" : "Not enough shards") && game.Shows($"You need {gold + shards - 3} "));
        game.Click(gold > 0 ? "Screens/PopupPrompt/btnGetGold" : "Screens/PopupPrompt/btnConfirm");
        game.Run(1.5);

        Assert.Equal((3, 3, 0, false), (game.Stored.Gold, game.Stored.Shards, game.Purchases(), HasPrompt));
        // Only missing gold leads on to the shelf where gold is sold, so the check is skipped for
        // prices in shards.
        Assert.True(gold == 0 || IsInSight(Shelves.CoinsContainer.Object));
        game.AssertInStep();
    }

    [Fact]
    public void The_free_copy_comes_without_a_question_and_a_deal_that_is_sold_out_opens_nothing()
    {
        using var game = RunningGame.InMenu();
        game.EnterShop();
        game.Open(Shelves.CardsContainer.Object, 0);

        DoubleClick(game, "buttonFreeUnit");
        game.RunUntil(() => game.Shows("Claimed"));
        game.Settle();
        game.Type(Key.Escape);
        game.Settle();
        // The slot is now sold out, so opening it must show no prompt. The gold is still the 500
        // of a new player, and the double click counted as one purchase.
        game.Open(Shelves.CardsContainer.Object, 0);

        Assert.Equal((500, 1, false), (game.Stored.Gold, game.Purchases(), HasPrompt));
        Assert.EndsWith("Claimed", Shelves.CardsContainer.Object.Children[0].Get<ShopScreenCardSlot>()!.Words());
        Assert.Single(game.Tracked, static line => line.StartsWith("Shop_FreeCard_Claimed", StringComparison.Ordinal));
        game.AssertInStep();

        game.Restart();
        Assert.Equal("2", Navigation.ShopNotification.Words());
    }

    [Theory]
    [InlineData("one copy")]
    [InlineData("chest")]
    [InlineData("gold")]
    public void An_answer_without_content_is_a_failure(string kind)
    {
        using var game = RunningGame.InMenu(Rich);
        game.EnterShop();
        // Status 204 is a success by its number but has no body, so the game has nothing to hand
        // out and must report a failure.
        game.Proxy.Answer("/shop/purchase", 204);

        game.Click(OpenPrompt(game, kind));
        game.Click(Confirm);

        game.RunUntil(() => game.Shows("Purchase failed"));
        game.AssertInStep();
    }

    [Fact]
    public void A_purchase_that_fails_with_a_disk_that_takes_no_file_names_the_disk()
    {
        using var game = RunningGame.InMenu(Rich);
        game.EnterShop();
        game.ExpectsErrors = true;
        game.Proxy.Answer("/shop/purchase", 500);
        // The folder has to go before a file can take its path. With a file there, nothing can be
        // saved beneath it, and closing the handle leaves just that obstacle. The error shown must
        // then name the disk, although the purchase itself failed too.
        Directory.Delete(game.SaveFolder, recursive: true);
        File.Create(game.SaveFolder).Dispose();

        game.Click(OpenPrompt(game, "gold"));
        game.Click(Confirm);

        game.RunUntil(() => game.Shows("General/Boot/error_disk_text"));
    }

    [Fact]
    public void An_offer_that_is_bought_in_the_hub_opens_its_chest_without_the_gold_beside_it_and_leads_back_there()
    {
        using var services = WithOffers(settings: Rich);
        var game = services.AddPlayerInMenu();
        game.Settle();

        game.Click("purchaseButton");
        game.Click(Confirm);

        // The upper limit of 200 would be broken if the 550 gold of the offer were counted as loot
        // from the chest.
        Assert.InRange(Loot(game).CoinsCount, 1, 200);
        Assert.Equal((false, true), (HasPrompt, Screens.IsViewRevealed(EScreen.MainHubScreen)));
        Assert.Single(game.Tracked, static line => line.StartsWith("Special_Offer_Purchase bundle=23", StringComparison.Ordinal));
        game.AssertInStep();
    }

    [Fact]
    public void Each_chest_of_an_offer_can_be_tapped_open()
    {
        using var services = WithOffers(day: 5, Rich);
        var game = services.AddPlayerInMenu();
        game.Settle();

        game.Click("purchaseButton");
        game.Click(Confirm);

        game.GoThroughRewards();
        // No processing lock may be left once the rewards are through, before the key opens what
        // comes next.
        Assert.Equal(0, GameEngine.Module<IProcessingModule>().GetLocksCount());
        game.Type(Key.Enter);
        // Called to go through the chest's rewards; the amounts do not matter here.
        Loot(game);
        Assert.Equal((false, true), (HasPrompt, Screens.IsViewRevealed(EScreen.MainHubScreen)));
        game.AssertInStep();
    }

    /// <returns>The button that buys. That of an offer is on its banner.</returns>
    private static string OpenPrompt(RunningGame game, string kind)
    {
        // The banner already carries its button, so there is no slot to open first.
        if (kind == "offer")
        {
            return "purchaseButton";
        }

        // Card 0 is the free one, so the paid copies use slot 1. The slots have to match the
        // entries that PriceOf reads, such as deals[1] and goldPacks[0].
        var (shelf, index) = kind switch
        {
            "chest" => (Shelves.ChestsContainer.Object, 1),
            "gold" => (Shelves.CoinsContainer.Object, 0),
            "skin" => (Shelves.SkinSection.SkinsContainer.Object, 4),
            _ => (Shelves.CardsContainer.Object, 1),
        };
        game.Open(shelf, index);
        return kind switch { "one copy" => "buttonUnit", "all copies" => "buttonBundle", _ => "Buy" };
    }

    /// <summary>As the services have it in their settings.</summary>
    private static (int Gold, int Shards) PriceOf(string kind, RunningServices services)
    {
        // Read from the running services rather than written down here, so the expected prices
        // follow the settings.
        var shop = services.Host.Services.Realtime.Context.Rules.Settings.shop;
        return kind switch
        {
            "one copy" => (shop.deals[1].price, 0),
            "all copies" => (shop.deals[1].price * shop.deals[1].copies, 0),
            "chest" => (0, shop.chests["RARE"]),
            "gold" => (0, shop.goldPacks[0].shards),
            "skin" => (0, shop.skinPrice),
            _ => (0, shop.bundles.Single(static bundle => bundle.code == "DUSK_TREASURE").hardCurrencyCost),
        };
    }

    private static void DoubleClick(RunningGame game, string control)
    {
        game.Click(control);
        // The second click goes to the same place and not to the control by name, as the first
        // click may already have closed or covered it.
        game.ClickAt(game.Platform.Input.PointerPosition);
    }

    /// <summary>What the chest has shown to the player.</summary>
    private static (int CoinsCount, int ShardsCount) Loot(RunningGame game)
    {
        var rewards = game.TakeLoot();
        return (Amount("Gold"), Amount("Shards"));

        // Adds up the amounts of all rewards whose words name the currency: "x120" and "x30" give
        // 150, and none gives 0. A matching reward without "x" and digits would make the parse
        // throw.
        int Amount(string of) => rewards.Where(words => words.Contains(of)).Sum(static words =>
            int.Parse(Regex.Match(words, @"x(\d+)").Groups[1].Value, CultureInfo.InvariantCulture));
    }
}
