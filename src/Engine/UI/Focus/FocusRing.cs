using System.Numerics;

namespace Fennow.Engine.UI;

/// <summary>Shows where the focus is, over everything else, as long as the player uses the keyboard.</summary>
internal sealed class FocusRing(Platform platform, FocusManager focus) : IArranged
{
    private const float Gap = 8;

    private static readonly Color JadeLight = Color.FromHex("#4FE0C0");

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
        var bounds = target.Bounds;
        ring.Area.AnchoredPosition = (bounds.Min / scale) - new Vector2(Gap);
        ring.Area.SizeDelta = (bounds.Size / scale) + new Vector2(2 * Gap);
    }

    private Image Create()
    {
        var canvas = platform.Scenes.Lasting.Create("focus", isInterface: true);
        canvas.Add<Canvas>().Order = int.MaxValue;
        var created = new Objects.SceneObject(platform, "ring", isInterface: true);
        var image = created.Add<Image>();
        (image.Sprite, image.Color, image.TakesPointer) = ("outline", JadeLight, false);
        created.SetParent(canvas, keepsWorldPlacement: false);
        image.Area.AnchorMin = image.Area.AnchorMax = image.Area.Pivot = Vector2.Zero;
        return image;
    }
}
