using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Match.Status;
using Fennow.Game.UI.Framework.Texts;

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
        if (at.ViewportPoint.X is > 0 and < 1 && Transform.Parent is RectTransform window)
        {
            styled.KeepInWindow(window, at.ViewportPoint.X);
        }
    }
}
