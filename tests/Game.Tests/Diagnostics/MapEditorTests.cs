/*
 * Runs the map editor on copies of the game's map files in a temporary folder and compares the
 * saved file with the text it began with. Open writes the maps, copies the pieces and starts the
 * editor; the click helpers then act on it through real pointer input. Saving must touch only the
 * lines that changed and must refuse a board that cannot be built. Dispose also fails a test that
 * left a warning or worse in the log.
 */
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Engine.Input;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Core;
using Fennow.Game.Diagnostics.MapEditor;

namespace Fennow.Game.Tests.Diagnostics;

public sealed class MapEditorTests : IDisposable
{
    /// <summary>
    /// The last line of the picture is row 0, so h stands on tile 3x0 and # on 0x2. The comments,
    /// the umlaut and the uneven spacing are there to be lost if saving rewrote the whole file.
    /// </summary>
    private const string Small = """
        { // ü
          "Small": { "picture": [
            "#  .  .  .", // stays
            "L 1 2 R",
            ". . . h"] }
        }
        """;

    private readonly TestGame game = TestGame.WithBuiltContent();
    private readonly string authored = Path.Combine(Installation.AuthoredContent, "definitions");

    private string MapsFile => Path.Combine(game.Folder, "maps.json");

    public void Dispose()
    {
        game.Dispose();
        Assert.DoesNotContain(game.Log, static entry => entry.Level >= LogLevel.Warning);
    }

    [Fact]
    public void Each_map_of_the_game_loaded_and_saved_leaves_the_file_as_it_was()
    {
        var original = File.ReadAllText(Path.Combine(authored, "maps.json"));
        var editor = Open(original);

        // The first option is not a map. The numbers are given before it is skipped, so they still
        // match the positions in the list.
        foreach (var (index, name) in editor.TemplateOption.Options.Index().Skip(1))
        {
            editor.TemplateOption.Value = index;
            Click("Save");
            Assert.StartsWith($"Saved {name}", editor.StatusText.Value);
        }

        Assert.Equal(original, File.ReadAllText(MapsFile));
    }

    [Fact]
    public void Pieces_are_moved_and_placed_and_only_their_lines_are_written()
    {
        var editor = Open(Small);

        ClickTile(editor, 3, 0);
        // Column 3 is the last, so Right has no effect and Left leads to 2x0.
        Click("Right");
        Click("Left");
        Assert.Equal("TILE:2x0", editor.TileText.Value);
        ClickTile(editor, 0, 0);
        editor.EntityOption.Value = editor.EntityOption.Options.ToList().IndexOf("TreeDefinition");
        Click("East");
        Click("Save");

        // The piece now stands in column 2 and the tree in column 0. The other lines keep their
        // spacing and comments.
        Assert.Equal(Small.Replace(". . . h", "T . h ."), File.ReadAllText(MapsFile));
        var tree = editor.Grid[0, 0]!.Entity!;
        Assert.Equal(("Tree", 90), (tree.Get<Figure>()!.Model, MathF.Round(Rotations.ToDegrees(tree.Transform.Rotation).Y)));
        // The colours follow the move: the tile the piece went to is blocked, and the one it left
        // is free.
        Assert.Equal([editor.Grid.BlockedColor, editor.Grid.FreeColor], ((int[])[2, 3]).Select(column => editor.Grid[column, 0]!.Get<MeshRenderer>()!.Color));
    }

    [Theory]
    [InlineData(1, 1, "spawnPointButtons1", "Each side needs one portal and one start. Draw 1 exactly once.")]
    [InlineData(1, 0, "portalPointButtons3", "Each side needs one portal and one start. Draw R exactly once.")]
    [InlineData(0, 2, "spawnPointButtons2", "Tile 0x2 is a start and holds a piece.")]
    public void A_board_that_cannot_be_built_is_not_saved(int column, int row, string button, string reason)
    {
        var editor = Open(Small);

        ClickTile(editor, column, row);
        Click(button);
        Click("Save");

        Assert.Equal(($"Not saved. {reason}", Small), (editor.StatusText.Value, File.ReadAllText(MapsFile)));
        // Loading brings back the map from the file, which the refused save left alone, so it can
        // be saved again.
        Click("Load");
        Click("Save");
        Assert.StartsWith("Saved", editor.StatusText.Value);
    }

    private GridCreator Open(string maps)
    {
        // The files and the asset source have to be in place before the editor opens; the frame
        // after it lets the editor appear before the first click.
        Directory.CreateDirectory(game.Folder);
        File.WriteAllText(MapsFile, maps);
        File.Copy(Path.Combine(authored, "pieces.json"), Path.Combine(game.Folder, "pieces.json"));
        game.Platform.Assets.Add(new FolderSource(Installation.AuthoredContent));
        var editor = GridCreator.Open(game.Platform, new MapFiles(game.Folder));
        game.Run();
        return editor;
    }

    private void Click(string button) =>
        ClickAt(game.Platform.Scenes.FindAll<Button>().Single(found => found.Object.Name == button || found.Label?.Value == button).Area.Bounds.Center);

    private void ClickTile(GridCreator editor, int column, int row) =>
        ClickAt(editor.BoardCamera.WorldToScreen(editor.Grid[column, row]!.Transform.Position).AsVector2());

    private void ClickAt(Vector2 place)
    {
        game.Platform.Input.Post(new PointerPressed(place));
        game.Platform.Input.Post(new PointerReleased(place));
        game.Run();
    }
}
