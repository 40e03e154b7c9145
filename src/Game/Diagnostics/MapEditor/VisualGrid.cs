/*
 * Holds the tiles of the edited board and keeps their pieces, sides and colours in step.
 * CreateGrid has to run before any edit, since it supplies the tiles and the meaning of the marks.
 * Each edit changes the tile's data, then rebuilds or turns its piece if needed, and ends in
 * Paint. Faults should be asked for before ToMarks, because a tile becomes a single mark and some
 * combinations do not fit into one.
 */
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.World;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Presentation.Pieces;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Diagnostics.MapEditor;

/// <summary>The board in the map editor: made from marks, changed tile by tile, and read back as marks.</summary>
public sealed class VisualGrid : Component
{
    /// <summary>From the middle of one tile to the next, which leaves a gap.</summary>
    public const float Pitch = 1.1f;

    /// <summary>
    /// Row by row from row 0, so a tile's index is column + Width * row.
    /// </summary>
    private readonly List<VisualNode> nodes = [];
    private IReadOnlyDictionary<char, EntityDefinitionId> pieces = new Dictionary<char, EntityDefinitionId>();

    public event Action<VisualNode>? TileClicked;

    public required Template TileTemplate { get; set; }

    public Color FreeColor { get; set; }

    public Color LeftSpawnColor { get; set; }

    public Color RightSpawnColor { get; set; }

    public Color BlockedColor { get; set; }

    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>Null outside the board.</summary>
    public VisualNode? this[int column, int row] => column >= 0 && column < Width && row >= 0 && row < Height ? nodes[column + (Width * row)] : null;

    /// <summary>
    /// Both sides share one piece, so the first portal mark is enough to find it. Throws before
    /// CreateGrid has supplied the pieces.
    /// </summary>
    private EntityDefinitionId Portal => pieces[MarkGrid.Portals[0]];

    public void CreateGrid(MarkGrid marks, IReadOnlyDictionary<char, EntityDefinitionId> piecesByMark)
    {
        Clear();
        (Width, Height, pieces) = (marks.Width, marks.Height, piecesByMark);
        Transform.LocalPosition = new Vector3(Width * -0.5f, 0, Height * 0.5f);
        for (var index = 0; index < Width * Height; index++)
        {
            var node = TileTemplate.Instantiate<VisualNode>(Platform, Object);
            (node.Row, node.Column) = Math.DivRem(index, Width);
            node.Object.Name = $"{node.Column}x{node.Row}";
            node.Transform.LocalPosition = Pitch * new Vector3(node.Column, 0, node.Row);
            node.Clicked += clicked => TileClicked?.Invoke(clicked);
            nodes.Add(node);

            var mark = marks.Rows[node.Row][node.Column];
            // IndexOf gives -1 for any other mark, which becomes 0, None. The first start mark
            // gives 1, LeftSide, and the second 2, RightSide.
            node.SpawnPoint = (EMapSide)(MarkGrid.Starts.IndexOf(mark) + 1);
            node.PortalPoint = (EMapSide)(MarkGrid.Portals.IndexOf(mark) + 1);
            // Comes after PortalPoint, which CreateEntity reads to choose the look. A mark without
            // a piece gives the invalid id and an empty tile.
            CreateEntity(node, pieces.GetValueOrDefault(mark, EntityDefinitionId.Invalid));
        }

        Paint();
    }

    public void Clear()
    {
        nodes.ForEach(static node => node.Object.Destroy());
        nodes.Clear();
        (Width, Height) = (0, 0);
    }

    /// <param name="id">The invalid one empties the tile.</param>
    public void SetEntity(VisualNode node, EntityDefinitionId id)
    {
        // Choosing the same piece again changes nothing, so a portal keeps its side.
        if (id != node.Id)
        {
            // A portal point is the mark of a portal, and goes with it.
            node.PortalPoint = id == Portal ? node.PortalPoint : EMapSide.None;
            CreateEntity(node, id);
            Paint();
        }
    }

    /// <summary>
    /// Turns the piece and the tiles it covers; an empty tile is left alone. ToMarks takes no
    /// account of the direction.
    /// </summary>
    public void SetEntityDirection(VisualNode node, EBoardOrientation direction)
    {
        if (node.Entity is not null)
        {
            node.Direction = direction;
            Turn(node);
            Paint();
        }
    }

    public void SetSpawnPoint(VisualNode node, EMapSide spawnPoint)
    {
        node.SpawnPoint = spawnPoint;
        Paint();
    }

    public void SetPortalPoint(VisualNode node, EMapSide portalPoint)
    {
        // None on a tile without a portal side ends here, so it does not remove another kind of
        // piece.
        if (portalPoint != node.PortalPoint)
        {
            node.PortalPoint = portalPoint;
            // A side puts a portal in place of whatever stood here, and None takes the portal
            // away. The side is set first because it decides the portal's look.
            CreateEntity(node, portalPoint == EMapSide.None ? EntityDefinitionId.Invalid : Portal);
            Paint();
        }
    }

    public void SwapTile(VisualNode current, VisualNode other)
    {
        current.Swap(other);
        Paint();
    }

    /// <summary>What no single mark can say.</summary>
    public IEnumerable<string> Faults() =>
    [
        .. nodes.Where(static node => node.Id.IsValid && node.SpawnPoint != EMapSide.None)
            .Select(static node => $"Tile {node.Object.Name} is a start and holds a piece."),
        .. nodes.Where(node => node.Id == Portal && node.PortalPoint == EMapSide.None)
            .Select(static node => $"The portal on tile {node.Object.Name} needs a side."),
    ];

    /// <summary>
    /// The tiles start with row 0, but a picture ends with it, hence the reversal. With 3 columns
    /// and 2 rows, tiles 0 to 2 become the last line.
    /// </summary>
    public MarkGrid ToMarks() => new(nodes.Select(MarkOf).Chunk(Width).Select(static row => new string(row)).Reverse());

    private static void Turn(VisualNode node) =>
        node.Entity?.Transform.LocalRotation = Rotations.FromDegrees(Vector3.UnitY * EntityVisual.YawOf(node.Direction));

    /// <summary>
    /// The order matters: a start hides a piece on the same tile, which Faults reports. A portal is
    /// told by its side, since its id alone fits the marks of both sides.
    /// </summary>
    private char MarkOf(VisualNode node) =>
        node.SpawnPoint != EMapSide.None ? MarkGrid.Starts[(int)node.SpawnPoint - 1]
        : node.PortalPoint != EMapSide.None ? MarkGrid.Portals[(int)node.PortalPoint - 1]
        : node.Id.IsValid ? pieces.First(piece => piece.Value == node.Id).Key
        : MarkGrid.Empty;

    private void CreateEntity(VisualNode node, EntityDefinitionId id)
    {
        // Whatever stood here goes first, so a tile never holds two pieces; with the invalid id it
        // stays empty.
        node.Entity?.Destroy();
        (node.Id, node.Entity) = (id, null);
        if (id.IsValid)
        {
            // The right side's portal in the enemy's colour, as the left player sees it.
            var definition = DefinitionOf(id);
            // Takes the last variant for the right side, or the usual prefab if the definition has
            // none.
            var prefab = node.PortalPoint == EMapSide.RightSide && definition.Variants is [.., var enemy] ? enemy.Prefab : definition.ObjectPrefab;
            node.Entity = Platform.Assets.Get<Template>($"{prefab}").Instantiate(Platform, node.Object);
            Turn(node);
        }
    }

    /// <summary>
    /// Colours the whole board afresh, because a piece can cover tiles other than its own and one
    /// edit can free or block several.
    /// </summary>
    private void Paint()
    {
        // A piece's own tile is added even if its pattern leaves it out. The set also lets
        // footprints overlap.
        var blocked = nodes.Where(static node => node.Id.IsValid).SelectMany(node => BlockedNodes(node).Append(node)).ToHashSet();
        foreach (var node in nodes)
        {
            // Blocked wins over the colour of a start.
            node.Get<MeshRenderer>()?.Color = blocked.Contains(node) ? BlockedColor : node.SpawnPoint switch
            {
                EMapSide.LeftSide => LeftSpawnColor,
                EMapSide.RightSide => RightSpawnColor,
                _ => FreeColor,
            };
        }
    }

    private IEnumerable<VisualNode> BlockedNodes(VisualNode node)
    {
        var footprint = DefinitionOf(node.Id).TileUsePattern;
        // The pattern is turned with the piece, and its offsets count from the piece's tile. Those
        // beyond the edge give null, which OfType drops.
        return Database<GridPatternDatabase>().Database.Single(entry => entry.Id == footprint).Pattern.GetGridPattern(node.Direction)
            .Select(offset => this[node.Column + offset.x, node.Row + offset.y])
            .OfType<VisualNode>();
    }

    /// <summary>
    /// Single throws if the id is missing or there twice.
    /// </summary>
    private EntityDefinition DefinitionOf(EntityDefinitionId id) => Database<EntityDefinitionDatabase>().Database.Single(entry => entry.Id == id).Definition;

    /// <summary>
    /// The type's name is also the asset's, as in "definitions/GridPatternDatabase".
    /// </summary>
    private T Database<T>()
        where T : class => Platform.Assets.Get<T>($"definitions/{typeof(T).Name}");
}
