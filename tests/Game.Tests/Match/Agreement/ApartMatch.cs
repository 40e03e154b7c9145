/*
 * Judges a match between two game processes that meet on services started here. The constructor
 * starts the services and then the games; Play waits for both user ids, equips the players,
 * releases the games with a line on their input and polls until both have exited or something has
 * failed. Meanwhile Hear receives what the games print, keeps the latest rest of each, and has
 * Compare check the boards whenever two rests overlap for long enough. The first failure is kept
 * and ends the match.
 */
using System.Diagnostics;
using System.Globalization;
using Fennow.Server.Hosting;
using Fennow.Server.Players;

namespace Fennow.Game.Tests.Match.Agreement;

/// <summary>
/// Two games in processes of their own play a match on real services, in a time that runs by itself. Whatever the machine makes
/// them miss or delay: while both rest, both show the same.
/// </summary>
internal sealed class ApartMatch : IDisposable
{
    /// <summary>No news between the games takes as long.</summary>
    private const int OverlapMs = 600;

    /// <summary>No bot comes before the other game, however busy the machine is.</summary>
    private const string PatientMatchmaking = """
        {"matchmaking": {"-1": [{
          "onlinePlayers": 0, "maxIteration": 2, "maxTrophies": 3000, "trophyRange": 1000, "iterationDuration": 20, "joinTimeout": 10,
          "timeBetweenTries": 1, "timeOut": 100, "gracePeriod": 0, "waitBeforeBot": 100, "botEnabled": true, "emptyRoomTTL": 1000
        }]}}
        """;

    /// <summary>
    /// Measured by the machine's clock, so it is 45 minutes of FastTime at its speed of 3. It
    /// limits the way to the hub and the match separately.
    /// </summary>
    private static readonly TimeSpan longestMatch = TimeSpan.FromMinutes(15);

    private readonly string folder = Directory.CreateTempSubdirectory("fennow-services-").FullName;
    /// <summary>
    /// Goes to the services and to both games, so that all three processes derive the same time
    /// from it.
    /// </summary>
    private readonly long start = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
    private readonly ServicesHost services;
    private readonly Process[] games;
    /// <summary>
    /// The latest rest of each game, null until it has told one. It is also the lock under which
    /// Hear works.
    /// </summary>
    private readonly Rest?[] rests = new Rest?[2];
    private readonly Action<string>? trace;
    /// <summary>
    /// Completed by the user line of each game, which Play waits for.
    /// </summary>
    private readonly TaskCompletionSource<int>[] users = [new(), new()];
    private int turns;
    private int comparisons;
    private string? failure;

    private ApartMatch(int seed, Func<string[], ProcessStartInfo> player, Action<string>? trace)
    {
        this.trace = trace;
        File.WriteAllText(Path.Combine(folder, "services.json"), PatientMatchmaking);
        // Task.Run takes the start off the caller's synchronisation context, so that blocking on
        // it here cannot hold up its own continuations.
        services = Task.Run(() => ServicesHost.StartAsync(new ServicesOptions(folder)
        {
            Port = 0,
            SkipsTutorial = true,
            HasOffers = false,
            Time = new FastTime(start),
            Random = new Random(seed),
            Log = message => failure ??= $"The services failed: {message}",
        })).GetAwaiter().GetResult();
        // The games come after the services because they need their address. Each gets a seed of
        // its own: match seed 5 gives 10 and 11, match seed 6 gives 12 and 13.
        games = [.. Enumerable.Range(0, 2).Select(index => Start(index, player([services.Root, $"{start}", $"{(2 * seed) + index}"])))];
    }

    /// <param name="player">How a process is started that runs a <see cref="LonePlayer"/> with these arguments.</param>
    /// <param name="trace">Is told all that the games say.</param>
    public static Verdict Judge(int seed, Func<string[], ProcessStartInfo> player, Action<string>? trace)
    {
        using var match = new ApartMatch(seed, player, trace);
        match.Play(new Random(seed));
        // Turns count from zero, hence the one more. Actions, corrections and used cards are not
        // counted in this kind of match and stay empty.
        return new Verdict(match.turns + 1, 0, 0, match.comparisons, new HashSet<string>(), match.failure);
    }

    public void Dispose()
    {
        // After a failure the games may still run. They go before the services they talk to, and
        // the folder goes last, when nobody works in it.
        foreach (var game in games)
        {
            if (!game.HasExited)
            {
                game.Kill();
            }

            game.Dispose();
        }

        Task.Run(() => services.DisposeAsync().AsTask()).GetAwaiter().GetResult();
        Directory.Delete(folder, recursive: true);
    }

    private Process Start(int index, ProcessStartInfo player)
    {
        (player.RedirectStandardInput, player.RedirectStandardOutput) = (true, true);
        var game = Process.Start(player)!;
        // The listener is added before reading begins, so that the first line is not lost. The end
        // of the output comes as null and turns into an empty line, which Hear only traces.
        game.OutputDataReceived += (_, line) => Hear(index, line.Data ?? "");
        game.BeginOutputReadLine();
        return game;
    }

    private void Play(Random random)
    {
        if (!Task.WaitAll([users[0].Task, users[1].Task], longestMatch))
        {
            failure ??= "A game does not come to its hub.";
            return;
        }

        foreach (var user in users)
        {
            // This has to be stored before the games are released below, because they then reload
            // their accounts and look for a battle.
            Task.Run(() => services.Services.Database.ChangeAsync<Player>(transaction =>
            {
                var player = transaction.Player(user.Task.Result)!;
                RandomLoadout.Equip(player, services.Services.Realtime.Context.Rules, random);
                return player;
            })).GetAwaiter().GetResult();
        }

        Array.ForEach(games, static game => game.StandardInput.WriteLine());
        var patience = Stopwatch.StartNew();
        while (failure is null && !Array.TrueForAll(games, static game => game.HasExited))
        {
            Thread.Sleep(100);
            if (patience.Elapsed > longestMatch)
            {
                failure ??= "The match does not end.";
            }
        }
    }

    private void Hear(int index, string line)
    {
        // The two outputs are read on threads of their own, and Compare needs both rests unchanged
        // while it looks at them.
        lock (rests)
        {
            trace?.Invoke($"game {index + 1}: {line}");
            switch (line.Split(LonePlayer.Separator, 2))
            {
                case ["user", var id]:
                    users[index].SetResult(int.Parse(id, CultureInfo.InvariantCulture));
                    break;
                case ["error", var error]:
                    failure ??= $"game {index + 1}: {error}";
                    break;
                case ["over", var turn]:
                    turns = int.Parse(turn, CultureInfo.InvariantCulture);
                    break;
                case ["rest", var rest]:
                    rests[index] = Rest.Parse(rest);
                    Compare();
                    break;
            }
        }
    }

    private void Compare()
    {
        // Rests from 1000 to 2000 and from 1300 to 2100 share 700 ms and are compared; had the
        // second begun at 1500, the shared 500 ms would be too short, as news might still be under
        // way.
        if (rests is [{ } one, { } other] && Math.Min(one.Until, other.Until) - Math.Max(one.Since, other.Since) >= OverlapMs)
        {
            comparisons++;
            if (one.Board.Differences(other.Board) is { Count: > 0 } differences)
            {
                failure ??= $"one game against the other: {string.Join("; ", differences)}";
            }
        }
    }

    /// <summary>What a game showed for a time in which nothing happened there, by the machine's clock.</summary>
    private sealed record Rest(long Since, long Until, Snapshot Board)
    {
        /// <summary>
        /// The limit of three parts leaves the separators within the board untouched.
        /// </summary>
        public static Rest Parse(string text) => text.Split(LonePlayer.Separator, 3) is [var since, var until, var board]
            ? new Rest(long.Parse(since, CultureInfo.InvariantCulture), long.Parse(until, CultureInfo.InvariantCulture), Snapshot.Parse(board))
            : throw new FormatException(text);
    }
}
