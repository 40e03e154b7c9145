using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.UI.Match.Hud.Displays;

/// <summary>The seconds that are left of a turn, in a ring of the colour of whose turn it is.</summary>
public sealed class HudTimer : Component
{
    private int shownSeconds = -1;

    public required Image TimerFill { get; set; }

    public required Text TimerText { get; set; }

    public required Text WarningTimerText { get; set; }

    /// <summary>Holds the warning's text, and beats.</summary>
    public required SceneObject WarningHighlight { get; set; }

    public required SceneObject InfiniteTime { get; set; }

    /// <summary>In seconds.</summary>
    public int WarningThreshold { get; set; }

    public Color PlayerColor { get; set; }

    public Color OpponentColor { get; set; }

    public bool IsWarning { get; private set; }

    public bool IsInfiniteTime => InfiniteTime.IsActiveSelf;

    public void ShowTurn(bool isPlayers) => TimerFill.Color = isPlayers ? PlayerColor : OpponentColor;

    /// <param name="remainingMilliseconds">In which the player may still choose.</param>
    public void UpdateTimer(int remainingMilliseconds, int fullClockLength)
    {
        var seconds = Math.Max(0, remainingMilliseconds / 1000);
        var isCounting = !IsInfiniteTime && remainingMilliseconds > 0;
        IsWarning = !IsInfiniteTime && seconds <= WarningThreshold;
        TimerFill.FillAmount = IsInfiniteTime ? 1 : (float)remainingMilliseconds / Math.Max(fullClockLength, 1);
        TimerText.Object.SetActive(isCounting && !IsWarning);
        WarningHighlight.SetActive(isCounting && IsWarning);
        if (seconds != shownSeconds)
        {
            shownSeconds = seconds;
            TimerText.Value = WarningTimerText.Value = $"{seconds}";
        }
    }

    public void ToggleInfiniteTimeVisual(bool active) => InfiniteTime.SetActive(active);
}
