using System.Diagnostics;
using Fennow.Desktop;
using Fennow.Desktop.Windowing;

namespace Fennow.Bench;

/// <summary>
/// What the program takes while nobody touches it, upright, in the first window of a wide screen and on all of that screen: each in a
/// process of its own. Off screen it costs next to nothing to show a frame; <c>SDL_VIDEODRIVER=x11</c> measures real windows.
/// </summary>
internal static class RestBench
{
    private const string Newcomer = "bench-rest";

    /// <summary>The start, and all that goes on for a while after it.</summary>
    private static readonly TimeSpan untilRest = TimeSpan.FromSeconds(20);

    private static readonly TimeSpan measured = TimeSpan.FromSeconds(10);

    private static readonly string[] sizes = ["540x960", "1728x972", "1920x1080"];

    private static readonly (string Name, string[] Options)[] screens =
    [
        ("the terms", ["--profile", Newcomer]),
        ("the hub", ["--screen", "MainHubScreen"]),
        ("the deck", ["--screen", "DeckBuildingSpellsScreen"]),
        ("a match in the opponent's turn", ["--screen", "HudScreen-their-turn"]),
    ];

    public static void Run()
    {
        foreach (var ((name, options), size) in from screen in screens from size in sizes select (screen, size))
        {
            var start = new ProcessStartInfo("dotnet", [typeof(FrameRenderer).Assembly.Location, "--size", size, .. options]);
            using var program = Process.Start(start)!;
            Thread.Sleep(untilRest);
            var worked = WorkOf(program);
            Thread.Sleep(measured);
            var share = (WorkOf(program) - worked) / measured;
            Console.WriteLine($"{name,-34} {size,9} {share,5:0%} of a core {program.WorkingSet64 >> 20,6} MB");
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
