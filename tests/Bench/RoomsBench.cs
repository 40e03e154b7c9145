using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Fennow.Engine;
using Fennow.Game.Match.Protocol.Client;
using Fennow.Game.Tests.Rooms;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Server.Hosting;

namespace Fennow.Bench;

/// <summary>
/// How the rooms bear many matches at once, over real sockets and in real time. <c>hostile</c> puts 500 clients beside them
/// that do harm from another address, and somebody there who opens as many connections as the host lets him and says nothing.
/// </summary>
internal static class RoomsBench
{
    private const int EventsPerSecond = 10;
    private const int EventsPerTurn = 25;
    private const int Hostile = 500;
    private const int SilentSockets = 5000;

    public static void Run(string[] options)
    {
        var isHostile = options is ["hostile"];
        var folder = Directory.CreateTempSubdirectory("fennow-bench-").FullName;

        // Enough for all players, who share one address.
        File.WriteAllText(Path.Combine(folder, "services.json"), """{"host": {"workPerSecond": 10000}, "account": {"newPlayersAtOnce": 1000}}""");
        var host = ServicesHost.StartAsync(new ServicesOptions(folder) { Port = 0, SkipsTutorial = true, Log = Console.Error.WriteLine }).GetAwaiter().GetResult();
        try
        {
            Play(host, matches: isHostile ? 100 : 200, hostile: isHostile ? Hostile : 0);
        }
        finally
        {
            host.DisposeAsync().AsTask().GetAwaiter().GetResult();
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void Play(ServicesHost host, int matches, int hostile)
    {
        var clock = new SystemClock();
        List<double> times = [];
        using var end = new CancellationTokenSource();
        var port = new Uri(host.Root).Port;
        using var otherHome = new OtherHome(port);
        var harm = Task.WhenAll(DoHarmAsync(host, otherHome, clock, hostile, end.Token), hostile > 0 ? FillAsync(port, end.Token) : Task.CompletedTask);
        var players = Enumerable.Range(0, 2 * matches).Select(_ => new Player(Login.OfNewPlayer(host.Root), host, clock, times)).ToArray();
        foreach (var player in players)
        {
            player.Library.ConnectedToMaster += () => player.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
            player.Connect();
        }

        RunUntil(player => player.HasBegun);
        for (var i = 0; i < players.Length; i++)
        {
            players[i].Face(players, firstEventAt: clock.RealTime + ((double)i / players.Length / EventsPerSecond));
        }

        // The first seconds go to the compiler.
        PlayFor(seconds: 5);
        times.Clear();
        PlayFor(seconds: 20);
        var memory = Process.GetCurrentProcess().PeakWorkingSet64;
        RunUntil(player => player.Unanswered == 0);
        times.Sort();

        Array.ForEach(players, player => player.StrikeDown());
        RunUntil(player => player.Outcome is not null);
        end.Cancel();
        harm.GetAwaiter().GetResult();
        var rooms = players.Select(player => player.Library.Room!.Name).ToArray();
        Array.ForEach(players, player => player.Library.Disconnect());
        var restUntil = clock.RealTime + 2;
        RunUntil(_ => clock.RealTime > restUntil);
        var unsettled = rooms.Where((room, i) => players[i].Login.ResultOf(room) is null).Distinct().Count();

        Console.WriteLine($"matches at once                {rooms.Distinct().Count(),8}, {times.Count / 20} events a second");
        Console.WriteLine($"half at the opponent within    {times[times.Count / 2],8:0.00} ms");
        Console.WriteLine($"99 of 100 within               {times[times.Count * 99 / 100],8:0.00} ms");
        Console.WriteLine($"memory of the process          {memory / 1024 / 1024,8} MB at most, with all clients");
        Console.WriteLine($"lost events                    {players.Sum(player => player.Unanswered),8}");
        Console.WriteLine($"unsettled matches              {unsettled,8}");
        Console.WriteLine($"cancelled matches              {players.Count(player => player.Outcome is not { winCondition: not EEndGameCondition.MatchCanceled }),8}");
        Console.WriteLine($"rooms left                     {CountRooms(players[0]),8}");

        void PlayFor(double seconds)
        {
            var playUntil = clock.RealTime + seconds;
            while (clock.RealTime < playUntil)
            {
                Array.ForEach(players, player => player.Act(clock.RealTime));
                Frame();
            }
        }

        int CountRooms(Player asking)
        {
            var count = -1;
            asking.Library.LobbyStatisticsUpdated += lobby => count = lobby.Rooms;
            asking.Connect();
            RunUntil(_ => count >= 0);
            return count;
        }

        // What does not come within its patience shows in the figures.
        void RunUntil(Predicate<Player> hasArrived)
        {
            var patienceEnds = clock.RealTime + 30;
            while (!Array.TrueForAll(players, hasArrived) && clock.RealTime < patienceEnds)
            {
                Frame();
            }
        }

        // Far shorter than a game's, so that the times are those of the way and not of the frames.
        void Frame()
        {
            Thread.Sleep(1);
            Array.ForEach(players, static player => player.Library.Dispatch());
        }
    }

    /// <summary>Opens sockets and says nothing; those that the host closes are opened again.</summary>
    private static async Task FillAsync(int port, CancellationToken end)
    {
        var sockets = new Queue<TcpClient>();
        while (!end.IsCancellationRequested)
        {
            if (sockets.Count == SilentSockets)
            {
                sockets.Dequeue().Dispose();
            }

            var socket = OtherHome.NewSocket();
            sockets.Enqueue(socket);
            await socket.ConnectAsync(IPAddress.Loopback, port, CancellationToken.None);
            await Task.Delay(sockets.Count < SilentSockets ? 0 : 1, CancellationToken.None);
        }

        foreach (var open in sockets)
        {
            open.Dispose();
        }
    }

    /// <summary>Some of each kind, on a thread of their own.</summary>
    private static Task DoHarmAsync(ServicesHost host, OtherHome home, IClock clock, int count, CancellationToken end)
    {
        var ways = Enum.GetValues<HostileClient.EWay>();
        var clients = Enumerable.Range(0, count).Select(i => new HostileClient(Login.OfNewPlayer(home.Root), host, clock, ways[i % ways.Length])).ToArray();
        return Task.Factory.StartNew(
            () =>
            {
                while (!end.IsCancellationRequested)
                {
                    Thread.Sleep(1);
                    Array.ForEach(clients, client =>
                    {
                        client.Library.Dispatch();
                        client.Act(clock.RealTime);
                    });
                }

                Array.ForEach(clients, static client => client.Library.Disconnect());
            },
            TaskCreationOptions.LongRunning);
    }

    /// <summary>Moves and reports in its own turns, and pings in the others.</summary>
    private sealed class Player : ScriptedClient
    {
        /// <summary>When the events were sent that the opponent has not had yet.</summary>
        private readonly Queue<long> sentAt = [];
        private Player? opponent;
        private double nextEventAt;
        private int eventsLeftInTurn;

        public Player(Login login, ServicesHost host, IClock clock, List<double> times)
            : base(login, host, clock, () => new SocketConnection(login.RoomsAddress))
        {
            Library.EventReceived += (_, _, sender) =>
            {
                if (sender != 0 && opponent is not null && opponent.sentAt.TryDequeue(out var sent))
                {
                    times.Add(Stopwatch.GetElapsedTime(sent).TotalMilliseconds);
                }
            };
            Received += command =>
            {
                if (command is StartTurnCommandDto { args: { } header })
                {
                    (HasBegun, eventsLeftInTurn) = (true, header.owner == Id ? EventsPerTurn : 0);
                }
            };
        }

        public bool HasBegun { get; private set; }

        public int Unanswered => sentAt.Count;

        /// <summary>The opponent may also be the bot, or somebody hostile.</summary>
        public void Face(Player[] all, double firstEventAt)
        {
            opponent = all.SingleOrDefault(other => other != this && other.Library.Room!.Name == Library.Room!.Name);
            nextEventAt = firstEventAt;
        }

        public void Act(double now)
        {
            for (; now >= nextEventAt; nextEventAt += 1d / EventsPerSecond)
            {
                if (opponent is not null)
                {
                    sentAt.Enqueue(Stopwatch.GetTimestamp());
                }

                Send(NextEvent());
            }
        }

        /// <summary>Ends the match, when it is this player's turn.</summary>
        public void StrikeDown()
        {
            if (opponent is null || Turn % 2 == 0 == (StaticInfo!.room!.firstToPlay == Id))
            {
                var enemy = HeroOf(Opponent.playerId);
                Send(new UpdateEntityHealthDto { id = enemy, health = 0 });
                Send(new DestroyEntityCommandDto { ids = [enemy] });
            }
        }

        private BaseCommandDto NextEvent() => eventsLeftInTurn == 0 ? new PingCommandDto() : --eventsLeftInTurn switch
        {
            0 => new EndTurnCommandDto { turnNumber = Turn },
            var left when left % 2 == 0 => new MoveCommandDto { entityId = HeroOf(Id), path = new TilePath([10, 11, 12]) },
            _ => new UpdateEntityActionsDtos { entries = [new() { id = HeroOf(Id), availableActions = EPlayerActionType.Spell }] },
        };
    }
}
