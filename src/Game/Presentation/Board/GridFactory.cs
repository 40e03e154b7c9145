using System.Collections.Immutable;
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.World;

namespace Fennow.Game.Presentation.Board;

/// <summary>Builds the mesh of a board's tiles, which is also what the pointer hits.</summary>
public static class GridFactory
{
    private static readonly ImmutableArray<Vector2> corners = [new(0, 0), new(0, 1), new(1, 1), new(0, 0), new(1, 1), new(1, 0)];

    /// <param name="gridTransform">Of the board object. The tiles lie in its X-Y plane, so it has to be turned flat.</param>
    public static GridVisual BuildGrid(int width, int height, float tileSize, Transform gridTransform)
    {
        var squares = new SquareMesh();
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                foreach (var corner in corners)
                {
                    squares.AddVertex(new Vector3(x + corner.X, y + corner.Y, 0) * tileSize, new Vector2(corner.X, 1 - corner.Y));
                }
            }
        }

        var boardObject = gridTransform.Object;
        if (boardObject.Get<MeshRenderer>() is not { } renderer || boardObject.Get<MeshCollider>() is not { } collider)
        {
            throw new InvalidOperationException($"The board object \"{boardObject.Name}\" needs a MeshRenderer and a MeshCollider.");
        }

        renderer.Mesh = collider.Mesh = squares.Build();
        return new GridVisual(renderer, collider, gridTransform);
    }
}
