using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Tests.Rooms;

/// <summary>A scripted client of a test, which keeps all that it hears.</summary>
public sealed class Guest : ScriptedClient
{
    public Guest(Login login, RunningServices services)
        : this(login, services, services.Rooms.AddLink())
    {
    }

    private Guest(Login login, RunningServices services, RoomLink link)
        : base(login, services.Host, services.Clock, () => link.Open(login.RoomsAddress))
    {
        Link = link;
        Library.ConnectedToMaster += () => Heard.Add("connected");
        Library.AuthenticationFailed += _ => Heard.Add("authentication failed");
        Library.ConnectingFailed += cause => Heard.Add($"connecting failed {(int)cause}");
        Library.ConnectionLost += cause => Heard.Add($"lost {(int)cause}");
        Library.Disconnected += () => Heard.Add("disconnected");
        Library.RoomCreated += () => Heard.Add("created");
        Library.RoomJoined += () => Heard.Add("joined");
        Library.JoinFailed += (error, _) => Heard.Add($"join failed {error}");
        Library.RandomJoinFailed += (error, _) => Heard.Add($"random join failed {error}");
        Library.PlayerEntered += player => Heard.Add($"entered {player.ActorNumber}");
        Library.PlayerLeft += player => Heard.Add($"left {player.ActorNumber}");
        Library.PropertiesChanged += changes => Heard.Add($"[{string.Join(' ', changes.Select(change => change.Key))}]");
        Received += command =>
        {
            Events.Add(command);
            Heard.Add(command is MatchmakingCommandDto { status: var step } ? $"{step}" : GameEventCode.Get(command.GetType()).DebugName);
        };
    }

    public RoomLink Link { get; }

    /// <summary>Notices, events by their names, steps of the set-up, and the keys of each update in brackets.</summary>
    public List<string> Heard { get; } = [];

    public List<BaseCommandDto> Events { get; } = [];

    /// <returns>What had been heard.</returns>
    public string[] Forget()
    {
        string[] heard = [.. Heard];
        Heard.Clear();
        Events.Clear();
        return heard;
    }
}
