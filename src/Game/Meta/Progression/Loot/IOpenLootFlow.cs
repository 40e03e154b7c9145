using Fennow.Engine.Tasks;

namespace Fennow.Game.Meta.Progression.Loot;

/// <summary>The showing of one answer's loot. It is executed once.</summary>
public interface IOpenLootFlow
{
    /// <summary>The player has confirmed one of its chests.</summary>
    event Action? QuitClicked;

    /// <summary>Raised once: its last chest is on the screen, or there was none to show.</summary>
    event Action? ScreenShown;

    /// <param name="waitForScreenDestroy">Whether the task lasts until the last chest has gone, or ends with <see cref="ScreenShown"/>.</param>
    FrameTask Execute(bool waitForScreenDestroy);
}
