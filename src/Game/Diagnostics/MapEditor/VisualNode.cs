/*
 * Keeps what one tile of the map editor holds and reports clicks on it. VisualGrid fills the tile
 * and creates its piece, while Swap trades the contents of two tiles without moving the tiles
 * themselves.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Match.Board;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Diagnostics.MapEditor;

/// <summary>Whose start or portal a tile is.</summary>
public enum EMapSide
{
    /// <summary>
    /// The numbers count: 0 is no side, and a side's number less 1 is its index among the start or
    /// portal marks.
    /// </summary>
    None,
    LeftSide,
    RightSide,
}

/// <summary>A tile in the map editor, and what stands on it.</summary>
public sealed class VisualNode : Component, IPointerClick
{
    public event Action<VisualNode>? Clicked;

    public int Row { get; set; }

    public int Column { get; set; }

    public SceneObject? Entity { get; set; }

    public EntityDefinitionId Id { get; set; } = EntityDefinitionId.Invalid;

    public EBoardOrientation Direction { get; set; }

    public EMapSide SpawnPoint { get; set; }

    public EMapSide PortalPoint { get; set; }

    public void OnPointerClick(PointerEvent pointer) => Clicked?.Invoke(this);

    /// <summary>Each gets all that the other one held.</summary>
    public void Swap(VisualNode other)
    {
        (Entity, other.Entity) = (other.Entity, Entity);
        (Id, other.Id) = (other.Id, Id);
        (Direction, other.Direction) = (other.Direction, Direction);
        (SpawnPoint, other.SpawnPoint) = (other.SpawnPoint, SpawnPoint);
        (PortalPoint, other.PortalPoint) = (other.PortalPoint, PortalPoint);
        // The fields are already traded, so each piece goes under its new tile and takes its place
        // there. An empty tile has nothing to move.
        Entity?.SetParent(Object, keepsWorldPlacement: false);
        other.Entity?.SetParent(other.Object, keepsWorldPlacement: false);
    }
}
