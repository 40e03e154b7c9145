using System.Runtime.CompilerServices;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Server.Players;
using Fennow.Server.Storage;

namespace Fennow.Game.Tests.Rooms;

/// <summary>The real services with scripted clients, in frames of a tenth of a second.</summary>
public sealed class RoomFixture(string settings = "{}", bool isInMemory = true) : IDisposable
{
    private const double FrameSeconds = 0.1;

    private readonly List<Guest> guests = [];

    public RunningServices Services { get; } = new(settings, roomsInMemory: isInMemory);

    public int RoomCount => Services.Rooms.RoomCount;

    /// <summary>A new player who is connected to the lobby.</summary>
    /// <param name="change">What the player has earned before.</param>
    public Guest Connect(Action<Player>? change = null)
    {
        var login = Login.OfNewPlayer(Services.Host.Root);
        Change(login, change ?? (static _ => { }));
        var guest = Add(login);
        guest.Connect();
        Run();
        return guest;
    }

    /// <summary>A client that has not connected yet.</summary>
    public Guest Add(Login login)
    {
        guests.Add(new Guest(login, Services));
        return guests[^1];
    }

    /// <summary>Two players in turn 0 of a ranked match.</summary>
    public (Guest First, Guest Second) BeginMatch()
    {
        var (one, other) = Meet();
        RunUntil(() => one.Turn == 0);
        one.Forget();
        other.Forget();
        return one.StaticInfo!.room!.firstToPlay == one.Id ? (one, other) : (other, one);
    }

    /// <summary>Two players who have found each other, with the actor numbers 1 and 2. The second holds at this step.</summary>
    public (Guest One, Guest Other) Meet(EMatchmakingStep holdAt = EMatchmakingStep.None)
    {
        var (one, other) = (Connect(), Connect());
        other.HoldsAt = holdAt;
        one.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        other.Library.JoinRandomRoom(ScriptedClient.AnyNewPlayer);
        RunUntil(() => other.Step >= holdAt && other.Library.IsInRoom);
        return (one, other);
    }

    /// <summary>A player in turn 0 against the bot.</summary>
    public Guest BeginAgainstBot(string plugin, Action<Player>? change = null)
    {
        var guest = Connect(change);
        guest.Create(plugin);
        RunUntil(() => guest.Turn == 0);
        guest.Forget();
        return guest;
    }

    /// <summary>Sends a command, and runs the frame in which the room answers it.</summary>
    public void Send(Guest sender, BaseCommandDto command, PlayerId? owner = null)
    {
        sender.Send(command, owner);
        Run();
    }

    public void EndTurn(Guest sender, PlayerId? owner = null) => Send(sender, new EndTurnCommandDto { turnNumber = sender.Turn }, owner);

    /// <summary>Reports the death of a player's hero.</summary>
    public void Kill(Guest speaker, PlayerId loser)
    {
        speaker.Send(new UpdateEntityHealthDto { id = speaker.HeroOf(loser), health = -20 });
        Send(speaker, new DestroyEntityCommandDto { ids = [speaker.HeroOf(loser)] });
    }

    /// <summary>At least one frame.</summary>
    public void Run(double seconds = 0)
    {
        for (var frames = Math.Max(1, Math.Round(seconds / FrameSeconds)); frames > 0; frames--)
        {
            Services.RunFrame(FrameSeconds);
            guests.ForEach(static guest => guest.Library.Dispatch());
        }
    }

    /// <returns>The seconds that it took.</returns>
    public double RunUntil(Func<bool> isReached, [CallerArgumentExpression(nameof(isReached))] string goal = "")
    {
        var frames = 0;
        for (; !isReached(); frames++)
        {
            Assert.True(frames * FrameSeconds < 120, $"Never reached: {goal}");
            Run();
        }

        return frames * FrameSeconds;
    }

    public Player Stored(Guest guest) => Services.Host.Database.Read(state => state.Player(guest.Login.Account)!);

    public void Change(Login login, Action<Player> change) => Store(state => change(state.Player(login.Account)!));

    public void Store(Action<Transaction> change) => Task.Run(() => Services.Host.Database.ChangeAsync<Player>(state =>
    {
        change(state);
        return default;
    })).GetAwaiter().GetResult();

    public void Dispose() => Services.Dispose();
}
