using System.Diagnostics;
using Fennow.Desktop;
using Fennow.Game.Tests.Match.Ai;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Bench;

/// <summary>Every frame of a whole match between two bots, with its HUD, from the first turn to the last.</summary>
internal static class ReplayBench
{
    private const int Seed = 1;

    /// <summary>A frame costs the same whatever time it stands for, and a match has minutes of them.</summary>
    private const double FrameSeconds = 1 / 15d;

    public static void Print(GraphicsDevice device, (int Width, int Height) frame)
    {
        using var league = new BotLeague { FrameSeconds = FrameSeconds };
        var platform = league.Game.Platform;
        platform.Screen.Resize(frame.Width, frame.Height);
        using var renderer = new FrameRenderer(device, platform);
        using var fence = new Fence(device);
        List<(double Logic, double Whole, double Work)> frames = [];
        var used = Environment.CpuUsage.TotalTime;
        league.FrameRun += isPlaying =>
        {
            var start = Stopwatch.GetTimestamp();
            renderer.Compose();
            renderer.Textures.Sharpen();
            fence.Await(renderer.Frame);
            var logic = league.Game.TimeOfLastFrame.TotalMilliseconds;
            var work = Environment.CpuUsage.TotalTime - used;
            used += work;
            if (isPlaying)
            {
                frames.Add((logic, logic + Stopwatch.GetElapsedTime(start).TotalMilliseconds, work.TotalMilliseconds));
            }
        };

        var match = league.Play(Seed);
        Console.WriteLine($"A whole match with its HUD at {frame.Width} x {frame.Height}: {match.Turns} turns, {frames.Count} frames, every effect used for the first time");
        Print("  with drawing", frames.Select(static frame => frame.Whole));
        Print("  without drawing", frames.Select(static frame => frame.Logic));

        // Others who use the machine stretch the wait, but hardly the work.
        Print("  work of all threads", frames.Select(static frame => frame.Work));
        if (match.Failure is { } failure)
        {
            Console.Error.WriteLine(failure);
            Environment.ExitCode = 1;
        }
    }

    private static void Print(string name, IEnumerable<double> milliseconds)
    {
        double[] times = [.. milliseconds.Order()];
        Console.WriteLine(
            $"{name,-40} {times[times.Length / 2],10:0.00} ms (median), 99 of 100 below {times[times.Length * 99 / 100]:0.0}, "
            + $"{times.Count(static time => time > 33)} beyond 33, longest {times[^1]:0.0}");
    }
}
