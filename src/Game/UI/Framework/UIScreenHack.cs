using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.UI.Framework;

/// <summary>For the ways that lead out of deck building.</summary>
public static class UIScreenHack
{
    /// <summary>The deck's tabs keep each other loaded, and with them their bar.</summary>
    public static void CloseDeckBuilidngScreens()
    {
        var screens = GameEngine.Module<IUIModule>();
        foreach (var type in (ReadOnlySpan<EScreen>)[EScreen.DeckBuildingHirelingScreen, EScreen.DeckBuildingSpellsScreen])
        {
            if (screens.IsViewLoaded(type) && type != screens.MainView)
            {
                screens.CloseView(type, new CloseViewParameters(SkipOutro: true));
            }
        }
    }
}
