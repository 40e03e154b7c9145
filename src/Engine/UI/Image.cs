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
    private bool covers;
    private Sprite? resolvedSprite;
    private SpriteTable? table;
    private bool isPushed;
    private string? standIn;
    private FillDirection fill;
    private float fillAmount = 1;

    /// <summary>Its name in the sprite table; a plain white face when empty.</summary>
    [SpriteName]
    public string Sprite
    {
        get => sprite;
        set
        {
            resolvedSprite = null;
            ChangeLayout(ref sprite, value);
        }
    }

    /// <summary>What to draw: the sprite, or what its control shows in its place while pressed or chosen.</summary>
    public Sprite? ResolvedSprite
    {
        get
        {
            if (resolvedSprite is null || table != Platform.Sprites)
            {
                table = Platform.Sprites;
                var name = standIn ?? sprite;
                resolvedSprite = isPushed && table.TryFind(name + ControlLook.PushedFrame, out var pushed) ? pushed
                    : table.TryFind(name, out var resting) ? resting
                    : null;
            }

            return resolvedSprite;
        }
    }

    /// <summary>Draws it as large as the rectangle allows without stretching it, in the middle.</summary>
    public bool KeepsAspect
    {
        get => keepsAspect;
        set => Change(ref keepsAspect, value);
    }

    /// <summary>Fills the rectangle without stretching the sprite: what has no room is cut off, the same on both sides.</summary>
    public bool Covers
    {
        get => covers;
        set => Change(ref covers, value);
    }

    /// <summary>From which side <see cref="FillAmount"/> grows.</summary>
    public FillDirection Fill
    {
        get => fill;
        set => Change(ref fill, value);
    }

    /// <summary>The fraction that is drawn, from 0 to 1; without a direction all of it is.</summary>
    public float FillAmount
    {
        get => fillAmount;
        set => Change(ref fillAmount, Math.Clamp(value, 0, 1));
    }

    /// <summary>A sprite has its own size; a frame is at least as large as its borders.</summary>
    public override LayoutSize Measure(Axis axis)
    {
        if (ResolvedSprite is not { } shown)
        {
            return LayoutSize.None;
        }

        return LayoutSize.Fixed(shown.IsSliced ? 2 * (shown.Cut - shown.Margin) : shown.Size[(int)axis]);
    }

    /// <summary>Whether its frame has a sprite of the face pushed down.</summary>
    internal bool CanPush => Platform.Sprites.TryFind((standIn ?? sprite) + ControlLook.PushedFrame, out _);

    /// <param name="chosen">Another sprite to show while the control is chosen.</param>
    internal void FollowControl(bool isDown, string? chosen)
    {
        resolvedSprite = null;
        Change(ref isPushed, isDown);
        Change(ref standIn, chosen);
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
