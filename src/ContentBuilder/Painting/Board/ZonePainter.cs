using System.Numerics;
using Fennow.ContentBuilder.Drawing;
using Fennow.Game.Presentation.Board;
using Fennow.Protocol.Match;
using Rect = Fennow.Engine.UI.Rect;

namespace Fennow.ContentBuilder.Painting.Board;

/// <summary>
/// The textures of the outlined zones. Each kind has an edge and a pattern of its own, so that it is known without its
/// colour; and its own distance from the tile's edge, so that two zones that end at one tile are both seen.
/// </summary>
internal static class ZonePainter
{
    private const float Quarter = ZoneEdge.Size;
    private const float TextureSize = Quarter / (1 - 2 * OutlineTexture.Gutter) * OutlineTexture.Cells;

    private static readonly HexColor Frost = "#F2FDFF";

    public static IEnumerable<SpriteRecipe> Pictures =>
    [
        Zone(EGridHighlightType.MoveRange, 0.1f, canvas => Wash(canvas, "#35B2FF", 0.52f),
            (canvas, edge) => Solid(canvas, edge, Frost, "#14509E", 12)),
        Zone(EGridHighlightType.GuardZone, 0.2f, canvas => Hatch(canvas, "#E8283F"),
            (canvas, edge) => Dashed(canvas, edge, "#FF8A8F")),
        Zone(EGridHighlightType.PowerRange, 0.15f, canvas => Dot(canvas, "#B06CFF"),
            (canvas, edge) => Doubled(canvas, edge, "#EBDDFF", "#3A1B8A")),
        Zone(EGridHighlightType.PowerHit, 0.17f, canvas => Chequer(canvas, "#FF8A1E"),
            (canvas, edge) => Solid(canvas, edge, "#FFE08A", "#7A2E08", 20)),
        Zone(EGridHighlightType.AttackZone, 0.08f, canvas => Wash(canvas, "#E01E3C", 0.42f),
            (canvas, edge) => Toothed(canvas, edge, "#FFE3DC", "#7A0C22")),
        Zone(EGridHighlightType.UnlimitedRange, 0.12f, canvas => Wash(canvas, Palette.White, 0.1f),
            (canvas, edge) => Beaded(canvas, edge, "#FFF4DC")),
    ];

    private static Shape Everything => Shape.Rectangle(new Box(-Quarter, -Quarter, 2 * Quarter, 2 * Quarter));

    private static SpriteRecipe Zone(EGridHighlightType type, float inset, Action<Canvas> paintPattern, Action<Canvas, ZoneEdge> paintEdge)
    {
        return new SpriteRecipe($"board/{type}", TextureSize, TextureSize, Paint) { Scale = 1 };

        void Paint(Canvas canvas, Box box)
        {
            InCell(canvas, default, OutlineTexture.Inside, () => paintPattern(canvas));
            for (var turns = 0; turns < 4; turns++)
            {
                Piece(canvas, OutlineTexture.Border(ZoneEdge.Sides[turns]), ZoneEdge.Border(inset, turns));
                Piece(canvas, OutlineTexture.OuterCorner(ZoneEdge.Corners[turns]), ZoneEdge.OuterCorner(inset, turns));
                Piece(canvas, OutlineTexture.InnerCorner(ZoneEdge.Corners[turns]), ZoneEdge.InnerCorner(inset, turns));
            }
        }

        void Piece(Canvas canvas, Point cell, ZoneEdge edge) => InCell(canvas, cell, OutlineTexture.Area(cell), () =>
        {
            canvas.Inside(edge.Zone, () => paintPattern(canvas));
            paintEdge(canvas, edge);
        });
    }

    /// <summary>Lets a quarter, painted around the origin, fill the shown area; what lies around it stays within the cell.</summary>
    private static void InCell(Canvas canvas, Point cell, Rect shown, Action paint)
    {
        const float side = TextureSize / OutlineTexture.Cells;
        canvas.Inside(
            Shape.Rectangle(new Box(cell.x * side, TextureSize - (cell.y + 1) * side, side, side)),
            () => canvas.Moved(shown.Center.X * TextureSize, (1 - shown.Center.Y) * TextureSize, shown.Width * TextureSize / Quarter, paint));
    }

    private static void Wash(Canvas canvas, HexColor tone, float opacity) => canvas.Fill(Everything, tone, opacity);

    private static void Hatch(Canvas canvas, HexColor tone)
    {
        Wash(canvas, tone, 0.16f);
        for (var x = -2 * Quarter; x <= 2 * Quarter; x += Quarter / 2)
        {
            canvas.Line(Shape.Line((x - Quarter, Quarter), (x + Quarter, -Quarter)), tone, 15, 0.5f);
        }
    }

    private static void Dot(Canvas canvas, HexColor tone)
    {
        Wash(canvas, tone, 0.68f);
        canvas.Fill(Shape.Circle(0, 0, 11), Palette.White, 0.6f);
    }

    private static void Chequer(Canvas canvas, HexColor tone)
    {
        const float half = Quarter / 2;
        Wash(canvas, tone, 0.62f);
        canvas.Fill(Shape.Polygon((-half, 0), (0, -half), (half, 0), (0, half)), "#FFE08A", 0.5f);
    }

    private static void Solid(Canvas canvas, ZoneEdge edge, HexColor light, HexColor dark, float width)
    {
        canvas.Line(edge.Line, dark, width + 11, 0.85f);
        canvas.Line(edge.Line, light, width);
    }

    private static void Doubled(Canvas canvas, ZoneEdge edge, HexColor light, HexColor dark)
    {
        Solid(canvas, edge, light, dark, 23);
        canvas.Line(edge.Line, dark, 9);
    }

    private static void Dashed(Canvas canvas, ZoneEdge edge, HexColor tone)
    {
        canvas.Line(edge.Line, "#4A0A1C", 19, 0.85f);
        foreach (var (at, _) in edge.Places(perQuarter: 2))
        {
            canvas.Inside(Shape.Circle(at.X, at.Y, 22), () => canvas.Line(edge.Line, tone, 11));
        }
    }

    private static void Toothed(Canvas canvas, ZoneEdge edge, HexColor light, HexColor dark)
    {
        canvas.Line(edge.Line, dark, 18);
        foreach (var (at, along) in edge.Places(perQuarter: 3))
        {
            var (left, right, tip) = (at - along * 15, at + along * 15, at + new Vector2(-along.Y, along.X) * 28);
            var tooth = Shape.Polygon((left.X, left.Y), (right.X, right.Y), (tip.X, tip.Y));
            canvas.Silhouette(tooth, dark, 8);
            canvas.Fill(tooth, light);
        }

        canvas.Line(edge.Line, light, 8);
    }

    private static void Beaded(Canvas canvas, ZoneEdge edge, HexColor tone)
    {
        foreach (var (at, _) in edge.Places(perQuarter: 3))
        {
            canvas.Fill(Shape.Circle(at.X, at.Y, 12), Palette.Ink, 0.7f);
            canvas.Fill(Shape.Circle(at.X, at.Y, 8), tone);
        }
    }
}
