namespace Fennow.Game.Content.Downloads;

/// <summary>The rate of a download over its last minute.</summary>
public sealed class DownloadTracker
{
    private const int SecondCount = 60;

    private readonly ulong[] downloadProgressTracker = new ulong[SecondCount];
    private int lastIndex;
    private ulong byteReceived;
    private ulong pushCount;

    public ulong BytePerSeconds
    {
        get
        {
            ulong sum = 0;
            foreach (var bytes in downloadProgressTracker)
            {
                sum += bytes;
            }

            return sum / Math.Max(pushCount, 1);
        }
    }

    /// <param name="total">All bytes so far. It falls when a file starts again, which takes nothing from the rate.</param>
    /// <param name="epoch">The time in milliseconds.</param>
    public void Push(ulong total, long epoch)
    {
        var second = (int)(epoch / 1000 % SecondCount);
        if (second != lastIndex)
        {
            downloadProgressTracker[second] = 0;
            lastIndex = second;
        }

        downloadProgressTracker[second] += total - Math.Min(total, byteReceived);
        byteReceived = total;
        pushCount = Math.Min(pushCount + 1, SecondCount);
    }
}
