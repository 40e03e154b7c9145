/*
 * Wraps one file download for the updater and passes its progress and results through. Each
 * MoveNext judges the speed before it advances the download. When the speed is too low it cancels
 * the download and ends, and LostInternetAccess then tells the updater why.
 */
using Fennow.Game.Content.Downloads;
using Fennow.Game.Content.Updates;
using Fennow.Game.Core.Time;

namespace Fennow.Game.Content;

/// <summary>A download of content. When it has all but stopped after its first ten seconds, the connection counts as lost.</summary>
public sealed class AssetBundleDownloadProcess : Updates.IDownloadProcess
{
    private const long GraceMilliseconds = 10000;
    private const ulong LeastBytesPerSecond = 10;

    private readonly Downloads.IDownloadProcess download;
    private readonly long startTime = TimeUtil.Epoch;
    private bool speedTooLow;

    public AssetBundleDownloadProcess(Downloads.IDownloadProcess download)
    {
        this.download = download;
        download.OnProgressionUpdate += (percent, received, total, rate) => ProgressionUpdate?.Invoke(percent, received, total, rate);
    }

    public event GameUpdateProgressionUpdate? ProgressionUpdate;

    public bool Complete => download.Complete;

    public bool HasError => download.DownloadResult.HasError;

    /// <summary>
    /// A failed file without an exception is left out, so this can be empty while HasError is true.
    /// </summary>
    public IReadOnlyList<Exception> Errors => [.. download.DownloadResult.DownloadErrors.Select(file => file.Exception).OfType<Exception>()];

    public bool LostInternetAccess => speedTooLow || download.DownloadResult.Result == EFileDownloadResult.InternetAccessError;

    public object? Current => null;

    public bool MoveNext()
    {
        // At 10000 ms a rate of 0 still passes; at 12000 ms a rate of 9 cancels and 10 goes on.
        if (TimeUtil.Epoch - startTime <= GraceMilliseconds || download.BytesPerSecond >= LeastBytesPerSecond)
        {
            return download.MoveNext();
        }

        speedTooLow = true;
        download.Cancel();
        return false;
    }

    public void Reset()
    {
    }
}
