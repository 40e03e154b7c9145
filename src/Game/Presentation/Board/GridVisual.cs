using Fennow.Engine.Objects;
using Fennow.Engine.World;

namespace Fennow.Game.Presentation.Board;

/// <summary>The parts of the board object that carry the mesh of its tiles.</summary>
public sealed record GridVisual(MeshRenderer MeshFilter, MeshCollider MeshCollider, Transform GridTransform);
