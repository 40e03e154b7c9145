using System.Numerics;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Match.Flow.Clock;

namespace Fennow.Game.UI.Match.Hud.Displays;

/// <summary>Whether it is day or night, and in a row of dots how far that has come.</summary>
public sealed class HudDayClock : Component
{
    private const float CurrentDotScale = 1.4f;

    /// <summary>Turns the sign like a coin, and says in words what has begun.</summary>
    public required Animator DayNightChangeAnim { get; set; }

    public required Text ChangeTxt { get; set; }

    public required Image Sign { get; set; }

    /// <summary>At the start of the row; <see cref="NextMedal"/> at its end.</summary>
    public required Image Medal { get; set; }

    public required Image NextMedal { get; set; }

    public List<Image> Dots { get; } = [];

    public void Show(IClockState clock)
    {
        var (now, next) = clock.IsNight ? ("night", "day") : ("day", "night");
        (Sign.Sprite, Medal.Sprite, NextMedal.Sprite) = ($"sign-{now}", $"medal-{now}", $"medal-{next}");
        foreach (var (index, dot) in Dots.Index())
        {
            dot.Sprite = index <= clock.NormalizedCycle ? $"dot-{now}" : "dot-off";
            dot.Transform.LocalScale = new Vector3(index == clock.NormalizedCycle ? CurrentDotScale : 1);
        }
    }

    public void AnnounceChange(IClockState clock)
    {
        ChangeTxt.Term = clock.IsNight ? "Screens/HudScreen/txtNightFalls" : "Screens/HudScreen/txtDayBreaks";
        DayNightChangeAnim.SetTrigger("change");
    }
}
