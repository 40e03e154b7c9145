using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Content;
using Fennow.Game.Match.Board;
using Fennow.Protocol.Match;

namespace Fennow.Game.Presentation.Board;

/// <summary>The arrow along one path: a square of the <see cref="PathTexture"/> for each tile, a start and a head.</summary>
public sealed class GridPathVisual : Component
{
    /// <summary>Keeps a square's texture places inside its cell.</summary>
    private static readonly Vector2 margin = new(0.0005f);

    public required MeshRenderer MeshFilter { get; set; }

    /// <param name="path">At least two tiles.</param>
    public void GeneratePath(IReadOnlyList<Point> path, GridPathHighlightConfig config, IGridModule gridModule, float tileSize, bool flipped)
    {
        Vector3[] centres = [.. path.Select(gridModule.GridToWorld)];
        var squares = new SquareMesh();
        for (var i = 0; i < path.Count; i++)
        {
            var back = i > 0 ? StepBetween(path[i], path[i - 1], flipped) : default;
            var onward = i + 1 < path.Count ? StepBetween(path[i], path[i + 1], flipped) : default;
            // A path that turns straight back shows an end there.
            var joins = PathTexture.GetDirection(back == onward ? default : back) | PathTexture.GetDirection(onward);
            squares.AddFlat(centres[i], tileSize, Inside(PathTexture.AvailableTiles.First(piece => piece.Directions == joins).Uvs));
            if (back is { x: not 0, y: not 0 })
            {
                AddPatches(squares, centres[i - 1], new Point(-back.x, -back.y), tileSize);
            }
        }

        MeshFilter.Mesh = squares.Build();
        Place(config.ArrowStart, centres[0]).Rotation = Rotations.Look(centres[1] - centres[0]);
        Place(config.ArrowHead, centres[^1]).Rotation = Rotations.Look(centres[^1] - centres[^2]);
    }

    /// <summary>As the player sees it.</summary>
    private static Point StepBetween(Point from, Point to, bool flipped)
    {
        var sign = flipped ? -1 : 1;
        return new Point(sign * Math.Sign(to.x - from.x), sign * Math.Sign(to.y - from.y));
    }

    /// <summary>A diagonal step passes the corners of the two tiles beside it; that on its right comes first.</summary>
    private static void AddPatches(SquareMesh squares, Vector3 from, Point step, float tileSize)
    {
        Point[] beside = [new((step.x + step.y) / 2, (step.y - step.x) / 2), new((step.x - step.y) / 2, (step.y + step.x) / 2)];
        foreach (var (x, y) in beside)
        {
            var corner = PathTexture.GetDirection(new Point(step.x - 2 * x, step.y - 2 * y));
            squares.AddFlat(from + new Vector3(x, 0, y) * tileSize, tileSize, Inside(PathTexture.Patches.First(patch => patch.Corner == corner).Uvs));
        }
    }

    private static Rect Inside(Rect cell) => new(cell.Min + margin, cell.Size - 2 * margin);

    private Transform Place(AssetPath template, Vector3 centre)
    {
        var placed = Platform.Assets.Get<Template>(template.ToString()).Instantiate(Platform, Object).Transform;
        placed.Position = centre with { Y = Transform.Position.Y };
        return placed;
    }
}
