using Fennow.Game.Core.Modules;

namespace Fennow.Game.StartUp;

/// <summary>Holds the popups through which the start-up talks to the player before there is a screen manager.</summary>
public static class PreInitManager
{
    private static PreInitPopupManager? popup;

    // A test brings a platform of its own.
    public static PreInitPopupManager Popup =>
        popup?.Platform == GameEngine.Platform ? popup : popup = new PreInitPopupManager(GameEngine.Platform);
}
