using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Frames;

namespace Fennow.ContentBuilder.Painting.Shop;

/// <summary>The grounds of the offers: light at the left, where the goods stand, and dark enough for texts at the right.</summary>
internal static class OfferPainter
{
    public static IEnumerable<SpriteRecipe> Recipes =>
    [
        Banner("meadow", "#F4F0A0", "#3E9A6A", "#16384E"),
        Banner("dawn", "#FFF0C0", "#4F8FDA", "#22307A"),
        Banner("dusk", "#FFBE78", "#C0487E", "#46207A"),
        Banner("royal", "#FFE28A", "#C8482E", "#521234"),
    ];

    private static SpriteRecipe Banner(string name, HexColor light, HexColor middle, HexColor dark) => new($"offers/{name}", 1024, 400, (canvas, box) =>
    {
        const float X = 230;
        const float Y = 220;
        Rim.Paint(canvas, box, radius: 30, Palette.Brass, band: 7, drop: 9, blur: 15);
        canvas.Inside(Shape.Rounded(box.Inset(14), 18), () =>
        {
            canvas.Fill(Shape.Rectangle(box), Fill.Around(X, Y, 620, (0, light), (0.42f, middle), (1, dark)));
            canvas.Fill(Shape.Rays(X, Y, 14, box.Width), Fill.Around(X, Y, 520, (0, Palette.White.At(0.3f)), (1, Palette.White.At(0))));
        });
    })
    {
        Margin = 22,
        Scale = 1,
    };
}
