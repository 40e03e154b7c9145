using MessagePack;

namespace Fennow.Protocol.Match.Realtime;

/// <summary>What a client sends to the real-time service, each as one binary message.</summary>
[Union(0, typeof(Connect))]
[Union(1, typeof(Rejoin))]
[Union(2, typeof(AskTime))]
[Union(3, typeof(JoinRandomRoom))]
[Union(4, typeof(CreateRoom))]
[Union(5, typeof(SetOpen))]
[Union(6, typeof(SetVisible))]
[Union(7, typeof(RaiseEvent))]
[Union(8, typeof(LeaveRoom))]
[Union(9, typeof(Disconnect))]
public abstract record ClientMessage
{
    public const int LongestBytes = 16 * 1024;

    /// <summary>Begins a search: the account gives up any place that it still has.</summary>
    /// <param name="GameVersion">Only players of the same version meet, because their games work out the fight.</param>
    [MessagePackObject]
    public sealed record Connect([property: Key(0)] string? GameVersion, [property: Key(1)] string? Token) : ClientMessage
    {
        public override string ToString() => nameof(Connect);
    }

    /// <summary>In the place of <see cref="Connect"/>: returns to the account's place in a room.</summary>
    [MessagePackObject]
    public sealed record Rejoin([property: Key(0)] string? Room, [property: Key(1)] string? Token) : ClientMessage
    {
        public override string ToString() => nameof(Rejoin);
    }

    /// <param name="AskedAt">By the client's own clock; it comes back with the answer.</param>
    [MessagePackObject]
    public sealed record AskTime([property: Key(0)] long AskedAt) : ClientMessage;

    [MessagePackObject]
    public sealed record JoinRandomRoom([property: Key(0)] string? Filter) : ClientMessage;

    [MessagePackObject]
    public sealed record CreateRoom([property: Key(0)] RoomOptions? Options) : ClientMessage;

    [MessagePackObject]
    public sealed record SetOpen([property: Key(0)] bool IsOpen) : ClientMessage;

    [MessagePackObject]
    public sealed record SetVisible([property: Key(0)] bool IsVisible) : ClientMessage;

    [MessagePackObject]
    public sealed record RaiseEvent([property: Key(0)] byte Code, [property: Key(1)] byte[]? Content) : ClientMessage;

    [MessagePackObject]
    public sealed record LeaveRoom : ClientMessage;

    /// <summary>Tells an end that is meant from a connection that broke.</summary>
    [MessagePackObject]
    public sealed record Disconnect : ClientMessage;
}
