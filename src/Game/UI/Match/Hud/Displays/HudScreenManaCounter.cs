using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;

namespace Fennow.Game.UI.Match.Hud.Displays;

/// <summary>The player's mana as a number and a row of segments. Those that the chosen card would use up blink.</summary>
public sealed class HudScreenManaCounter : Component
{
    private readonly List<ManaSegment> segments = [];

    public required Text CounterTxt { get; set; }

    public required SceneObject SegmentRow { get; set; }

    public required Template SegmentTemplate { get; set; }

    /// <param name="manaCost">Of the chosen card; 0 without one.</param>
    public void SetManaAmount(int currentMana, int totalMana, int manaCost)
    {
        CounterTxt.Value = $"{currentMana}";
        while (segments.Count < totalMana)
        {
            segments.Add(SegmentTemplate.Instantiate<ManaSegment>(Platform, SegmentRow));
        }

        foreach (var (index, segment) in segments.Index())
        {
            segment.Lit.SetActive(index < currentMana);
            segment.Glow.SetActive(index < currentMana && index >= currentMana - manaCost);
        }
    }
}

/// <summary>One point of mana in the bar.</summary>
public sealed class ManaSegment : Component
{
    public required SceneObject Lit { get; set; }

    public required SceneObject Glow { get; set; }
}
