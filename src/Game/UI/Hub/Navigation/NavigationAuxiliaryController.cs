/*
 * Turns a tap on a tab into a change of screen, and a revealed screen into a marked tab.
 * OnTabChosen goes straight to GoTo when the UI is at rest; during a transition it leaves the tab
 * in awaited for GoWhenAtRest to pick up. Follow, called on each reveal, is where currentMenu
 * changes, so the marked tab can run ahead of currentMenu until the screen has come.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.DeckBuilding;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Game.Presentation.Music;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using static Fennow.Game.UI.Framework.Screens.EScreen;

namespace Fennow.Game.UI.Hub.Navigation;

/// <summary>
/// Leads from one part of the menus to another, and follows when something else does. It comes with every screen that
/// lists it, and brings the menu's music.
/// </summary>
public sealed class NavigationAuxiliaryController : ScreenController<NavigationAuxiliaryView>
{
    private EMenu currentMenu = EMenu.Battle;
    /// <summary>
    /// Non-null only while a GoWhenAtRest task has yet to read it, so it also tells OnTabChosen not
    /// to start another.
    /// </summary>
    private EMenu? awaited;

    /// <summary>The tabs, from left to right.</summary>
    public enum EMenu
    {
        /// <summary>
        /// The values 0 to 4 index the view's Toggles and are cast back from its click event, so a
        /// new order here needs the same order there.
        /// </summary>
        Clan,
        Quests,
        Battle,
        Deck,
        Shop,
    }

    protected override IEnumerator Initialize_Internal()
    {
        Screen.NavigationButtonClicked += index => OnTabChosen((EMenu)index);
        Subscribe(Follow, UIModule.OnViewReveal);
        Select(currentMenu);
        new NavigationBadges(Screen, UIModule).Show();

        var music = GameEngine.Module<IMusicModule>();
        music.PlayMusic(music.Config.MenuMusic.GetPlayableTracks(), targetIndex: 0, resetVolume: true);
        yield break;
    }

    private static EMenu? MenuOf(EScreen screen) => screen switch
    {
        ClanChatScreen or ClanFriendsScreen or ClanMessageBoardScreen or ClanSuggestionScreen or ClanLockedScreen => EMenu.Clan,
        QuestsScreen => EMenu.Quests,
        MainHubScreen => EMenu.Battle,
        DeckBuildingHeroScreen or DeckBuildingHirelingScreen or DeckBuildingSpellsScreen => EMenu.Deck,
        ShopScreen => EMenu.Shop,
        _ => null,
    };

    private static EScreen FirstScreenOf(EMenu menu) => menu switch
    {
        EMenu.Clan => ClanSection.ClanView,
        EMenu.Quests => QuestsScreen,
        EMenu.Deck => DeckBuildingHeroScreen,
        EMenu.Shop => ShopScreen,
        _ => MainHubScreen,
    };

    /// <summary>A player who looks around is faster than the screens: of the tabs tapped while one comes, the last counts.</summary>
    private void OnTabChosen(EMenu menu)
    {
        Select(menu);
        var isWaiting = awaited is not null;
        // With Deck and then Shop tapped in one transition, the second tap only overwrites the
        // first, and the one task goes to Shop. A tap at rest sets null, which ends a task still
        // waiting.
        awaited = UIModule.IsTransitioning() ? menu : null;
        if (awaited is null)
        {
            GoTo(menu);
        }
        else if (!isWaiting)
        {
            StartTask(GoWhenAtRest());
        }
    }

    private IEnumerator GoWhenAtRest()
    {
        yield return UIModule.UntilAtRest();
        if (awaited is not { } menu)
        {
            yield break;
        }

        awaited = null;
        // By now the tab may already be showing, the bar may be gone or a prompt may be open; then
        // the mark returns to currentMenu.
        if (menu != currentMenu && UIModule.IsViewRevealed(ScreenType) && !UIModule.HasScreenOnLayer(EViewLayer.Prompt, activeScreensOnly: true))
        {
            GoTo(menu);
        }
        else
        {
            Select(currentMenu);
        }
    }

    private void GoTo(EMenu menu)
    {
        var screen = FirstScreenOf(menu);
        UIScreenHack.CloseDeckBuilidngScreens();
        if (menu == EMenu.Shop)
        {
            GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticShopAccessEvent(AnalyticShopAccessEvent.EShopAccessType.ShopButton));
        }
        else if (menu == EMenu.Clan)
        {
            // Added before ShowView, so that a load started by that call finds the listener in
            // place.
            UIModule.OnViewOfTypeLoaded(screen).AddConsumableListener(ClanSection.PreloadOtherTabs);
        }

        UIModule.ShowView(screen, EViewLayer.Main, menu == EMenu.Deck ? new DeckBuildingHeroScreenControllerInfo() : null);
    }

    private void Follow(EScreen revealing)
    {
        if (MenuOf(revealing) is { } menu)
        {
            currentMenu = menu;
            // If Quests is revealed while Shop is awaited, currentMenu becomes Quests but the mark
            // stays on Shop.
            Select(awaited ?? menu);
        }
    }

    private void Select(EMenu menu) => Screen.SetSelected((int)menu);
}
