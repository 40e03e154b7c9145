using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.Realtime;
using Fennow.Server.Hosting;
using Fennow.Server.Rooms.Lobby;
using Fennow.Server.Rooms.Plugins;

namespace Fennow.Server.Rooms;

/// <summary>
/// A client's message with all that has to be decoded or looked up for it. That is done before the lock which the rooms
/// share, so that a message costs the others no more than what it does there.
/// </summary>
internal sealed record Incoming(ClientMessage Message)
{
    private const int BytesOfUnit = 1024;

    /// <summary>Whose token it shows.</summary>
    public int? Account { get; private init; }

    /// <summary>Who wants a room.</summary>
    public Contestant? Contestant { get; private init; }

    /// <summary>What an event carries; nothing when that cannot be read.</summary>
    public BaseCommandDto? Command { get; private init; }

    /// <summary>Whether it shows the sender's own token, as the set-up asks for.</summary>
    public bool IsIntroduction { get; private init; }

    /// <summary>In units of the sender's budget.</summary>
    public static int PriceOf(Incoming? read, int length) => read?.Contestant is null ? 1 + (length / BytesOfUnit) : AddressBudget.PriceOfSearch;

    /// <param name="sender">0 until the client has shown a token.</param>
    public static Incoming? Read(ReadOnlyMemory<byte> bytes, int sender, RoomAccounts accounts)
    {
        var message = bytes.Length > ClientMessage.LongestBytes ? null : Serializer.Deserialize<ClientMessage>(bytes).Value;
        return message switch
        {
            null => null,
            ClientMessage.Connect { Token: var token } when sender == 0 => new(message) { Account = accounts.Behind(token) },
            ClientMessage.Rejoin { Token: var token } when sender == 0 => new(message) { Account = accounts.Behind(token) },
            ClientMessage.JoinRandomRoom or ClientMessage.CreateRoom when sender != 0 => new(message) { Contestant = accounts.ContestantOf(sender) },
            ClientMessage.RaiseEvent raised when sender != 0 => OfEvent(raised, sender, accounts),
            _ => new(message),
        };
    }

    private static Incoming OfEvent(ClientMessage.RaiseEvent raised, int sender, RoomAccounts accounts)
    {
        var content = raised.Content ?? [];
        var command = Serializer.HasLongerList(content, Board.MostEntities) ? null : Serializer.DeserializeCommand(raised.Code, content).Value;
        return new(raised) { Command = command, IsIntroduction = command is SendUserInfoDto info && accounts.Behind(info.token) == sender };
    }
}
