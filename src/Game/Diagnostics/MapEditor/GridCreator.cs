/*
 * Runs the map editor's screen: it keeps the chosen map and the chosen tile, and passes each edit
 * on to VisualGrid. Open has to come first, as it hands over the files and fills the drop-downs
 * before a map is loaded. An edit goes through Change or Swap, which do nothing without a chosen
 * tile and then call UpdateCurrentNode, so that the controls show what the tile holds now. Saving
 * takes the marks back from the grid and lets MapFiles write them, once neither of the two finds a
 * fault.
 */
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Core;
using Fennow.Game.Match.Board;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Diagnostics.MapEditor;

/// <summary>The map editor: a click chooses a tile, the controls change what it holds, and "Save" writes the authored map.</summary>
public sealed class GridCreator : Component
{
    /// <summary>
    /// Both the first option and the value of currentTemplate while no map is chosen, which is what
    /// stops loading and saving.
    /// </summary>
    private const string NoTemplate = "None";
    private const string NoEntity = "NONE";

    /// <summary>
    /// Replaced in Open before anything is read through it.
    /// </summary>
    private MapFiles files = new("");
    private string currentTemplate = NoTemplate;
    private VisualNode? currentNode;

    public required VisualGrid Grid { get; set; }

    public required Camera BoardCamera { get; set; }

    /// <summary>Lies around the current tile.</summary>
    public required SceneObject Cursor { get; set; }

    public required DropDown TemplateOption { get; set; }

    public required DropDown EntityOption { get; set; }

    public required Text TileText { get; set; }

    public required Text StatusText { get; set; }

    /// <summary>In the order of <see cref="EBoardOrientation"/>.</summary>
    public List<Button> DirectionButtons { get; } = [];

    /// <summary>In the order of <see cref="EMapSide"/>.</summary>
    public List<Button> SpawnPointButtons { get; } = [];

    /// <inheritdoc cref="SpawnPointButtons"/>
    public List<Button> PortalPointButtons { get; } = [];

    /// <summary>Loads the editor's scene with the first map. Pieces look as the last build of the content has them.</summary>
    public static GridCreator Open(Platform platform, MapFiles files)
    {
        platform.Assets.Add(new FolderSource(Installation.BuiltContent));
        platform.Scenes.Load("screens/samples/MapEditor");
        var editor = platform.Scenes.FindAll<GridCreator>().Single();
        editor.files = files;
        // Several marks can stand for one piece, as the two sides of a portal do, so the ids are
        // made distinct. "NONE" has to stay at index 0, which OnEntityUpdate takes for an empty
        // tile.
        editor.EntityOption.Options = [NoEntity, .. files.Pieces.Values.Distinct().Select(static id => id.Name)];
        editor.TemplateOption.Options = [NoTemplate, .. files.Names];
        // Index 1 is the first map, after "None". This comes last because OnTemplateUpdate needs
        // the files and the options.
        editor.TemplateOption.Value = 1;
        return editor;
    }

    public void OnTemplateUpdate()
    {
        // "None" keeps the board, and with it the map that it is saved to.
        if (TemplateOption.Options[TemplateOption.Value] is not NoTemplate and var chosen && chosen != currentTemplate)
        {
            // Set before loading, because OnLoadClick takes the name from here.
            currentTemplate = chosen;
            OnLoadClick();
        }
    }

    public void OnEntityUpdate() => Change(node =>
        Grid.SetEntity(node, EntityOption.Value == 0 ? EntityDefinitionId.Invalid : new EntityDefinitionId(EntityOption.Options[EntityOption.Value])));

    public void SetEntityDirection(EBoardOrientation direction) => Change(node => Grid.SetEntityDirection(node, direction));

    public void SetSpawnPoint(EMapSide spawnPoint) => Change(node => Grid.SetSpawnPoint(node, spawnPoint));

    public void SetPortalPoint(EMapSide portalPoint) => Change(node => Grid.SetPortalPoint(node, portalPoint));

    /// <summary>These four are named as seen from behind the board; the template puts each on the button of the way that one sees.</summary>
    public void OnSwapLeftClick() => Swap(columns: 1, rows: 0);

    public void OnSwapRightClick() => Swap(columns: -1, rows: 0);

    public void OnSwapUpClick() => Swap(columns: 0, rows: -1);

    public void OnSwapDownClick() => Swap(columns: 0, rows: 1);

    /// <summary>
    /// Empties the board and forgets the map, so saving is refused until one is chosen. The same
    /// map can then be chosen again, since it no longer equals currentTemplate.
    /// </summary>
    public void OnNewClick()
    {
        Grid.Clear();
        currentTemplate = NoTemplate;
        TemplateOption.Value = 0;
        UpdateCurrentNode(null);
        Tell("New Map READY!");
    }

    public void OnLoadClick()
    {
        if (currentTemplate == NoTemplate)
        {
            Tell("Choose a map first.");
            return;
        }

        // Reads the map from disk again, which drops edits that were not saved. FrameBoard comes
        // after it because it needs the new width and height.
        Grid.CreateGrid(files.Load(currentTemplate), files.Pieces);
        FrameBoard();
        // The tile chosen before was destroyed with the old board.
        UpdateCurrentNode(null);
        Tell($"Loaded {currentTemplate}. Click a tile.");
    }

    public void OnSaveClick()
    {
        // The grid's own faults come first; only without them does MapFiles get the marks, and it
        // can still refuse with faults of its own.
        IReadOnlyList<string> faults = currentTemplate == NoTemplate ? ["Choose a map first."] : [.. Grid.Faults()];
        if (faults.Count == 0)
        {
            faults = files.Save(currentTemplate, Grid.ToMarks());
        }

        Tell(faults.Count == 0 ? $"Saved {currentTemplate}. It is played after the next build." : $"Not saved. {string.Join(' ', faults)}");
    }

    /// <summary>
    /// Shows a tile in all the controls, or with null hides the cursor and switches the controls
    /// off.
    /// </summary>
    public void UpdateCurrentNode(VisualNode? node)
    {
        currentNode = node;
        Cursor.SetActive(node is not null);
        Cursor.Transform.Position = node?.Transform.Position ?? default;
        TileText.Value = $"TILE:{node?.Object.Name}";
        // Only shows the piece: with "tells" on, this would count as a choice and edit the tile.
        EntityOption.Set(EntityOption.Options.ToList().IndexOf(node?.Id.Name ?? NoEntity), tells: false);
        EntityOption.Interactable = node is not null;
        Mark(DirectionButtons, (int?)node?.Direction);
        Mark(SpawnPointButtons, (int?)node?.SpawnPoint);
        Mark(PortalPointButtons, (int?)node?.PortalPoint);
    }

    /// <summary>
    /// The index of a button is the number of its enum value, so 0 is the first member. Null marks
    /// none and disables them all.
    /// </summary>
    private static void Mark(List<Button> buttons, int? chosen)
    {
        foreach (var (index, button) in buttons.Index())
        {
            (button.IsChosen, button.Interactable) = (index == chosen, chosen is not null);
        }
    }

    private void Change(Action<VisualNode> change)
    {
        if (currentNode is { } node)
        {
            change(node);
            // Shown afresh as a whole, because one change can bring another: a new piece in place
            // of a portal also clears the portal's side.
            UpdateCurrentNode(node);
        }
    }

    private void Swap(int columns, int rows)
    {
        // The grid gives null beyond its edge, so a swap off the board does nothing.
        if (currentNode is { } node && Grid[node.Column + columns, node.Row + rows] is { } other)
        {
            Grid.SwapTile(node, other);
            // The tiles stay where they are and trade what they hold, so the choice follows the
            // contents. Repeated clicks thus carry a piece along.
            UpdateCurrentNode(other);
        }
    }

    /// <summary>The board's middle lies a quarter of the screen below its top, above the controls.</summary>
    private void FrameBoard()
    {
        // Tile middles run from 0 to (Width - 1) * Pitch, so half of that is the centre: 4.4 for 9
        // columns.
        var middle = Grid.Transform.ToWorld(VisualGrid.Pitch / 2 * new Vector3(Grid.Width - 1, 0, Grid.Height - 1));
        // The width to show, where a row counts as 1.2 columns. A 9 by 9 board gives 10.8 * 1.1 +
        // 0.5 = 12.38.
        var span = (Math.Max(Grid.Width, Grid.Height * 1.2f) * VisualGrid.Pitch) + 0.5f;
        var camera = BoardCamera.Transform;
        BoardCamera.FlatHeight = span * Platform.Screen.Height / Platform.Screen.Width;
        // Steps back along the view, then down by 0.21 of the height, which lifts the board in the
        // picture.
        camera.Position = middle - (camera.Forward * 40) - (camera.Up * BoardCamera.FlatHeight * 0.21f);
    }

    private void Tell(string message)
    {
        StatusText.Value = message;
        Platform.Log.Info(message);
    }
}
