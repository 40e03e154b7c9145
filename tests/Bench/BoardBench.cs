using System.Collections;
using Fennow.Engine;
using Fennow.Game.Core;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Samples.Matches;
using Fennow.Game.StartUp;
using Fennow.Protocol.Identifiers;

namespace Fennow.Bench;

/// <summary>What the board is asked on every hover and many times in each turn of the bot, on 12 x 7 tiles with 20 pieces.</summary>
internal static class BoardBench
{
    private const int Tiles = 12 * 7;

    private static IGridModule Grid => GamePlayEngine.Module<IGridModule>();

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("fennow-bench-");
        var clock = new ManualClock();
        var platform = new Platform(clock, Installation.Device with { PersistentFolder = folder.FullName });
        platform.MakeCurrent();
        BuiltIn.AddTo(platform);
        var match = LocalMatch.OnShippedContent(LocalMatch.First);
        Await(match.Initialize());
        var hero = new EntityDefinitionId("VoriraDefinition");
        Await(match.Begin(
            new MapId("FirstSteps"), [LocalMatch.Player(LocalMatch.First, hero), LocalMatch.Player(LocalMatch.Second, hero)], heroTile: _ => null));
        List<Unit> units = [];
        Await(Populate(match, units));
        Print(units);
        folder.Delete(recursive: true);

        void Await(IEnumerator procedure)
        {
            for (var task = platform.Tasks.Start(procedure); !task.IsOver; platform.RunFrame())
            {
                clock.Move(1 / 60d);
            }
        }
    }

    /// <summary>Six rocks and seven guarding units of each side, scattered.</summary>
    private static IEnumerator Populate(LocalMatch match, List<Unit> units)
    {
        int[] tiles = [.. Enumerable.Range(0, Tiles).Where(tile => Grid.GetEntitiesOnTile(tile).Count == 0)];
        new Random(11).Shuffle(tiles);
        Array.ForEach(tiles[..6], tile => match.Spawn(new EntityDefinitionId("RockDefinition"), PlayerId.Gaia, tile));
        units.AddRange(tiles[6..20].Select(
            (tile, i) => new Unit(match.Spawn(new EntityDefinitionId("MadGnomeDefinition"), new PlayerId(1 + i % 2), tile), tile)));
        do
        {
            yield return null;
        }
        while (!match.IsAtRest);
    }

    private static void Print(List<Unit> units)
    {
        var pathfinder = Grid.Pathfinder;
        var steps = GameEngine.Module<IDatabasesModule>().GridPaterns[new GridPatternId("Step8")];
        var call = 0;

        // Every unit to every tile: a quarter of those are taken, and such a search looks at the whole board.
        var microseconds = Measure.Print("path search, any unit to any tile", () =>
        {
            var unit = units[++call / Tiles % units.Count];
            pathfinder.Pathfind(unit.Tile, call % Tiles, steps.TileOffsetFromOrigin, 3, unit.Id, moveCandidate: null, tryToAvoidDanger: false);
        });
        Measure.Print("line of sight", () => pathfinder.HasLineOfSight(units[0].Tile, ++call % Tiles, units[0].Id));
        Measure.Print("reach of three tiles", () => Reach(units[++call % units.Count]));
        Console.WriteLine($"{1e6 / microseconds:0} path searches a second; their bytes are those of the returned path.");

        List<int> Reach(Unit unit) => pathfinder.GetTilesAccessibleFrom(unit.Tile, 3, unit.Id, steps, EBoardOrientation.UP);
    }

    private readonly record struct Unit(EntityId Id, int Tile);
}
