/*
 * Turns a text drawing into a begun match, so that board tests can name tiles and compare paths as
 * short strings. The constructor opens a DrawnMatch of the drawing's size, adds the kinds of
 * pieces, begins the match without a turn and puts each letter on its tile. Put also serves tests
 * that add pieces later, and it is what sets Hero. DrawnPiece holds just an id and asks the
 * modules on each access, so its answers follow the match as it changes.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Game.Content;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Presentation.Pieces;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Match.Board;

/// <summary>
/// A match before its first turn, with plain pieces drawn row by row from the far one, "H.#/..e".
/// Ours: H the walker that a test is about, F if it flies, P if it passes through units; u a unit, g a guard, o a trap.
/// Theirs: e a unit, G a guard, t a trap. Nobody's: # a rock, W a wall that also covers the tile right below.
/// </summary>
internal sealed class DrawnBoard : IDisposable
{
    /// <summary>
    /// The straight steps come before the diagonal ones, and the order matters: the first four
    /// alone make a pattern without diagonals, and the pathfinder settles its last ties by it.
    /// </summary>
    public static readonly GridPattern Step8 = new()
    {
        TileOffsetFromOrigin = [new(-1, 0), new(0, -1), new(0, 1), new(1, 0), new(-1, -1), new(-1, 1), new(1, -1), new(1, 1)],
    };

    private readonly bool isFlipped;
    private DrawnPiece? hero;

    public DrawnBoard(string drawing, bool isFlipped = false, Action? prepare = null)
    {
        this.isFlipped = isFlipped;
        // Tile 0 is the left one of the nearest row, so the rows are reversed before they are
        // joined: in "ab/cd" c is tile 0, d is 1 and a is 2. The width comes from one row, so a
        // row of another length would shift the letters after it.
        var rows = drawing.Split('/').Reverse().ToArray();
        Match = DrawnMatch.OnBoard($"flat {rows[0].Length}x{rows.Length}", localPlayer: isFlipped ? 2 : 1, prepare);
        DefinePieces();
        Match.Begin(beginsTurn: false);
        foreach (var (tile, letter) in string.Concat(rows).Index().Where(static entry => entry.Item != '.'))
        {
            Put(letter, tile);
        }

        // Drops what the setup sent, so that a test finds just what its own steps cause.
        Match.Sent.Clear();
    }

    public DrawnMatch Match { get; }

    public TestGame Game => Match.Game;

    public IGridModule Grid => Match.Grid;

    public DrawnPiece Hero => hero ?? throw new InvalidOperationException("The drawing has no H, F or P.");

    public int this[string name] => Match[name];

    public string NameOf(int tile) => Match.NameOf(tile);

    public DrawnPiece PieceOn(string tile) => new(Grid.GetEntitiesOnTile(this[tile])[0]);

    public string Write(TilePath path) => Match.Write(path);

    public TilePath Read(string path) => Match.Path(path);

    public void Do(params InputEvent[] inputs) => Match.Do(inputs);

    public Vector2 OnScreen(string tile) => Match.OnScreen(tile);

    public void Click(string tile) => Match.Click(tile);

    public DrawnPiece Put(char letter, int tile, EBoardOrientation orientation = EBoardOrientation.UP)
    {
        // Flipping swaps the names: e gives theirs on a plain board and ours on a flipped one, H
        // the reverse.
        var name = letter is 'e' or 'G' or 't' != isFlipped ? "theirs" : "ours";
        var kind = letter switch { '#' => "Rock", 'W' => "Wall", 't' or 'o' => "FireTrap", 'g' or 'G' => "Guard", 'F' => "Flyer", _ => "Walker" };
        var piece = new DrawnPiece(Match.Piece(name, NameOf(tile), kind, orientation: orientation).Id(name));
        if (letter == 'P')
        {
            // The bypass names units alone, so rocks, guards and traps still count for P.
            Grid.FlagBypass.AddGridBypassFlag(piece.Id, static () => EGridFlag.Unit_Team0 | EGridFlag.Unit_Team1);
        }

        hero = letter is 'H' or 'F' or 'P' ? piece : hero;
        return piece;
    }

    public void Dispose() => Match.Dispose();

    private static Stat Fixed(EStat type, int value) => new() { StatType = type, DefaultValue = value };

    private void DefinePieces()
    {
        var definitions = Match.Definitions;
        var gnome = definitions.Entities[new EntityDefinitionId("MadGnomeDefinition")];
        var gnomeStats = definitions.Stats[gnome.GetStatsPackId(EClockCycle.Day, level: 1)];
        foreach (var kind in new[] { "Walker", "Guard", "Flyer" })
        {
            var pack = new StatsPackId(kind);
            // GuardRange is taken out of the copied stats before it is added again, so that the
            // pack holds it once: 1 for a Guard, 0 for the others.
            definitions.Add(pack, new StatsPack
            {
                Stats = [.. gnomeStats.Stats.Where(static stat => stat.StatType != EStat.GuardRange), Fixed(EStat.GuardRange, kind == "Guard" ? 1 : 0)],
                MovePatternId = gnomeStats.MovePatternId,
                MovementType = kind == "Flyer" ? EMovementType.FLY : EMovementType.WALK,
            });
            // Day and night share one pack, so the time of day does not change the stats.
            definitions.Add(new EntityDefinitionId(kind + "Definition"), new CharacterDefinition
            {
                Type = EEntityType.Hireling,
                BaseGridFlags = gnome.BaseGridFlags,
                TileUsePattern = gnome.TileUsePattern,
                ObjectPrefab = AssetPath.Of("figures/MadGnome"),
                StatsPackDayIds = [pack],
                StatsPackNightIds = [pack],
            });
        }

        // The offset (1, -1) is one right and one down: a wall on b2 facing up also covers c1.
        var slant = new GridPatternId("slant");
        definitions.Add(slant, new GridPattern { TileOffsetFromOrigin = [new(0, 0), new(1, -1)] });
        definitions.Add(new EntityDefinitionId("WallDefinition"), new EntityDefinition
        {
            Type = EEntityType.Blocker,
            BaseGridFlags = EGridFlag.Environment,
            TileUsePattern = slant,
        });
    }
}

/// <summary>A piece of a <see cref="DrawnBoard"/>.</summary>
internal sealed record DrawnPiece(EntityId Id)
{
    public Entity Entity => Entities.GetEntity(Id);

    public int Tile => GamePlayEngine.Module<IGridModule>().GetEntityTile(Id);

    public EntityVisual Visual => Entities.GetEntityInstance(Id)!.Visual!;

    private static IEntityModule Entities => GamePlayEngine.Module<IEntityModule>();

    public void Remove() => Entities.RemoveEntity(Id);
}
