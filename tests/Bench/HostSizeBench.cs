using System.Diagnostics;
using Fennow.Server.Hosting;
using Microsoft.Data.Sqlite;

namespace Fennow.Bench;

/// <summary>How much a host answers when nobody pauses, and whether the number of its stored players matters.</summary>
internal static class HostSizeBench
{
    private const int Few = 1000;
    private const int Many = 100_000;
    private const int Shoppers = 64;
    private const int Rounds = 15;
    private static readonly TimeSpan roundLength = TimeSpan.FromMilliseconds(300);

    public static async Task RunAsync(string folder)
    {
        await using var small = await StartAsync(folder, Few);
        await using var large = await StartAsync(folder, Many);
        var (atSmall, atLarge) = (await JoinAsync(small, Few), await JoinAsync(large, Many));

        Console.WriteLine($"unpaced, with stored players   {Few,8} {Many,8}");
        await CompareAsync("reads", static shopper => shopper.InventoryAsync());
        await CompareAsync("purchases", static shopper => shopper.BuyAsync());
        await CompareAsync("renamings", static shopper => shopper.RenameAsync());
        await ClanListsBench.RunAsync(atLarge[0]);
        Array.ForEach([.. atSmall, .. atLarge], static shopper => shopper.Dispose());

        // By turns, so that whatever else the machine does meets both alike.
        async Task CompareAsync(string name, Func<Shopper, Task> act)
        {
            var (few, many) = (new double[Rounds], new double[Rounds]);
            for (var round = 0; round < Rounds; round++)
            {
                (few[round], many[round]) = (await PerSecondAsync(atSmall, act), await PerSecondAsync(atLarge, act));
            }

            var ratio = Measure.Median(many.Zip(few, static (larger, smaller) => larger / smaller));
            Console.WriteLine($"{name + " a second",-30} {Measure.Median(few),8:0} {Measure.Median(many),8:0}   the larger host does {ratio:0%} of the smaller");
        }
    }

    private static async Task<ServicesHost> StartAsync(string parent, int players)
    {
        var folder = Directory.CreateDirectory(Path.Combine(parent, $"{players}")).FullName;
        var options = new ServicesOptions(folder) { Port = 0, SkipsTutorial = true, Log = Console.Error.WriteLine };
        await File.WriteAllTextAsync(Path.Combine(folder, "services.json"), Shopper.Settings);
        await using (var first = await ServicesHost.StartAsync(options))
        {
            (await Shopper.JoinAsync(first.Root)).Dispose();
        }

        CopyOnlyPlayer(Path.Combine(folder, "services.db"), players);
        var start = Stopwatch.GetTimestamp();
        var host = await ServicesHost.StartAsync(options);
        Console.WriteLine($"{$"start with {players} players",-30} {Stopwatch.GetElapsedTime(start).TotalSeconds,8:0.000} s");
        return host;
    }

    /// <summary>Each copy has a name, a session, and its number as the id of its account; nine in ten are in a clan.</summary>
    private static void CopyOnlyPlayer(string file, int copies)
    {
        using var connection = new SqliteConnection($"Data Source={file};Pooling=False");
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = """
            CREATE TEMP TABLE copies AS
                WITH RECURSIVE numbers (n) AS (SELECT 0 UNION ALL SELECT n + 1 FROM numbers WHERE n + 1 < $copies)
                SELECT n, n + 2000 AS id FROM numbers;
            INSERT INTO players (id, document) SELECT id, json_set((SELECT document FROM players WHERE id = 1001), '$.Id', id) FROM copies;
            INSERT INTO accounts SELECT 'GAME', n, id FROM copies;
            INSERT INTO profiles (player, name, trophies) SELECT id, id || '-0', id * 7919 % 2999 FROM copies;
            INSERT INTO names (name, player, look) SELECT id || '-0', id, id || '-0' FROM copies;
            INSERT INTO sessions SELECT randomblob(32), id, '', 1 FROM copies;
            """ + ClanListsBench.Filling;
        command.Parameters.AddWithValue("$copies", copies);
        command.Parameters.AddWithValue("$clans", ClanListsBench.Clans * copies / Many);
        command.ExecuteNonQuery();
    }

    private static Task<Shopper[]> JoinAsync(ServicesHost host, int players) =>
        Task.WhenAll(Enumerable.Range(0, Shoppers).Select(index => Shopper.JoinAsync(host.Root, $"{index * players / Shoppers}")));

    private static async Task<double> PerSecondAsync(Shopper[] shoppers, Func<Shopper, Task> act)
    {
        var start = Stopwatch.GetTimestamp();
        var counts = await Task.WhenAll(shoppers.Select(async shopper =>
        {
            var count = 0;
            for (; Stopwatch.GetElapsedTime(start) < roundLength; count++)
            {
                await act(shopper);
            }

            return count;
        }));
        return counts.Sum() / Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
