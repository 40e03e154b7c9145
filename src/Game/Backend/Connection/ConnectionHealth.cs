/*
 * Rates the connection from a ring of the newest pings. Each push overwrites the oldest entry and
 * recomputes the stored figures from the whole ring, so reading them scans nothing.
 */
namespace Fennow.Game.Backend.Connection;

/// <summary>A sliding window over pings, which begins as if it were full of good ones.</summary>
public sealed class ConnectionHealth : IConnectionHealth
{
    private const long AssumedPing = 100;

    private readonly Entry[] status;
    private int index;

    public ConnectionHealth(int length)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(length, 1);
        status = new Entry[length];
        Array.Fill(status, new Entry(Reachable: true, AssumedPing));
    }

    public long AveragePing { get; private set; } = AssumedPing;

    public float MissPingPercent => (float)MissPingCount / status.Length;

    public int MissPingCount { get; private set; }

    public float Health { get; private set; } = 1;

    public void Push(bool reachable, long time)
    {
        status[index++ % status.Length] = new Entry(reachable, time);
        AveragePing = status.Sum(static entry => entry.Reachable ? entry.Time : InternetConnection.Timeout) / status.Length;
        MissPingCount = status.Count(static entry => !entry.Reachable);
        var speed = (float)(InternetConnection.Timeout - AveragePing) / InternetConnection.Timeout;
        // Reads the average and the miss count, so both must be set first. With three entries, two
        // of 100 ms and one miss, the average is 1400, speed 0.65, and health (0.667 + 0.65) / 2,
        // about 0.66.
        Health = (1 - MissPingPercent + speed) / 2;
    }

    private readonly record struct Entry(bool Reachable, long Time);
}
