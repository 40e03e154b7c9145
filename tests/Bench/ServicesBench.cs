using System.Diagnostics;
using Fennow.Server.Hosting;

namespace Fennow.Bench;

/// <summary>How soon the services answer after their start, and how they bear many players who look and buy at once.</summary>
internal static class ServicesBench
{
    private const int Players = 200;
    private const int RequestsPerSecond = 2000;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("fennow-bench-").FullName;
        try
        {
            File.WriteAllText(Path.Combine(folder, "services.json"), Shopper.Settings);
            RunAsync(folder).GetAwaiter().GetResult();
            HostSizeBench.RunAsync(folder).GetAwaiter().GetResult();
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static async Task RunAsync(string folder)
    {
        var start = Stopwatch.GetTimestamp();
        await using var host = await ServicesHost.StartAsync(new ServicesOptions(folder) { Port = 0, SkipsTutorial = true });
        Console.WriteLine($"start with a new database      {Stopwatch.GetElapsedTime(start).TotalSeconds,8:0.000} s");

        var players = await Task.WhenAll(Enumerable.Range(0, Players).Select(_ => Shopper.JoinAsync(host.Root)));

        // The first seconds go to the compiler.
        await LoadAsync(players, seconds: 4);
        start = Stopwatch.GetTimestamp();
        var times = await LoadAsync(players, seconds: 5);
        var perSecond = times.Length / Stopwatch.GetElapsedTime(start).TotalSeconds;
        var wrong = (await Task.WhenAll(players.Select(player => player.HasRightBalanceAsync()))).Count(isRight => !isRight);

        Console.WriteLine($"requests of {Players} players        {perSecond,8:0} a second, one in four a purchase");
        Console.WriteLine($"half answered within           {times[times.Length / 2],8:0.00} ms");
        Console.WriteLine($"99 of 100 answered within      {times[times.Length * 99 / 100],8:0.00} ms");
        Console.WriteLine($"players with a wrong balance   {wrong,8}");
        Array.ForEach(players, player => player.Dispose());
    }

    /// <returns>The milliseconds that the answers took, in order.</returns>
    private static async Task<double[]> LoadAsync(Shopper[] players, int seconds)
    {
        var pause = TimeSpan.FromSeconds((double)Players / RequestsPerSecond);
        var start = Stopwatch.GetTimestamp();
        var times = await Task.WhenAll(players.Select(async (player, index) =>
        {
            var own = new double[seconds * RequestsPerSecond / Players];
            for (var step = 0; step < own.Length; step++)
            {
                var wait = (pause * (step + ((double)index / Players))) - Stopwatch.GetElapsedTime(start);
                await Task.Delay(wait > TimeSpan.Zero ? wait : TimeSpan.Zero);
                var sent = Stopwatch.GetTimestamp();
                await player.ActAsync(step + index);
                own[step] = Stopwatch.GetElapsedTime(sent).TotalMilliseconds;
            }

            return own;
        }));
        return [.. times.SelectMany(own => own).Order()];
    }
}
