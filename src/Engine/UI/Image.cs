using System.Numerics;

namespace Fennow.Engine.UI;

/// <summary>
/// Shows a sprite of the sprite table. A frame keeps its borders and its shadow lies outside the rectangle, as the
/// table says for each sprite.
/// </summary>
public sealed class Image : Graphic
{
    private string sprite = "";
    private bool keepsAspect;
    private FillDirection fill;
    private float fillAmount = 1;

    /// <summary>Its name in the sprite table; a plain white face when empty.</summary>
    public string Sprite
    {
        get => sprite;
        set => Change(ref sprite, value);
    }

    /// <summary>Draws it as large as the rectangle allows without stretching it, in the middle.</summary>
    public bool KeepsAspect
    {
        get => keepsAspect;
        set => Change(ref keepsAspect, value);
    }

    /// <summary>From which side <see cref="FillAmount"/> grows.</summary>
    public FillDirection Fill
    {
        get => fill;
        set => Change(ref fill, value);
    }

    /// <summary>The share that is drawn, from 0 to 1; without a direction all of it is.</summary>
    public float FillAmount
    {
        get => fillAmount;
        set => Change(ref fillAmount, Math.Clamp(value, 0, 1));
    }
}

public enum FillDirection
{
    None,
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,

    /// <summary>Around the middle, from the top.</summary>
    Clockwise,
    CounterClockwise,
}
