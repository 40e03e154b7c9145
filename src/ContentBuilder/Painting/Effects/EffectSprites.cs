using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Effects;

/// <summary>What visual effects are made of. Each is painted around its middle, 50 to every side, and points upwards.</summary>
public static class EffectSprites
{
    /// <summary>Widths in pixels. An atlas has no smaller copies, so a sprite should not be much finer than it is shown.</summary>
    internal const int Small = 56, Medium = 128, Large = 320;

    public static IEnumerable<SpriteRecipe> All => [.. ElementPainter.Sprites, .. SignPainter.Sprites, .. MissilePainter.Sprites, .. LightPainter.Sprites];

    /// <param name="aspect">Its height for each unit of its width.</param>
    internal static SpriteRecipe Sprite(string name, int pixels, Action<Canvas> paint, float aspect = 1) =>
        new($"effects/{name}", pixels, pixels * aspect, (canvas, box) => canvas.Moved(box.CentreX, box.CentreY, pixels / 100f, () => paint(canvas))) { Scale = 1 };

    /// <summary>Paints so many times round the middle, and tells which time it is.</summary>
    internal static void Round(this Canvas canvas, int count, Action<int> paint)
    {
        foreach (var i in Enumerable.Range(0, count))
        {
            canvas.Turned(360f * i / count, () => paint(i));
        }
    }
}
