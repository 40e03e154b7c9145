/*
 * Feeds each ping to four windows of different length, so a single miss fills the shortest at once
 * but moves the longest by only a thirtieth.
 */
namespace Fennow.Game.Backend.Connection;

/// <inheritdoc cref="IConnectionStatus"/>
public sealed class ConnectionStatus : IConnectionStatus
{
    /// <summary>
    /// Holds the last ping alone; InternetConnection reads its miss count, 0 or 1, as the present
    /// state.
    /// </summary>
    private readonly ConnectionHealth realTime = new(1);
    private readonly ConnectionHealth shortTime = new(3);
    private readonly ConnectionHealth mediumTime = new(15);
    private readonly ConnectionHealth longTime = new(30);

    public bool ReceivedFirstPing { get; private set; }

    public IConnectionHealth Realtime => realTime;

    public IConnectionHealth ShortTime => shortTime;

    public IConnectionHealth MediumTime => mediumTime;

    public IConnectionHealth LongTime => longTime;

    public void Push(bool reachable, long time)
    {
        // Set by a miss too.
        ReceivedFirstPing = true;
        ReadOnlySpan<ConnectionHealth> windows = [realTime, shortTime, mediumTime, longTime];
        foreach (var window in windows)
        {
            window.Push(reachable, time);
        }
    }
}
