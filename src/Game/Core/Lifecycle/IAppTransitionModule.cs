using Fennow.Engine.Tasks;

namespace Fennow.Game.Core.Lifecycle;

/// <summary>Moves the player between the menus and a match. A move that does not fit where they are is logged and refused.</summary>
public interface IAppTransitionModule
{
    bool IsInGame { get; }

    /// <summary>Begins a match, unless the host is silent or the connection too bad; when it is weak, the player is asked.</summary>
    /// <param name="isReconnect">Goes on in the room where the player is already, without a search.</param>
    void GoToGame(bool isReconnect = false);

    /// <summary>Nothing when refused.</summary>
    FrameTask? GoToMenu();

    /// <summary>Begins the tutorial's match from anywhere, whatever the connection.</summary>
    void GoToTutorialGame();
}
