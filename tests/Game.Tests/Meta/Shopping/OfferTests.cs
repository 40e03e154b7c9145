/*
 * Checks which special offers pop up in the hub, how the shop's carousel turns and what happens
 * when offers run out, fail or lack content. WithOffers starts services on a chosen day of the
 * offer calendar, and a player added to them runs the game against it. DismissOffers closes the
 * popups one by one and returns their names, so an empty list means that none came up, while
 * Banner is the offer at the carousel's front.
 */
using Fennow.Engine;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Meta.Shop.Offers;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tests.Meta.PlayerModules;
using static Fennow.Game.Tests.Meta.Shopping.ShopDriver;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Shopping;

public sealed class OfferTests
{
    /// <summary>
    /// The order is that of the popups and of the carousel, whose test turns names into their index
    /// here.
    /// </summary>
    private static readonly string[] allThree = ["Royal Week", "Dawn Bounty", "Dusk Treasure"];

    [Fact]
    public void Each_offer_that_the_player_has_not_seen_pops_up_in_the_hub_one_after_another_and_once()
    {
        using var services = WithOffers(day: 9);
        var game = services.AddPlayerInMenu();
        Assert.Equal(allThree, game.DismissOffers());
        // Rebuilding the hub within the same run must not bring back what was already dismissed.
        game.LeaveAndComeBack();
        Assert.Empty(game.DismissOffers());

        // The week is told of once at each start.
        game.Restart();
        Assert.Equal(["Royal Week"], game.DismissOffers());

        // From the ninth day to the nineteenth. The Dusk Treasure shows again although it was
        // dismissed before, and the other two stay away.
        game.Restart(after: TimeSpan.FromDays(10));
        Assert.Equal(["Dusk Treasure"], game.DismissOffers());
    }

    [Fact]
    public void What_is_heard_of_late_pops_up_when_the_hub_comes_back_and_not_over_one_that_stands()
    {
        using var services = WithOffers();
        // The player is added without going to the menu, because the failing answer has to be in
        // place before the game first asks for its offers.
        var game = services.AddPlayer();
        game.ExpectsErrors = true;
        game.Proxy.Answer("/offers/active", 500);
        game.RunToMenu();
        game.Proxy.Mend();
        // The offers are known from here on, but the hub already stands, so nothing may pop up
        // until it is built anew.
        game.Await(Shop.GetOffers());
        Assert.Empty(game.DismissOffers());

        game.LeaveAndComeBack();
        Assert.Equal(["Dusk Treasure"], game.DismissOffers());
    }

    [Fact]
    public void Nothing_pops_up_before_the_tutorial_is_over()
    {
        using var services = WithOffers(day: 9, """{"newUser": {"onboardingStep": 7}}""");
        var game = services.AddPlayerInMenu();

        Assert.Empty(game.DismissOffers());
        // Without this, the empty list could also come from a hub that never appeared.
        Assert.True(Screens.IsViewRevealed(EScreen.MainHubScreen));
    }

    [Fact]
    public void The_carousel_turns_by_a_swipe_that_begins_on_it_by_its_dots_and_by_keys()
    {
        using var services = WithOffers(day: 9);
        var game = services.AddPlayerInMenu();
        game.EnterShop();
        List<string> seen = [];

        // The expected indexes follow these steps. A swipe that begins on the cards leaves 0, and
        // one to the right at the first banner does too. Three to the left give 1, 2 and again 2,
        // as the last banner does not wrap round. The first dot leads back to 0, and the keys give
        // 1, 2 and 1.
        Swipe(Shelves.CardsContainer.Object, -1);
        Swipe(Shelves.OffersSection.Object, 1);
        Swipe(Shelves.OffersSection.Object, -1);
        Swipe(Shelves.OffersSection.Object, -1);
        Swipe(Shelves.OffersSection.Object, -1);
        game.Tap(Shelves.OffersSection.OffersDotsContainer.Object.GetInChildren<OffersDot>()!);
        seen.Add(NameOf(Banner));
        // The keys go to what has the focus, so a control of the front banner is selected first.
        game.Platform.Interface.Focus.Select(Banner!.PurchaseButton.Object);
        foreach (var key in (Key[])[Key.Right, Key.Right, Key.Left])
        {
            game.Type(key);
            seen.Add(NameOf(Banner));
        }

        Assert.Equal([0, 0, 1, 2, 2, 0, 1, 2, 1], seen.Select(static name => Array.IndexOf(allThree, name)));

        // A purchase fetches the offers anew, and leaves the very same banner in front.
        var front = Banner;
        Inventory.ForceUpdate();
        // Looks after each single frame, and for the same object rather than the same name, so
        // that a banner rebuilt for the same offer is noticed too.
        for (var frame = 0; frame < 20; frame++)
        {
            game.Run();
            Assert.Same(front, Banner);
        }

        void Swipe(SceneObject from, int side)
        {
            // The pointer moves 30 units in six of nine steps, 180 in all, and rests in the last
            // one before it is released. Side -1 goes left, towards the next banner. The run of
            // 0.3 seconds lets the carousel turn before the name is noted.
            var place = ((RectTransform)from.Transform).Bounds.Center;
            game.Do(new PointerMoved(place), new PointerPressed(place));
            for (var step = 1; step <= 9; step++)
            {
                // It rests in every third frame.
                place.X += step % 3 == 0 ? 0 : side * 30;
                game.Do(new PointerMoved(place));
            }

            game.Do(new PointerReleased(place));
            game.Run(0.3);
            seen.Add(NameOf(Banner));
        }
    }

    [Fact]
    public void An_offer_that_runs_out_cannot_be_bought_and_the_next_one_takes_its_place()
    {
        using var services = WithOffers(day: 3);
        var game = services.AddPlayerInMenu();
        game.EnterShop();
        // The last dot belongs to the Dusk Treasure, which is on its last day with just under nine
        // hours to go.
        game.Tap(Shelves.OffersSection.OffersDotsContainer.Object.Children[^1].Get<OffersDot>()!);
        game.Settle();
        Assert.Matches(@"^Dusk Treasure\|Duzeva Chest \+ 550 .*\|Ends in 08\sh 5\d\smin \d\d\ss\|-25%\|Buy 105<size=120%><sprite=42>$", Banner!.Words());
        // The same offer now stands in a prompt and in the carousel, since the two react
        // differently when it ends.
        Screens.ShowView(EScreen.SpecialOfferPrompt, EViewLayer.Prompt, new SpecialOfferPromptControllerInfo(Banner!.Offer!));
        game.Settle();

        game.Pass(TimeSpan.FromDays(3));
        game.Run(1);

        var ended = Screens.GetView<SpecialOfferPromptView>(EScreen.SpecialOfferPrompt)!.Object.GetInChildren<OfferVisualData>()!;
        // The prompt stays open with its timer at zero and its button off, while the carousel
        // moves on to another offer.
        Assert.Equal(("Ends in 00\u00A0h 00\u00A0min 00\u00A0s", false), (ended.Timer.Value, ended.PurchaseButton.Interactable));
        Assert.Equal([21, 22], Shop.Offers.Select(static offer => offer.Bundle.id));
        Assert.Equal("Traveller’s Pack", NameOf(Banner));
    }

    [Theory]
    [InlineData("/offers/active", 500)]
    [InlineData("/offers/viewed", 500)]
    [InlineData("/offers/viewed", 503)]
    public void Offers_that_fail_leave_the_shelves_usable(string route, int status)
    {
        // Either route failing leaves the shop without a banner. The free card is then claimed to
        // show that the rest of the shop still works.
        using var services = WithOffers();
        var game = services.AddPlayer();
        game.ExpectsErrors = true;
        game.Proxy.Answer(route, status);
        game.RunToMenu();
        game.EnterShop();
        Assert.Null(Banner);

        game.Open(Shelves.CardsContainer.Object, 0);
        game.Click("buttonFreeUnit");

        game.RunUntil(() => game.Shows("Claimed"));
    }

    [Fact]
    public void An_offer_without_content_is_skipped_with_a_warning()
    {
        // The bundle has a price but lists no items. An empty popup list could also come from an
        // offer that is not running, so the warning that names the bundle is what proves that it
        // was skipped for its content.
        using var services = WithOffers(settings: """
            {"shop": {"weekLongEvent": null, "bundles": [{"id": 50, "type": "OFFER", "hardCurrencyCost": 1}],
                      "offers": [{"id": 1, "displayType": "POPUP", "shopBundleId": 50, "schedule": {"start": "2025-01-01", "days": 999}}]}}
            """);
        var game = services.AddPlayerInMenu();

        Assert.Empty(game.DismissOffers());
        Assert.Contains(game.Log, static entry => entry.Level == LogLevel.Warning && entry.Message.Contains("bundle 50"));
    }
}
