namespace Fennow.Game.Backend.Connection;

/// <inheritdoc cref="IConnectionStatus"/>
public sealed class ConnectionStatus : IConnectionStatus
{
    /// <summary>A weak line loses single pings. So many in a row mean that the host was gone, which says nothing of the line.</summary>
    private const int MissesOfSilence = 3;

    private readonly ConnectionHealth realTime = new(1);
    private readonly ConnectionHealth shortTime = new(3);
    private readonly ConnectionHealth mediumTime = new(15);
    private readonly ConnectionHealth longTime = new(30);
    private int missesInRow;

    public bool ReceivedFirstPing { get; private set; }

    public IConnectionHealth Realtime => realTime;

    public IConnectionHealth ShortTime => shortTime;

    public IConnectionHealth MediumTime => mediumTime;

    public IConnectionHealth LongTime => longTime;

    public void Push(bool reachable, long time)
    {
        ReceivedFirstPing = true;
        ReadOnlySpan<ConnectionHealth> windows = [realTime, shortTime, mediumTime, longTime];
        foreach (var window in windows)
        {
            if (reachable && missesInRow >= MissesOfSilence)
            {
                window.Clear();
            }

            window.Push(reachable, time);
        }

        missesInRow = reachable ? 0 : missesInRow + 1;
    }
}
