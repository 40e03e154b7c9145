using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Match.Status;

namespace Fennow.Game.Presentation.FloatingTexts;

/// <summary>One rising text. Its template has a text element for each style, named like the style, and one for all others.</summary>
public sealed class FloatingTextItem : Component, ILateUpdated
{
    private FloatingTextAnchor? anchor;
    private double endsAt;

    public required Text DefaultText { get; set; }

    /// <summary>In seconds, for a number or a word. A sentence takes as long as it takes to read.</summary>
    public float Duration { get; set; } = 1;

    public float SecondsPerLetter { get; set; } = 0.1f;

    /// <summary>The seconds after which the next text over the same thing may begin.</summary>
    public float NextAllowedTreshold { get; set; } = 0.25f;

    public void LateUpdate()
    {
        if (Platform.Clock.RealTime >= endsAt)
        {
            Object.Destroy();
        }
        else if (anchor is not null && Transform is RectTransform area)
        {
            area.AnchorMin = area.AnchorMax = anchor.ViewportPoint;
        }
    }

    internal void Play(FloatingTextAnchor at, string text, FloatingTextType type)
    {
        var styled = Object.Find(type.ToString())?.Get<Text>() ?? DefaultText;
        styled.Value = text;
        var seconds = Math.Max(Duration, styled.Placed.Glyphs.Length * SecondsPerLetter);
        (anchor, endsAt) = (at, Platform.Clock.RealTime + seconds);

        // It rises more slowly, so the next one has to wait longer, or would cover it.
        Object.GetInChildren<Animator>()!.Speed = Duration / seconds;
        NextAllowedTreshold *= seconds / Duration;
        styled.Object.SetActive(true);
        LateUpdate();
        KeepInWindow(styled, at.ViewportPoint.X);
    }

    /// <summary>Over the outer columns of the board a word would reach beyond the window.</summary>
    private void KeepInWindow(Text text, float viewportX)
    {
        if (viewportX is > 0 and < 1 && Transform.Parent is RectTransform window)
        {
            var (place, half) = (viewportX * window.Size.X, text.Measure(Axis.Horizontal).Preferred / 2);
            text.Area.AnchoredPosition = text.Area.AnchoredPosition with { X = Math.Clamp(place, half, window.Size.X - half) - place };
        }
    }
}
