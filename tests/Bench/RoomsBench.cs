using System.Diagnostics;
using Fennow.Engine;
using Fennow.Game.Match.Protocol.Client;
using Fennow.Game.Tests.Rooms;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Server.Hosting;

namespace Fennow.Bench;

/// <summary>How the rooms bear many matches at once, over real sockets and in real time.</summary>
internal static class RoomsBench
{
    private const int Matches = 200;
    private const int EventsPerSecond = 10;
    private const int EventsPerTurn = 25;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("fennow-bench-").FullName;
        var host = ServicesHost.StartAsync(new ServicesOptions(folder) { Port = 0, SkipsTutorial = true, Log = Console.Error.WriteLine }).GetAwaiter().GetResult();
        try
        {
            Play(host);
        }
        finally
        {
            host.DisposeAsync().AsTask().GetAwaiter().GetResult();
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void Play(ServicesHost host)
    {
        var clock = new SystemClock();
        List<double> times = [];
        var players = Enumerable.Range(0, 2 * Matches).Select(_ => new Player(Login.OfNewPlayer(host.Root), host, clock, times)).ToArray();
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
        Console.WriteLine($"rooms left                     {CountRooms(players[0]),8}");

        void PlayFor(double seconds)
        {
            var end = clock.RealTime + seconds;
            while (clock.RealTime < end)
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
            var end = clock.RealTime + 10;
            while (!Array.TrueForAll(players, hasArrived) && clock.RealTime < end)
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
                if (sender != 0 && opponent!.sentAt.TryDequeue(out var sent))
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

        public void Face(Player[] all, double firstEventAt)
        {
            opponent = all.Single(other => other != this && other.Library.Room!.Name == Library.Room!.Name);
            nextEventAt = firstEventAt;
        }

        public void Act(double now)
        {
            for (; now >= nextEventAt; nextEventAt += 1d / EventsPerSecond)
            {
                sentAt.Enqueue(Stopwatch.GetTimestamp());
                Send(NextEvent());
            }
        }

        /// <summary>Ends the match, when it is this player's turn.</summary>
        public void StrikeDown()
        {
            if (Turn % 2 == 0 == (StaticInfo!.room!.firstToPlay == Id))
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
