using System.Diagnostics;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Bench;

/// <summary>How long the lists of clans take on a large host, from the request until the last byte of the answer.</summary>
internal static class ClanListsBench
{
    public const int Clans = 3000;

    /// <summary>Seats the first of the stored players in clans of 30.</summary>
    public const string Filling = """
        INSERT INTO members (clan, player, rank, counts_from) SELECT n % $clans + 1, id, iif(n < $clans, 0, 2), 0 FROM copies WHERE n < $clans * 30;
        INSERT INTO clans (id, name, name_key, description, icon, type, minimum, location, average, size)
            SELECT clan, 'Clan ' || clan, 'CLAN ' || clan, 'Friendly folk, cards for everybody, and a chest every week.',
                clan % 32 + 1, clan % 2, 0, clan % 8 + 1, CAST(avg(trophies) AS INTEGER), count(*)
            FROM members JOIN profiles USING (player) GROUP BY clan;
        """;

    /// <summary>What the game asks for.</summary>
    private const int PageSize = 50;

    private const int Calls = 200;

    public static async Task RunAsync(Shopper player)
    {
        Console.WriteLine($"lists of {Clans} clans, {PageSize} with their members in each answer");
        await PrintAsync("search for all", WebServiceURL.GuildSearch.With(Search("")));
        await PrintAsync("search by name", WebServiceURL.GuildSearch.With(Search("n 27")));
        await PrintAsync("leaderboard, first page", WebServiceURL.GuildLeaderboardFormat.Fill(1, PageSize));
        await PrintAsync("leaderboard, last page", WebServiceURL.GuildLeaderboardFormat.Fill(Clans / PageSize, PageSize));

        async Task PrintAsync(string name, WebCallInfo route)
        {
            var (times, length) = (new double[Calls], 0);
            for (var call = 0; call < Calls; call++)
            {
                var start = Stopwatch.GetTimestamp();
                length = (await player.FetchAsync(route)).Length;
                times[call] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }

            Array.Sort(times);
            Console.WriteLine($"{name,-30} {times[Calls / 2],8:0.0} ms, 9 of 10 within {times[Calls * 9 / 10]:0.0} ms, {length / 1000} kB");
        }
    }

    private static SearchGuildRequest Search(string name) => new() { name = name, location = -1, maxResults = PageSize };
}
