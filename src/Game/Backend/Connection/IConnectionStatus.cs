namespace Fennow.Game.Backend.Connection;

/// <summary>The connection as the last 1, 3, 15 and 30 pings found it.</summary>
public interface IConnectionStatus
{
    /// <summary>Until then every window reads as healthy.</summary>
    bool ReceivedFirstPing { get; }

    IConnectionHealth Realtime { get; }

    IConnectionHealth ShortTime { get; }

    IConnectionHealth MediumTime { get; }

    IConnectionHealth LongTime { get; }
}
