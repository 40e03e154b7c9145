using System.Diagnostics;
using Fennow.Desktop;
using Fennow.Engine;
using Fennow.Game.Backend.Legal;
using Fennow.Game.Core;
using Fennow.Game.StartUp;
using Fennow.Server.Hosting;

namespace Fennow.Bench;

/// <summary>
/// The real time of a start: of the program itself up to its first frame, then of the game with the services inside,
/// without a window. On a moved clock the launcher's fixed waits cost nothing; on the real one they are as the player has them.
/// </summary>
internal static class StartBench
{
    private const double FrameSeconds = 1 / 60d;
    private const int WarmRounds = 9;
    private const int ProgramRounds = 15;

    private static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    public static void Run()
    {
        var frames = Enumerable.Range(0, ProgramRounds).Select(static _ => FirstFrame().TotalMilliseconds).Order().ToList();
        Console.WriteLine($"From the program's start to its first frame: {frames[ProgramRounds / 2]:0} ms (median of {ProgramRounds}), best {frames[0]:0}\n");

        var folder = Directory.CreateTempSubdirectory("fennow-bench-").FullName;
        try
        {
            Console.WriteLine($"{"milliseconds",-44} {"services",9} {"frame",9} {"mainmenu",9} {"arrived",9} {"frames",7}");
            Print("new process, new player, no waits", Start(folder, new ManualClock()));
            var warm = Enumerable.Range(0, WarmRounds).Select(_ => Start(folder, new ManualClock())).OrderBy(static times => times.Arrived);
            Print($"warm, known player, no waits (median of {WarmRounds})", warm.ElementAt(WarmRounds / 2));
            Print("warm, known player, waits and 60 frames/s", Start(folder, new SystemClock()));
            Console.WriteLine("The services start beside the first frame; \"mainmenu\" and \"arrived\" count from that frame.");
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static TimeSpan FirstFrame()
    {
        var start = new ProcessStartInfo("dotnet", [typeof(FrameRenderer).Assembly.Location, "--timed", "--size", "540x960"]) { RedirectStandardOutput = true };
        var watch = Stopwatch.StartNew();
        using var program = Process.Start(start)!;
        var (line, time) = (program.StandardOutput.ReadLine(), watch.Elapsed);
        program.WaitForExit();
        return line is not null && program.ExitCode == 0 ? time : throw new InvalidOperationException("The program has shown no frame.");
    }

    private static Times Start(string folder, FrameClock clock)
    {
        var watch = Stopwatch.StartNew();
        var starting = Task.Run(async () =>
            (Host: await ServicesHost.StartAsync(new ServicesOptions(Path.Combine(folder, "services")) { Port = 0, HasOffers = false, SkipsTutorial = true }), watch.Elapsed));

        var platform = new Platform(clock, Installation.Device with { PersistentFolder = folder }, new Preferences(Path.Combine(folder, "preferences.json")));
        platform.Log.Written += static entry => Console.Error.Write(entry.Level >= LogLevel.Error ? entry.Message + "\n" : "");
        BuiltIn.AddTo(platform);
        LegalValidation.Accept(platform.Preferences);
        var game = new FennowGame(platform);
        platform.RunFrame();
        var frame = watch.Elapsed;

        var (services, servicesTime) = starting.GetAwaiter().GetResult();
        game.Launch(services.Root);
        var frames = RunUntil(platform, () => platform.Scenes.Find("mainmenu") is not null);
        var mainMenu = watch.Elapsed;
        frames += RunUntil(platform, () => game.IsLaunched);
        var times = new Times(servicesTime, frame, mainMenu - frame, watch.Elapsed - frame, frames);

        game.Dispose();
        services.DisposeAsync().AsTask().GetAwaiter().GetResult();
        return times;
    }

    private static int RunUntil(Platform platform, Func<bool> isReached)
    {
        var frames = 0;
        for (var watch = Stopwatch.StartNew(); !isReached(); frames++)
        {
            if (watch.Elapsed > patience)
            {
                throw new TimeoutException("The start does not come to its end.");
            }

            if (platform.Clock is ManualClock clock)
            {
                platform.Answers.WaitForExpected(patience);
                clock.Move(FrameSeconds);
            }
            else
            {
                Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, ((frames + 1) * FrameSeconds) - watch.Elapsed.TotalSeconds)));
            }

            platform.RunFrame();
        }

        return frames;
    }

    private static void Print(string name, Times times) => Console.WriteLine(
        $"{name,-44} {times.Services.TotalMilliseconds,9:0} {times.Frame.TotalMilliseconds,9:0} "
        + $"{times.MainMenu.TotalMilliseconds,9:0} {times.Arrived.TotalMilliseconds,9:0} {times.Frames,7}");

    private sealed record Times(TimeSpan Services, TimeSpan Frame, TimeSpan MainMenu, TimeSpan Arrived, int Frames);
}
