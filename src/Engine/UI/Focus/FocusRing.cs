using System.Numerics;

namespace Fennow.Engine.UI;

/// <summary>Shows where the focus is, over everything else, as long as the player uses the keyboard.</summary>
internal sealed class FocusRing(Platform platform, FocusManager focus) : IArranged
{
    private const float Gap = 14;

    private Image? ring;

    public void OnArranged()
    {
        var target = focus.IsVisible ? focus.Reachable?.Transform as RectTransform : null;
        if (target is null)
        {
            ring?.Object.SetActive(false);
            return;
        }

        ring ??= Create();
        ring.Object.SetActive(true);
        var scale = ring.Area.Parent!.LocalScale.X;
        var gap = new Vector2(Gap * scale);

        // Around a control at the viewport's edge it moves in, and stays whole.
        var around = new Rect(target.Bounds.Min - gap, target.Bounds.Size + (2 * gap)).Intersect(new Rect(Vector2.Zero, platform.Screen.Size));
        ring.Area.AnchoredPosition = around.Min / scale;
        ring.Area.SizeDelta = around.Size / scale;
    }

    private Image Create()
    {
        var canvas = platform.Scenes.Lasting.Create("focus", isInterface: true);
        canvas.Add<Canvas>().Order = int.MaxValue;
        var created = new Objects.SceneObject(platform, "ring", isInterface: true);
        var image = created.Add<Image>();
        (image.Sprite, image.TakesPointer) = ("focus", false);
        created.SetParent(canvas, keepsWorldPlacement: false);
        image.Area.AnchorMin = image.Area.AnchorMax = image.Area.Pivot = Vector2.Zero;
        return image;
    }
}
