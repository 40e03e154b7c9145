/*
 * Checks which taps, drags and keys on the board reach the game as taps on a tile or a unit. Each
 * test draws a board, has Listen write down the taps that the input module raises, sends pointer
 * or key events through the board and compares the list. What gets through depends on the input
 * mode, on forced selections, on the state of single triggers and on whatever interface lies over
 * the board.
 */
using Fennow.Engine.Input;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Services.Settings;

namespace Fennow.Game.Tests.Match.Board;

public sealed class BoardInputTests
{
    /// <summary>
    /// Three rows of five tiles, with the hero on a2 and an enemy on c2.
    /// </summary>
    private const string Drawing = "...../H.e../.....";

    private static IInputModule Input => GamePlayEngine.Module<IInputModule>();

    /// <summary>
    /// BoardOnly reports the tile under a unit instead of the unit, and a forced d1 shuts out the
    /// other tiles. Tutorial lets through only what is forced, and nothing when a tile and a unit
    /// are forced at once. A tap beside the board is reported in Default alone.
    /// </summary>
    [Theory]
    [InlineData(EInputMode.Default, "", "unit a2, unit c2, tile d1, tile d1, tile e3, beside")]
    [InlineData(EInputMode.None, "", "")]
    [InlineData(EInputMode.BoardOnly, "", "tile a2, tile c2, tile d1, tile d1, tile e3")]
    [InlineData(EInputMode.BoardOnly, "d1", "tile d1, tile d1")]
    [InlineData(EInputMode.Tutorial, "", "")]
    [InlineData(EInputMode.Tutorial, "d1", "tile d1")]
    [InlineData(EInputMode.Tutorial, "unit", "unit c2")]
    [InlineData(EInputMode.Tutorial, "d1 unit", "")]
    public void The_mode_decides_which_taps_count(EInputMode mode, string forced, string expected)
    {
        using var board = new DrawnBoard(Drawing, isFlipped: true);
        var taps = Listen(board);
        Input.SetInputMode(mode);
        Input.ToggleForceTileSelection(forced.Contains("d1"), board["d1"]);
        Input.ToggleForceUnitSelection(forced.Contains("unit"), board.PieceOn("c2").Id);

        // d1 is tapped twice to show that a repeated tap counts again, and c0 lies outside the
        // rows 1 to 3.
        Array.ForEach(["a2", "c2", "d1", "d1", "e3", "c0"], board.Click);

        Assert.Equal(expected, string.Join(", ", taps));
    }

    [Fact]
    public void A_drag_is_no_tap()
    {
        using var board = new DrawnBoard(Drawing);
        var taps = Listen(board);
        Input.BoardBeginDrag.AddListener(_ => taps.Add("begin"));
        Input.BoardEndDrag.AddListener(_ => taps.Add("end"));
        var (from, to) = (board.OnScreen("c1"), board.OnScreen("d1"));

        board.Do(new PointerPressed(from), new PointerMoved(to));
        // While the pointer is held there is input but no release; AnyInputUp turns true only with
        // the event that follows.
        Assert.Equal((true, false), (Input.AnyInput, Input.AnyInputUp));
        board.Do(new PointerReleased(to));

        Assert.True(Input.AnyInputUp);
        Assert.Equal(["begin", "end"], taps);
    }

    [Fact]
    public void A_new_trigger_takes_the_mode_and_one_that_is_taken_out_keeps_its_state()
    {
        using var board = new DrawnBoard(Drawing);
        var taps = Listen(board);
        var id = board.Hero.Visual.Get<InputTrigger>()!.Id;
        // Switching a trigger by its id takes it out of the mode's hands: it later works again
        // although the mode is still None.
        Input.SetInputOnInstance(id, enable: false);
        Input.SetInputMode(EInputMode.None);
        // This unit is put down after the mode was set, and its trigger has to follow None all the
        // same.
        board.Put('u', board["e1"]);

        Array.ForEach(["a2", "c2", "e1"], board.Click);
        Input.SetInputOnInstance(id, enable: true);
        board.Click("a2");

        Assert.Equal(["unit a2"], taps);
    }

    /// <summary>
    /// Three Enters make only two taps, as the first does not tap. From a2, Up leads to a3, the
    /// second Up stops at the edge and Right leads to b3. On the flipped board the same keys lead
    /// from e2 to e1 and on to d1.
    /// </summary>
    [Theory]
    [InlineData(false, "unit a2, tile b3")]
    [InlineData(true, "tile e2, tile d1")]
    public void Keys_move_the_cursor_as_the_player_sees_the_board_and_Enter_taps(bool isFlipped, string expected)
    {
        using var board = new DrawnBoard(Drawing, isFlipped);
        var taps = Listen(board);
        board.Game.Run();

        board.Do([.. new[] { Key.Enter, Key.Left, Key.Enter, Key.Up, Key.Up, Key.Right, Key.Enter }.Select(static key => new KeyPressed(key))]);

        Assert.Equal(expected, string.Join(", ", taps));
    }

    [Fact]
    public void Neither_keys_nor_pointer_get_through_the_veil_of_a_prompt()
    {
        using var board = new DrawnBoard(Drawing);
        var taps = Listen(board);
        board.Click("b1");
        // An image on a canvas covers the board and should swallow keys and pointer alike.
        var veil = board.Game.Platform.Scenes.Lasting.Create("veil", isInterface: true);
        veil.Add<Canvas>();
        veil.Add<Image>();
        board.Game.Run();

        board.Do(new KeyPressed(Key.Right), new KeyPressed(Key.Enter));
        board.Click("d1");
        veil.Destroy();
        board.Game.Run(frames: 2);
        // Of these two Enters one taps, and it taps b1: neither the Right nor the click on d1
        // behind the veil has moved the cursor.
        board.Do(new KeyPressed(Key.Enter), new KeyPressed(Key.Enter));

        Assert.Equal(["tile b1", "tile b1"], taps);
    }

    [Fact]
    public void The_player_can_ask_for_a_second_tap()
    {
        using var board = new DrawnBoard(".");
        Assert.True(Input.IsOneClickInput);

        GameEngine.Module<ISettingModule>().TileConfirmationSetting = true;

        Assert.False(Input.IsOneClickInput);
    }

    private static List<string> Listen(DrawnBoard board)
    {
        List<string> taps = [];
        // A tap outside the grid has no tile name and is noted as beside.
        Input.TilePointerClick.AddListener((_, tile) => taps.Add(board.Grid.IsTile(tile) ? $"tile {board.NameOf(tile)}" : "beside"));
        // Names a unit by the tile it stands on at the moment of the tap.
        Input.UnitPointerClick.AddListener((_, unit) => taps.Add($"unit {board.NameOf(board.Grid.GetEntityTile(unit.Id))}"));
        return taps;
    }
}
