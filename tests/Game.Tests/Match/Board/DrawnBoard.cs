using System.Collections;
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Input;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Sample;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Match.Board;

/// <summary>
/// A match on a board drawn row by row from the far one, "H.#/..e". Tiles are named as in chess: a1 is near and left.
/// Ours: H the walker that a test is about, F if it flies, P if it passes through units; u a unit, g a guard, o a trap.
/// Theirs: e a unit, G a guard, t a trap. Nobody's: # a rock, W a wall that also covers the tile right below.
/// </summary>
internal sealed class DrawnBoard : IDisposable
{
    public static readonly GridPattern Step8 = new()
    {
        TileOffsetFromOrigin = [new(-1, 0), new(0, -1), new(0, 1), new(1, 0), new(-1, -1), new(-1, 1), new(1, -1), new(1, 1)],
    };

    private SamplePiece? hero;

    public DrawnBoard(string drawing, bool isFlipped = false)
    {
        var rows = drawing.Split('/').Reverse().ToArray();
        GameEngine.Register<IDatabasesModule>(new DrawnDefinitions(rows[0].Length, rows.Length));
        Match = new SampleMatch();
        Run(Match.Initialize());
        Run(Match.Begin(DrawnDefinitions.Map, isFlipped ? BoardSideId.Right : BoardSideId.Left));
        foreach (var (tile, letter) in string.Concat(rows).Index().Where(static entry => entry.Item != '.'))
        {
            Put(letter, tile);
        }

        Match.Journal.Lines.Clear();
    }

    public TestGame Game { get; } = TestGame.WithBuiltContent();

    public SampleMatch Match { get; }

    public IGridModule Grid => SampleMatch.Grid;

    public SamplePiece Hero => hero ?? throw new InvalidOperationException("The drawing has no H, F or P.");

    public string Journal => string.Join(", ", Match.Journal.Lines);

    public int this[string name] => Grid.GridToIndex(new Point(name[0] - 'a', name[1] - '1'));

    public string NameOf(int tile) => $"{(char)('a' + Grid.IndexToGrid(tile).x)}{Grid.IndexToGrid(tile).y + 1}";

    public SamplePiece PieceOn(string tile) => Match.Pieces[Grid.GetEntitiesOnTile(this[tile])[0]];

    /// <summary>"a1 b1! c1", the mark on the tile that interrupts it.</summary>
    public string Write(TilePath path) => string.Join(' ', path.Tiles.Select((tile, i) => NameOf(tile) + (i == path.InterruptedAt ? "!" : "")));

    public TilePath Read(string path)
    {
        var names = path.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        int[] tiles = [.. names.Select(name => this[name])];
        return Array.FindIndex(names, static name => name.EndsWith('!')) is var at and >= 0 ? new TilePath(tiles, at) : new TilePath(tiles);
    }

    public void Run(IEnumerator procedure) => Game.Run(until: Game.Platform.Tasks.Start(procedure));

    public void Do(params InputEvent[] inputs)
    {
        foreach (var input in inputs)
        {
            Game.Platform.Input.Post(input);
            Game.Run();
        }
    }

    public Vector2 OnScreen(string tile) => Game.Platform.World.MainCamera!.WorldToScreen(Grid.IndexToWorld(this[tile])).AsVector2();

    public void Click(string tile) => Do(new PointerPressed(OnScreen(tile)), new PointerReleased(OnScreen(tile)));

    public SamplePiece Put(char letter, int tile, EBoardOrientation orientation = EBoardOrientation.UP)
    {
        var owner = letter is '#' or 'W' ? PlayerId.Gaia : letter is 'e' or 'G' or 't' ? Match.Players.RemotePlayerId : Match.Players.LocalPlayerId;
        var definition = letter switch { '#' => "rock", 'W' => "wall", 't' or 'o' => "trap", _ => "unit" };
        var piece = Match.Pieces.Spawn(new EntityDefinitionId(definition), owner, tile, orientation, piece =>
        {
            piece.GuardRange = letter is 'g' or 'G' ? 1 : 0;
            piece.MovementType = letter == 'F' ? EMovementType.FLY : EMovementType.WALK;
        });
        if (letter == 'P')
        {
            Grid.FlagBypass.AddGridBypassFlag(piece.Id, static () => EGridFlag.Unit_Team0 | EGridFlag.Unit_Team1);
        }

        hero = letter is 'H' or 'F' or 'P' ? piece : hero;
        return piece;
    }

    public void Dispose()
    {
        Game.Dispose();
        Assert.Empty(Game.Log.Where(static entry => entry.Level >= LogLevel.Error).Select(static entry => entry.Error?.ToString() ?? entry.Message));
    }
}
