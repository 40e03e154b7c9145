/*
 * Turns two chest flags and a countdown into one of five pictures. Setup refreshes the timer,
 * picks the one state object to show and switches the other four off, then sets the support
 * beneath it. UpdateTimer can run alone between setups and leaves the picture untouched. A press
 * goes out through ButtonCallback and does nothing while that is unset.
 */
using Fennow.Engine.Objects;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.UI.Hub.Main.Chests;

/// <summary>The two free chests of the day: how many wait, and when the next one comes.</summary>
public sealed class MainHubFreeChestButton : Component
{
    public Action? ButtonCallback { get; set; }

    public required CountdownText TimerTxt { get; set; }

    public required SceneObject EmptySupport { get; set; }

    public required SceneObject ReadySupport { get; set; }

    /// <summary>Of this and the next four, one is shown.</summary>
    public required SceneObject OneLocked { get; set; }

    public required SceneObject OneUnlocked { get; set; }

    public required SceneObject TwoLocked { get; set; }

    public required SceneObject TwoUnlocked { get; set; }

    public required SceneObject TwoUnlockedLocked { get; set; }

    public void Setup(bool onlyOneChest, bool isChestOneUnlocked, bool isChestTwoUnlocked, float timer, bool isTimerVisible)
    {
        UpdateTimer(timer, isTimerVisible);
        // Arms are tried from the top, so the last one is reached only when onlyOneChest is false
        // and exactly one chest is unlocked: (false, true, false) gives TwoUnlockedLocked.
        var shown = (onlyOneChest, isChestOneUnlocked, isChestTwoUnlocked) switch
        {
            (_, false, false) => TwoLocked,
            (true, true, _) => OneUnlocked,
            (true, false, true) => OneLocked,
            (false, true, true) => TwoUnlocked,
            _ => TwoUnlockedLocked,
        };
        foreach (var state in (ReadOnlySpan<SceneObject>)[OneLocked, OneUnlocked, TwoLocked, TwoUnlocked, TwoUnlockedLocked])
        {
            state.SetActive(state == shown);
        }

        // Ready as soon as either chest is unlocked.
        ReadySupport.SetActive(shown != TwoLocked);
        EmptySupport.SetActive(shown == TwoLocked);
    }

    /// <summary>May be called every frame.</summary>
    public void UpdateTimer(float timer, bool isTimerVisible)
    {
        TimerTxt.Show(timer);
        TimerTxt.Object.SetActive(isTimerVisible);
    }

    public void OnChestButtonClick() => ButtonCallback?.Invoke();
}
