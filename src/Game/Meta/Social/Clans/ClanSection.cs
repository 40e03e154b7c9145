using System.Collections.Immutable;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Social.Clans;

/// <summary>
/// The screens behind the clan's tabs. They stay loaded while the section is open, and the one that is seen is always the
/// main screen: that one cannot be closed, every other one can.
/// </summary>
internal static class ClanSection
{
    public static readonly ImmutableArray<EScreen> All =
        [EScreen.ClanLockedScreen, EScreen.ClanSuggestionScreen, EScreen.ClanMessageBoardScreen, EScreen.ClanChatScreen, EScreen.ClanFriendsScreen];

    /// <summary>What the first tab shows now.</summary>
    public static EScreen ClanView => GameEngine.Module<IGuildModule>().GuildStatus switch
    {
        EGuildStatus.Member => EScreen.ClanMessageBoardScreen,
        EGuildStatus.Unlocked => EScreen.ClanSuggestionScreen,
        _ => EScreen.ClanLockedScreen,
    };

    private static IUIModule Screens => GameEngine.Module<IUIModule>();

    public static void PreloadOtherTabs()
    {
        Screens.PreloadView(EScreen.ClanChatScreen, EViewLayer.Main);
        Screens.PreloadView(EScreen.ClanFriendsScreen, EViewLayer.Main);
    }

    public static void SwitchTo(EScreen screen) => Screens.ShowView(
        screen, EViewLayer.Main, parameters: new ShowViewParameters(ForceTransition: true, KeepReplacedViewLoaded: true, SkipOutro: true));

    /// <summary>After joining or leaving: puts the <see cref="ClanView"/> in the place of the one that is outdated, seen or not.</summary>
    /// <param name="leadsThere">Whether the player asks to see it, from whichever tab.</param>
    public static void Replace(EScreen outdated, bool leadsThere = false)
    {
        var current = ClanView;
        if (current == outdated)
        {
            return;
        }

        if (Screens.MainView == outdated)
        {
            Screens.ShowView(current, EViewLayer.Main, parameters: new ShowViewParameters(ForceTransition: true));
            return;
        }

        Close(outdated);
        if (leadsThere || Screens.MainView == EScreen.ClanChatScreen)
        {
            SwitchTo(current);
        }
        else
        {
            Screens.PreloadView(current, EViewLayer.Main);
        }
    }

    /// <summary>For when another part of the menus has taken the main screen's place.</summary>
    public static void CloseAll()
    {
        // Not the replaced one, which is unloaded by now but counts as in transition: closing it would stop what comes in its place.
        foreach (var screen in All.Where(Screens.IsViewLoaded))
        {
            Close(screen);
        }
    }

    private static void Close(EScreen screen) => Screens.CloseView(screen, new CloseViewParameters(ForceTransition: true, SkipOutro: true));
}
