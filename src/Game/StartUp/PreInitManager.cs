using Fennow.Engine;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.StartUp;

/// <summary>Holds the popups through which the start-up talks to the player before there is a screen manager.</summary>
public static class PreInitManager
{
    private static readonly PerGame<PreInitPopupManager> popup = new(() => new PreInitPopupManager(GameEngine.Platform));

    public static PreInitPopupManager Popup => popup.Value;
}
