using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Chests;

namespace Fennow.ContentBuilder.Painting.Shop;

/// <summary>The shop's gold packs, each plainly more than the one before.</summary>
internal static class GoldPackPainter
{
    public static IEnumerable<SpriteRecipe> Recipes =>
    [
        Pack("handful", static canvas => TreasurePainter.PaintStacks(canvas, (236, 280, 6), (146, 318, 3), (326, 322, 2), (230, 352, 1))),
        Pack("pouch", static canvas =>
        {
            PaintPouch(canvas);
            TreasurePainter.PaintStacks(canvas, (96, 334, 3), (386, 336, 4), (310, 354, 1));
        }),
        Pack("heap", TreasurePainter.PaintGold),
        Pack("hoard", static canvas =>
        {
            canvas.Moved(-26, 0, 0.78f, () => PaintPouch(canvas));
            canvas.Moved(132, 0, 0.78f, () => PaintPouch(canvas));
            TreasurePainter.PaintStacks(canvas, (72, 290, 5), (408, 290, 6));
            canvas.Moved(24, 44, 0.9f, () => TreasurePainter.PaintGold(canvas));
        }),
    ];

    private static SpriteRecipe Pack(string name, Action<Canvas> paint) => new($"gold/{name}", 480, 400, (canvas, _) => paint(canvas)) { Scale = 1.1f };

    private static void PaintPouch(Canvas canvas)
    {
        var leather = Shape.Parse(
            "M190 140 C110 190 84 260 104 316 C124 366 356 366 376 316 C396 260 370 190 290 140 L330 70 C290 48 190 48 150 70 z");
        canvas.Silhouette(leather, Palette.Ink, 12);
        canvas.Fill(leather, Fill.Around(200, 210, 220, (0, "#D8925A"), (0.55f, "#A85E34"), (1, "#63321E")));
        canvas.Fill(Shape.Ellipse(240, 72, 80, 14), "#3A1C14");
        canvas.Moved(72, 30, 0.7f, () => TreasurePainter.PaintStacks(canvas, (206, 44, 1), (274, 46, 1), (240, 26, 1)));
        canvas.Line(Shape.Parse("M206 160 C176 190 160 220 154 252 M276 160 C302 184 316 206 324 232"), Palette.Ink, 5, opacity: 0.35f);

        var cord = Shape.Rounded(new Box(180, 126, 120, 26), 13);
        canvas.Silhouette(cord, Palette.Ink, 9);
        canvas.Fill(cord, Fill.Down(126, 152, "#FFF0B0", "#D9861F"));

        var star = Shape.Star(240, 262, 5, 56, 26);
        canvas.Silhouette(star, "#63321E", 9);
        canvas.Fill(star, Fill.Down(206, 318, "#FFF6C8", "#FFC94D", "#D9861F"));
    }
}
