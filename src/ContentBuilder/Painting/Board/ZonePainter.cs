/*
 * Builds the sprite recipes of six zones, each with a sheet of edge pieces and a mark for a single
 * tile. Zone goes through four quarter turns and paints a border, an outer corner and an inner
 * corner at each; ZoneEdge supplies the line, and InCell puts it into its cell of the sheet. Tile
 * marks are drawn around the origin and handed to MarkPainter. The zones share these helpers and
 * differ in inset, colours and the callback that paints them.
 */
using Fennow.ContentBuilder.Drawing;
using Fennow.Game.Presentation.Board;
using Fennow.Protocol.Match;
using Rect = Fennow.Engine.UI.Rect;

namespace Fennow.ContentBuilder.Painting.Board;

/// <summary>
/// The textures of the zones: the pieces of the edge around a zone, and the mark on each of its tiles. Jade may be chosen,
/// gold is chosen, red will be hit, and the ground shows through all three. Each kind has a shape of its own, so that it is known without its colour.
/// </summary>
internal static class ZonePainter
{
    /// <summary>
    /// The origin of a mark is the tile's middle, so the tile reaches from -Half to Half.
    /// </summary>
    private const float Half = MarkPainter.Tile / 2;
    private const float Quarter = ZoneEdge.Size;
    /// <summary>
    /// A cell is a quarter plus its gutters: take the Gutter share off both sides and Quarter
    /// remains.
    /// </summary>
    private const float TextureSize = Quarter / (1 - 2 * OutlineTexture.Gutter) * OutlineTexture.Cells;

    private static readonly HexColor jade = "#4FE0C0", jadeLight = "#B4FFE9", jadeDark = "#07443F";
    private static readonly HexColor red = "#FF3048", redLight = "#FFB0AC", redDark = "#5A1024";
    private static readonly HexColor gold = "#FFC024", goldLight = "#FFF3B8", goldDark = "#5C3500";
    private static readonly HexColor ivory = "#FFF4DC";

    public static IEnumerable<SpriteRecipe> Recipes =>
    [
        Zone(EGridHighlightType.MoveRange, 0.02f, static (canvas, edge) => canvas.Line(edge.Line, jadeDark, 10, 0.55f)),
        Zone(EGridHighlightType.GuardZone, 0.07f, Dashed),
        Zone(EGridHighlightType.PowerRange, 0.02f, static (canvas, edge) => canvas.Line(edge.Line, jadeDark, 10, 0.55f)),
        Zone(EGridHighlightType.PowerHit, 0.03f, static (canvas, edge) => canvas.Line(edge.Line, goldDark, 14, 0.8f)),
        Zone(EGridHighlightType.AttackZone, 0.03f, static (canvas, edge) => canvas.Line(edge.Line, redDark, 14, 0.8f)),
        Zone(EGridHighlightType.UnlimitedRange, 0.06f, Bold),
        TileMark(EGridHighlightType.MoveRange, static canvas => Outlined(canvas, jade, 0.18f, jadeLight, jadeDark)),
        TileMark(EGridHighlightType.GuardZone, Hatched),
        TileMark(EGridHighlightType.UnlimitedRange, static canvas => Emblem(canvas, Shape.Circle(0, 0, 9), ivory, Palette.Ink)),
        TileMark(EGridHighlightType.PowerRange, static canvas =>
        {
            Outlined(canvas, jade, 0.34f, jadeLight, jadeDark);
            Emblem(canvas, Shape.Star(0, 0, 4, 24, 9), jadeLight, jadeDark);
        }),
        TileMark(EGridHighlightType.PowerHit, static canvas =>
        {
            Outlined(canvas, gold, 0.75f, goldLight, goldDark);
            Emblem(canvas, Shape.Star(0, 0, 8, 28, 14), goldLight, goldDark);
        }),
        TileMark(EGridHighlightType.AttackZone, static canvas =>
        {
            Outlined(canvas, red, 0.5f, redLight, redDark);
            // For corner (1, 1) the triangle has its right angle at (65, 65) and legs of 31, to
            // (34, 65) and (65, 34). The signs mirror it into the other corners.
            foreach (var (x, y) in ZoneEdge.Corners)
            {
                Emblem(canvas, Shape.Polygon((x * 65, y * 65), (x * 34, y * 65), (x * 65, y * 34)), redLight, redDark);
            }
        }),
    ];

    private static Shape InsetTile => Shape.Rounded(new Box(-Half, -Half, 2 * Half, 2 * Half).Inset(15), 14);

    /// <summary>
    /// The enum member's name goes into the sprite's name, so renaming the member renames the
    /// sprite.
    /// </summary>
    private static SpriteRecipe TileMark(EGridHighlightType type, Action<Canvas> paint) => MarkPainter.Mark($"{type}-tile", paint);

    private static SpriteRecipe Zone(EGridHighlightType type, float inset, Action<Canvas, ZoneEdge> paintEdge)
    {
        return new SpriteRecipe($"board/{type}", TextureSize, TextureSize, Paint) { Scale = 1 };

        void Paint(Canvas canvas, Box box)
        {
            // Sides and Corners must keep the order of the turns. With inset 0.02 and no turn the
            // border lies at y = (0.02 - 0.5) * 140 = -67.2, at the top, which is side (0, 1); one
            // turn brings it to the right, side (1, 0).
            for (var turns = 0; turns < 4; turns++)
            {
                Piece(canvas, OutlineTexture.Border(ZoneEdge.Sides[turns]), ZoneEdge.Border(inset, turns));
                Piece(canvas, OutlineTexture.OuterCorner(ZoneEdge.Corners[turns]), ZoneEdge.OuterCorner(inset, turns));
                Piece(canvas, OutlineTexture.InnerCorner(ZoneEdge.Corners[turns]), ZoneEdge.InnerCorner(inset, turns));
            }
        }

        void Piece(Canvas canvas, Point cell, ZoneEdge edge) => InCell(canvas, cell, OutlineTexture.Area(cell), () => paintEdge(canvas, edge));
    }

    /// <summary>Lets a quarter, painted around the origin, fill the shown area; what lies around it stays within the cell.</summary>
    private static void InCell(Canvas canvas, Point cell, Rect shown, Action paint)
    {
        const float side = TextureSize / OutlineTexture.Cells;
        // Cells count upwards from the bottom while the canvas counts down, hence both flips of y.
        // The clip is set before the move, in pixels of the texture, and cuts the ends that lines
        // have beyond their quarter, so they fill the gutter but not the neighbouring cell.
        canvas.Inside(
            Shape.Rectangle(new Box(cell.x * side, TextureSize - (cell.y + 1) * side, side, side)),
            () => canvas.Moved(shown.Center.X * TextureSize, (1 - shown.Center.Y) * TextureSize, shown.Width * TextureSize / Quarter, paint));
    }

    /// <summary>The dark line under the light one keeps it visible on snow and on grass, in colour and without.</summary>
    private static void Outlined(Canvas canvas, HexColor fill, float opacity, HexColor light, HexColor dark)
    {
        canvas.Fill(InsetTile, fill, opacity);
        // At 14 under 7, the dark line shows 3.5 on either side of the light one.
        canvas.Line(InsetTile, dark, 14, 0.62f);
        canvas.Line(InsetTile, light, 7);
    }

    private static void Emblem(Canvas canvas, Shape shape, HexColor light, HexColor dark)
    {
        // The fill covers the inner half of this line, so 3 of its 6 remain as a rim.
        canvas.Line(shape, dark, 6, 0.5f);
        canvas.Fill(shape, light);
    }

    private static void Hatched(Canvas canvas) => canvas.Inside(InsetTile, () =>
    {
        // The lines rise to the right at 45 degrees. The outermost ones only touch two opposite
        // corners of the tile, so the hatching has no bare corner.
        for (var x = -2 * Half; x <= 2 * Half; x += Half / 2)
        {
            canvas.Line(Shape.Line((x - Half, Half), (x + Half, -Half)), "#C8142F", 8, 0.62f);
        }
    });

    private static void Dashed(Canvas canvas, ZoneEdge edge)
    {
        canvas.Line(edge.Line, redDark, 18, 0.9f);
        // A border is 140 long, so its dashes sit at 35 and 105, and the spacing of 70 carries on
        // into the next quarter.
        foreach (var (at, _) in edge.Places(perQuarter: 2))
        {
            // Clipping the whole line to a circle lets a dash follow any bend. On a straight edge
            // it is 44 long and leaves 26 dark before the next.
            canvas.Inside(Shape.Circle(at.X, at.Y, 22), () => canvas.Line(edge.Line, "#FF8A8F", 11));
        }
    }

    private static void Bold(Canvas canvas, ZoneEdge edge)
    {
        canvas.Line(edge.Line, Palette.Ink, 26, 0.8f);
        canvas.Line(edge.Line, ivory, 13);
    }
}
