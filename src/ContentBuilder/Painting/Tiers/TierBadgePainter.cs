using Fennow.ContentBuilder.Art;
using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Frames;
using Fennow.ContentBuilder.Painting.Icons;

namespace Fennow.ContentBuilder.Painting.Tiers;

/// <summary>A tier's badge: an enamelled shield over a ribbon with stars. Silver adds wings, gold and what comes after it larger ones and a crown.</summary>
internal static class TierBadgePainter
{
    /// <summary>The badge is drawn around the origin, in a square of this side.</summary>
    private const float Room = 300;

    private const float Contour = 9;

    private const string Shield = "M0 -106 C24 -90 54 -86 86 -88 L86 6 C86 64 46 102 0 124 C-46 102 -86 64 -86 6 L-86 -88 C-54 -86 -24 -90 0 -106 Z";
    private const string Feather = "M0 0 C-17 -18 -19 -58 0 -88 C19 -58 17 -18 0 0 Z";
    private const string Crown = "M-38 -88 L-50 -130 L-22 -114 L0 -138 L22 -114 L50 -130 L38 -88 Z";
    private const string Ribbon = "M-88 62 Q0 84 88 62 L88 104 Q0 126 -88 104 Z";
    private const string RibbonEnds = "M-80 50 L-120 46 L-108 69 L-122 90 L-80 94 Z M80 50 L120 46 L108 69 L122 90 L80 94 Z";

    /// <summary>What the name of a tier stands on: the nobler metals share that of gold.</summary>
    public static IEnumerable<SpriteRecipe> Banners => new[] { TierMetal.Bronze, TierMetal.Silver, TierMetal.Gold }.Select(static metal =>
        new SpriteRecipe($"tiers/banner-{metal}", 120, 150, (canvas, box) => PaintBanner(canvas, box, metal)) { Margin = 12, Cut = 48 });

    public static void Paint(Canvas canvas, Box box, TierLook look, Shape emblem) => canvas.Moved(box.CentreX, box.CentreY + (box.Height / 50), box.Width / Room, () =>
    {
        var metal = ColoursOf(look.Metal);
        PaintWings(canvas, metal, feathers: look.Metal switch { TierMetal.Bronze => 0, TierMetal.Silver => 3, _ => 5 });
        if (look.Metal >= TierMetal.Gold)
        {
            PaintPiece(canvas, Shape.Parse(Crown), Fill.Down(-138, -80, metal[..3]));
        }

        PaintPiece(canvas, Shape.Parse(RibbonEnds), Fill.Down(40, 100, metal[2], metal[3]));
        PaintShield(canvas, metal, look.Field);
        IconPainter.Paint(canvas, new Box(-63, -68, 126, 126), emblem, "#FFFDF2", metal[0], outline: 34);
        PaintRibbon(canvas, metal, look.Stars);
    });

    private static HexColor[] ColoursOf(TierMetal metal) => metal switch
    {
        TierMetal.Bronze => ["#FFD9B8", "#DE9459", "#A55A2E", "#6A3418", "#C47C48"],
        TierMetal.Silver => ["#FFFFFF", "#D5DAEC", "#939BBE", "#565C82", "#B9C0DA"],
        TierMetal.Gold => ["#FFF6C8", "#FFD04E", "#DE9420", "#925410", "#F2B840"],
        TierMetal.Ruby => ["#FFE4E8", "#F78FA0", "#C63E60", "#6E1632", "#E06A84"],
        TierMetal.Jade => ["#E6FFEC", "#84E2AC", "#2F9E6E", "#0F4E38", "#5AC690"],
        _ => ["#FFFFFF", "#C2EAFF", "#6FA0F0", "#34408E", "#A0CCFA"],
    };

    private static void PaintPiece(Canvas canvas, Shape shape, Fill fill)
    {
        canvas.Silhouette(shape, Palette.Ink, Contour);
        canvas.Fill(shape, fill);
    }

    private static void PaintWings(Canvas canvas, HexColor[] metal, int feathers)
    {
        // From the lowest up, so that each lies over the one below.
        for (var index = feathers - 1; index >= 0; index--)
        {
            foreach (var side in new[] { -1, 1 })
            {
                var (angle, height) = (side * (30 + (index * 14)), (feathers > 3 ? -32 : -12) + (index * 17));
                canvas.Moved(side * 68, height, 1.14f - (index * 0.08f), () => canvas.Turned(angle, () =>
                {
                    PaintPiece(canvas, Shape.Parse(Feather), Fill.Down(-88, 0, metal[..4]));
                    canvas.Line(Shape.Line((0, -8), (0, -66)), metal[3].At(0.55f), 2.5f);
                }));
            }
        }
    }

    private static void PaintShield(Canvas canvas, HexColor[] metal, string[] field)
    {
        var shield = Shape.Parse(Shield);
        canvas.Shadow(shield, Palette.Shade.At(0.6f), drop: 5, blur: 7);
        PaintPiece(canvas, shield, Fill.Down(-106, 124, metal));
        canvas.Moved(0, 0, 0.95f, () => canvas.Line(shield, Palette.White.At(0.45f), 2));
        canvas.Moved(0, 1, 0.82f, () =>
        {
            PaintPiece(canvas, shield, Fill.Around(0, -30, 140, (0, field[0]), (1, field[1])));
            canvas.Inside(shield, () =>
            {
                canvas.Fill(Shape.Rays(0, -8, count: 12, radius: 200), Palette.White, opacity: 0.1f);
                canvas.Fill(Shape.Rectangle(new Box(0, -110, 100, 240)), Palette.Shade, opacity: 0.14f);
                canvas.Line(shield, Palette.Shade.At(0.25f), 14);
            });
        });
    }

    private static void PaintRibbon(Canvas canvas, HexColor[] metal, int stars)
    {
        PaintPiece(canvas, Shape.Parse(Ribbon), Fill.Down(62, 116, metal[1], metal[2], metal[3]));
        for (var index = 0; index < stars; index++)
        {
            // They follow the ribbon's bow.
            var x = (index - ((stars - 1) / 2f)) * 40;
            var y = 95 - (x * x / 700);
            var star = Shape.Star(x, y, tips: 5, outerRadius: 17, innerRadius: 8.5f);
            canvas.Silhouette(star, Palette.Ink, 6);
            canvas.Fill(star, Fill.Down(y - 17, y + 17, Palette.White, metal[0]));
        }
    }

    private static void PaintBanner(Canvas canvas, Box box, TierMetal metal)
    {
        var colours = ColoursOf(metal);
        Rim.Paint(canvas, box, radius: 30, colours, band: 7, drop: 5, blur: 8);
        var face = Shape.Rounded(box.Inset(14), 18);
        canvas.Fill(face, Fill.Down(box.Top, box.Bottom, colours[2], colours[3]));
        canvas.Fill(face, Palette.Ink, opacity: 0.25f);
    }
}
