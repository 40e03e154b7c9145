using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>A board with all that stands still on it and around it, ready to be drawn.</summary>
/// <param name="Size">Of the board, in columns and rows.</param>
/// <param name="Chunks">Squares of land, so that what the camera does not see costs nothing.</param>
/// <param name="Blockers">Once more what stands on the tiles and may hide a unit.</param>
public sealed record Land(Vector2 Size, ColoredMesh[] Chunks, ColoredMesh Blockers, (Vector3 At, float Radius)[] Shadows, Lamp[] Lamps)
{
    /// <summary>What stands on it leans away by so much for each unit of height: the viewer looks down steeply and would see only tops.</summary>
    public const float Slant = 0.42f;
}
