using Fennow.Engine.UI.Sprites;

namespace Fennow.Engine.UI;

/// <summary>
/// Shows a sprite of the sprite table. A frame keeps its borders and its shadow lies outside the rectangle, as the
/// table says for each sprite.
/// </summary>
public sealed class Image : Graphic
{
    private string sprite = "";
    private bool keepsAspect;
    private Sprite? picture;
    private SpriteTable? table;
    private bool isPushed;
    private FillDirection fill;
    private float fillAmount = 1;

    /// <summary>Its name in the sprite table; a plain white face when empty.</summary>
    public string Sprite
    {
        get => sprite;
        set
        {
            picture = null;
            ChangeLayout(ref sprite, value);
        }
    }

    /// <summary>What to draw: of a frame whose control is pressed, the one with its face pushed down.</summary>
    public Sprite? Picture
    {
        get
        {
            if (picture is null || table != Platform.Sprites)
            {
                table = Platform.Sprites;
                picture = isPushed && table.TryFind(sprite + ControlLook.PushedFrame, out var pushed) ? pushed
                    : table.TryFind(sprite, out var resting) ? resting
                    : null;
            }

            return picture;
        }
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

    /// <summary>A picture has its own size; a frame is at least as large as its borders.</summary>
    public override LayoutSize Measure(Axis axis)
    {
        if (Picture is not { } shown)
        {
            return LayoutSize.None;
        }

        return LayoutSize.Fixed(shown.IsSliced ? 2 * (shown.Cut - shown.Margin) : shown.Size[(int)axis]);
    }

    internal bool CanPush => Platform.Sprites.TryFind(sprite + ControlLook.PushedFrame, out _);

    internal void Push(bool isDown)
    {
        picture = null;
        Change(ref isPushed, isDown);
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
