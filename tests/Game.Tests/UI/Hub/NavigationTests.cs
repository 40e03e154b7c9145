/*
 * Checks that the navigation bar and the main screen agree, whether the player taps a tab or other
 * code opens a screen, and that the badges show what is waiting. Choose taps a tab, settles and
 * makes sure that something is revealed; Chosen then reads the bar back and checks the tongue on
 * the way. The tests share one field for the game, and that game has to be in the menu before
 * Navigation can be read.
 */
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.DeckBuilding;
using Fennow.Game.Meta.Shop;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tests.Meta.PlayerModules;
using static Fennow.Game.Tests.UI.Hub.HubDriver;
using static Fennow.Game.UI.Framework.Screens.EScreen;
using static Fennow.Game.UI.Hub.Navigation.NavigationAuxiliaryController;

namespace Fennow.Game.Tests.UI.Hub;

public sealed class NavigationTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance of the class for each test, so each gets a fresh
    /// game and Dispose ends it.
    /// </summary>
    private readonly RunningGame game = RunningGame.InMenu();

    /// <summary>The one tab that is on, which the tongue has to be under as well.</summary>
    private static EMenu Chosen
    {
        get
        {
            // Fails if no tab or more than one is on. The position of a tab in the list is its
            // EMenu value, which Choose relies on as well.
            var tab = Assert.Single(Navigation.Toggles, toggle => toggle.ToggledOn);
            Assert.Equal(tab.Area.Bounds.Center.X, Navigation.Tongue.Bounds.Center.X, 0.5);
            return (EMenu)Navigation.Toggles.IndexOf(tab);
        }
    }

    [Fact]
    public void A_tab_leads_to_its_screen()
    {
        var bar = Navigation;
        // Completed beforehand, so that the tabs are tried with these two tutorials already behind
        // the player.
        GameEngine.Module<ITutorialModule>().CompleteContextualStep(EContextualTutorial.Quest);
        GameEngine.Module<ITutorialModule>().CompleteContextualStep(EContextualTutorial.Clan);

        Choose(EMenu.Clan);
        Assert.Equal((EMenu.Clan, ClanSuggestionScreen), (Chosen, Screens.MainView));

        Choose(EMenu.Quests);
        Assert.Equal((EMenu.Quests, QuestsScreen), (Chosen, Screens.MainView));

        Choose(EMenu.Deck);
        Assert.Equal((EMenu.Deck, DeckBuildingHeroScreen), (Chosen, Screens.MainView));
        Assert.True(Screens.IsViewLoaded(DeckBuildingSpellsScreen));

        // A new size moves the tabs, and Chosen fails if the tongue does not move along.
        GameEngine.Platform.Screen.Resize(1920, 1080);
        game.Settle();
        Assert.Equal(EMenu.Deck, Chosen);

        // Leaves the deck from another of its pages, as none of them may stay loaded behind the
        // hub.
        game.Click("Spells");
        Choose(EMenu.Battle);
        Assert.Equal((EMenu.Battle, MainHubScreen), (Chosen, Screens.MainView));
        Assert.False(Screens.IsViewLoaded(DeckBuildingHirelingScreen) || Screens.IsViewLoaded(DeckBuildingSpellsScreen));
        Assert.Same(bar, Navigation);
        Assert.True(game.Shows("Sunny Meadow"));
    }

    [Fact]
    public void Of_the_tabs_that_are_tapped_while_a_screen_comes_the_last_one_counts()
    {
        GameEngine.Module<ITutorialModule>().CompleteContextualStep(EContextualTutorial.Quest);
        game.Settle();
        // Between the taps the game gets 0.05 seconds and what Tap itself waits for, but no
        // Settle. The last one, the shop, has to win.
        foreach (var menu in (EMenu[])[EMenu.Deck, EMenu.Quests, EMenu.Shop])
        {
            game.Tap(Navigation.Toggles[(int)menu]);
            game.Run(seconds: 0.05);
        }

        game.Settle();

        Assert.Equal((EMenu.Shop, ShopScreen), (Chosen, Screens.MainView));
        Assert.False(Screens.IsViewLoaded(QuestsScreen));
    }

    [Fact]
    public void Who_goes_into_the_next_battle_is_not_called_back_to_the_upgrades()
    {
        game.Settle();

        GameEngine.Module<IAppTransitionModule>().GoToGame();
        GameEngine.CoroutineRunner(DeckEntrance.OpenUpgrades(arrival: null));

        // Waits for either screen, so that a wrong one ends the wait and fails the check below.
        game.RunUntil(() => Screens.MainView is HudScreen or DeckBuildingHeroScreen);
        Assert.Equal(HudScreen, Screens.MainView);
    }

    [Fact]
    public void The_bar_follows_a_screen_that_something_else_has_opened()
    {
        game.Settle();

        // Goes past the tabs on purpose: the bar has to learn of the screen by itself.
        Screens.ShowView(ShopScreen, EViewLayer.Main);
        game.Settle();

        Assert.Equal(EMenu.Shop, Chosen);
    }

    [Fact]
    public void Badges_count_upgrades_and_unseen_deals()
    {
        var shop = GameEngine.Module<IShopModule>();
        game.Give(player => player.AddCard(SunBolt.Number(), 50));
        Inventory.ForceUpdate();
        // Switched off first, so that setting it is a change even if it was already on.
        shop.IsNewlyUpdated = false;
        shop.IsNewlyUpdated = true;
        Assert.Equal($"Clan|Quests|Battle|Deck|1|Shop|{shop.DailyDeals.Count}", Navigation.Words());

        // Without soft currency the upgrade cannot be paid, so its badge goes although the cards
        // are still there.
        Inventory.SoftCurrency = 0;
        shop.IsNewlyUpdated = false;
        Assert.Equal("Clan|Quests|Battle|Deck|Shop", Navigation.Words());
    }

    public void Dispose() => game.Dispose();

    private void Choose(EMenu menu)
    {
        game.Tap(Navigation.Toggles[(int)menu]);
        game.Settle();
        // A screen can be the main view and still not be revealed, which a check of MainView alone
        // would miss.
        Assert.True(Screens.IsViewRevealed(Screens.MainView!.Value), $"{menu} shows nothing.");
    }
}
