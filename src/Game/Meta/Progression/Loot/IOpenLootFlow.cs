using Fennow.Engine.Tasks;

namespace Fennow.Game.Meta.Progression.Loot;

/// <summary>The showing of one answer's loot. It is executed once.</summary>
public interface IOpenLootFlow
{
    /// <summary>The player has confirmed one of its chests.</summary>
    event Action? QuitClicked;

    /// <summary>Raised once: its first chest waits for the player's taps, or there was none to show. Whoever covers the screens uncovers them now.</summary>
    event Action? ScreenShown;

    /// <param name="waitForScreenDestroy">Whether the task lasts until the last chest has gone, or only until that is on the screen.</param>
    FrameTask Execute(bool waitForScreenDestroy);
}
