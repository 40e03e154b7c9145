using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Chests;

/// <summary>The sprites of one kind of chest. The three of an opening are seen from the front and fit onto each other.</summary>
internal static class ChestSprites
{
    private const float OpeningWidth = 520;
    private const float OpeningScale = 1.25f;

    public static IEnumerable<SpriteRecipe> ForMenus(string name, ChestMaterials materials) =>
    [
        new($"chests/{name}", 240, 240, (canvas, box) =>
            canvas.Moved(box.CentreX, 188, 0.415f, new ChestPainter(canvas, materials, turn: 0.42f).PaintClosed)),
        new($"chests/{name}-aura", 64, 64, (canvas, box) =>
            canvas.Fill(Shape.Rectangle(box), Fill.Spread(box, 0.5f, 0.5f, 0.5f, (0, materials.Aura), (0.4f, materials.Aura.At(0.45f)), (1, materials.Aura.At(0))))),
    ];

    /// <summary>The closed chest and the box stand 100 above their sprites' foot; the lid's sprite begins 220 above the ground.</summary>
    public static IEnumerable<SpriteRecipe> ForOpening(string name, ChestMaterials materials)
    {
        SpriteRecipe Part(string part, float height, float ground, Action<ChestPainter> paint) =>
            new($"chests/{name}-{part}", OpeningWidth, height, (canvas, box) =>
                canvas.Moved(box.CentreX, box.Bottom + ground, 1, () => paint(new ChestPainter(canvas, materials, turn: 0))))
            {
                Scale = OpeningScale,
            };

        return
        [
            Part("closed", 510, -100, static chest => chest.PaintClosed()),
            Part("box", 360, -100, static chest => chest.PaintOpenBox()),
            Part("lid", 330, 220, static chest => chest.PaintOpenLid()),
        ];
    }
}
