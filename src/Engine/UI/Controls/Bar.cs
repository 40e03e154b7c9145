using System.Numerics;
using Fennow.Engine.UI.Sprites;

namespace Fennow.Engine.UI;

/// <summary>Shows a fraction by how far its fill reaches: life, experience, a download.</summary>
public class Bar : InterfaceComponent
{
    private float value;

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get => value;
        set
        {
            this.value = Math.Clamp(value, 0, 1);
            ShowValue();
        }
    }

    /// <summary>Stretched over the fraction; an empty one is not drawn.</summary>
    public Graphic? Fill { get; set; }

    /// <summary>What an image as its fill shows, when set: the bar's colour.</summary>
    [SpriteName]
    public string? FillSprite
    {
        get;
        set
        {
            field = value;
            ShowValue();
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ShowValue();
    }

    private void ShowValue()
    {
        if (Fill is Image image && FillSprite is not null)
        {
            image.Sprite = FillSprite;
        }

        if (Fill is not null)
        {
            Fill.IsEnabled = value > 0;
            Fill.Area.AnchorMax = new Vector2(value, Fill.Area.AnchorMax.Y);
        }
    }
}
