namespace Fennow.Game.Match.Protocol.Reconnection;

/// <summary>Tells how the connection to the real-time service is doing.</summary>
public interface IPhotonStatusHandler
{
    /// <summary>The client is back in its room.</summary>
    event Action Reconnected;

    /// <summary>For any reason, and perhaps more than once for the same.</summary>
    event Action Disconnected;

    /// <summary>There is no way back into the room.</summary>
    event Action FatalDisconnect;

    bool Connected { get; }

    bool IsInRoom { get; }

    /// <summary>Whether this client is in the room, and has heard nothing of the other one for longer than its pings take.</summary>
    bool IsOpponentAway { get; }

    /// <summary>When the last ping of either player ran here, in epoch milliseconds.</summary>
    long LastPing { get; }
}
