using System.Diagnostics;
using Fennow.Desktop;
using Fennow.Desktop.Windowing;

namespace Fennow.Bench;

/// <summary>What the program takes while nobody touches it, at 540 x 960: each screen in a process of its own.</summary>
internal static class RestBench
{
    private const string Newcomer = "bench-rest";

    /// <summary>The start, and all that goes on for a while after it.</summary>
    private static readonly TimeSpan untilRest = TimeSpan.FromSeconds(20);

    private static readonly TimeSpan measured = TimeSpan.FromSeconds(10);

    private static readonly (string Name, string[] Options)[] screens =
    [
        ("the terms", ["--profile", Newcomer]),
        ("the hub", ["--screen", "MainHubScreen"]),
        ("the deck", ["--screen", "DeckBuildingSpellsScreen"]),
        ("a match in the opponent's turn", ["--screen", "HudScreen-their-turn"]),
    ];

    public static void Run()
    {
        foreach (var (name, options) in screens)
        {
            var start = new ProcessStartInfo("dotnet", [typeof(FrameRenderer).Assembly.Location, "--size", "540x960", .. options]);
            using var program = Process.Start(start)!;
            Thread.Sleep(untilRest);
            var worked = WorkOf(program);
            Thread.Sleep(measured);
            var share = (WorkOf(program) - worked) / measured;
            Console.WriteLine($"{name,-34} {share,5:0%} of a core {program.WorkingSet64 >> 20,6} MB");
            program.Kill();
            program.WaitForExit();
        }

        Directory.Delete(Machine.ProfileFolder(Newcomer), recursive: true);
    }

    private static TimeSpan WorkOf(Process program)
    {
        program.Refresh();
        return program.HasExited ? throw new InvalidOperationException("The program has ended by itself.") : program.TotalProcessorTime;
    }
}
