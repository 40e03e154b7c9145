/*
 * Runs a download as a task that is polled. The first MoveNext adds up the expected sizes; every
 * step then checks the line and calls Poll, which reads the state of the files and writes the
 * totals that the properties show. The bytes arrive elsewhere, but retries, new starts and the
 * final result come about only when MoveNext is called. It returns false once every file has ended
 * or the line is gone.
 */
using Fennow.Game.Core.Time;

namespace Fennow.Game.Content.Downloads;

/// <summary>Starts the files of a download, at most one a frame, starts failed ones again after a pause, and adds up their progress.</summary>
internal sealed class DownloadProcess : IDownloadProcess
{
    private const long RetryPauseMilliseconds = 1000;

    /// <summary>A weak line loses single pings. Only when no byte has come for so long does one mean that the line is gone.</summary>
    private const long SilenceMilliseconds = 1000;

    private readonly FileDownloadProcess[] downloadList;
    private readonly int maxConcurentDownload;
    private readonly int maxRetry;
    private readonly Func<bool> hasInternetAccess;
    private readonly DownloadTracker downloadTracker = new();
    private bool isStarted;
    private long lastArrival;

    public DownloadProcess(IEnumerable<FileDownloadRequest> requests, int maxConcurentDownload, int maxRetry, Func<bool> hasInternetAccess)
    {
        downloadList = [.. requests.Select(request => new FileDownloadProcess(request))];
        this.maxConcurentDownload = maxConcurentDownload;
        this.maxRetry = maxRetry;
        this.hasInternetAccess = hasInternetAccess;
        // Holds the same array, so the lists in the result follow the files while they run; only
        // Result has to be set at the end.
        DownloadResult = new DownloadResult(downloadList, EFileDownloadResult.None);
    }

    public event DownloadProgressionUpdate? OnProgressionUpdate;

    public ulong BytesReceived { get; private set; }

    public bool Complete { get; private set; }

    public DownloadResult DownloadResult { get; private set; }

    public float Progress { get; private set; }

    public ulong TotalBytesToReceive { get; private set; }

    public ulong BytesPerSecond => downloadTracker.BytePerSeconds;

    public object? Current => null;

    public bool MoveNext()
    {
        if (!isStarted)
        {
            // Waits for the server in turn for each file that asks for its size, so the first step
            // may take long.
            TotalBytesToReceive = downloadList.Aggregate(0UL, (sum, file) => sum + file.ProbeSize());
            isStarted = true;
            OnProgressionUpdate?.Invoke(0, 0, TotalBytesToReceive, 0);
        }

        var now = TimeUtil.Epoch;
        // lastArrival starts at zero, so a download that begins without access ends on its first
        // step. Later, 1000 ms without a byte are still borne, 1001 are not.
        if (!hasInternetAccess() && now - lastArrival > SilenceMilliseconds)
        {
            Cancel();
            DownloadResult = DownloadResult with { Result = EFileDownloadResult.InternetAccessError };
            return false;
        }

        Poll(now);
        if (Complete)
        {
            // One file that failed for good outweighs any that were cancelled.
            DownloadResult = DownloadResult with
            {
                Result = DownloadResult.DownloadErrors.Any() ? EFileDownloadResult.DownloadError
                    : DownloadResult.CanceledDownload.Any() ? EFileDownloadResult.Cancel
                    : EFileDownloadResult.Success,
            };
        }

        return !Complete;
    }

    public void Cancel()
    {
        foreach (var file in downloadList)
        {
            // What failed and has tries left must not start again either.
            if (!file.Complete || MayRetry(file))
            {
                file.Cancel();
            }
        }
    }

    public void Reset()
    {
    }

    /// <summary>
    /// With maxRetry at 3, a file goes again after its second failure and keeps its error after the
    /// third.
    /// </summary>
    private bool MayRetry(FileDownloadProcess file) => file.HasError && file.TryCount < maxRetry;

    private void Poll(long now)
    {
        var isComplete = true;
        var running = 0;
        ulong bytes = 0;
        FileDownloadProcess? next = null;
        foreach (var file in downloadList)
        {
            file.TakeOutcome();
            if (MayRetry(file))
            {
                // A failure noted at 5000 may go again from 6001. The reset has to come before
                // Complete is read below, or the download could end with tries left.
                file.Reset(notBefore: now + RetryPauseMilliseconds + 1);
            }

            isComplete &= file.Complete;
            bytes += (ulong)file.BytesReceived;
            running += file.IsDownloading ? 1 : 0;
            // Takes the first in the list whose pause is over, so a file that waits for its retry
            // does not hold up those behind it.
            next ??= file.IsPending && now >= file.NotBefore ? file : null;
        }

        if (running < maxConcurentDownload)
        {
            next?.Download();
        }

        var percent = TotalBytesToReceive == 0 ? 0 : (double)bytes / TotalBytesToReceive;
        OnProgressionUpdate?.Invoke(percent, bytes, TotalBytesToReceive, BytesPerSecond);
        Complete = isComplete;
        // Compares with the round before, so it must stand before BytesReceived is overwritten.
        lastArrival = bytes > BytesReceived ? now : lastArrival;
        BytesReceived = bytes;
        Progress = (float)percent;
        downloadTracker.Push(bytes, now);
    }
}
