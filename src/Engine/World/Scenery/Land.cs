using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>A board with all that stands still on it and around it, ready to be drawn.</summary>
/// <param name="Chunks">Squares of land, so that what the camera does not see costs nothing.</param>
/// <param name="Blockers">Once more what stands on the tiles and may hide a unit.</param>
public sealed record Land(ColoredMesh[] Chunks, ColoredMesh Blockers, (Vector3 At, float Radius)[] Shadows, Lamp[] Lamps);
