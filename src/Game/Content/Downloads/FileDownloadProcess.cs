/*
 * Keeps the state of one file, for an owner that polls it. Download starts a FileTransfer,
 * TakeOutcome turns its end into Success or Error, and Reset makes a failed file pending again.
 * While the state is None, the transfer alone tells waiting from running: null means pending.
 * Cancel sets a state that TakeOutcome leaves alone, whatever the transfer reports later.
 */
using Fennow.Engine;

namespace Fennow.Game.Content.Downloads;

/// <summary>One file of a download over all its tries. Its state changes on the game's thread alone.</summary>
internal sealed class FileDownloadProcess(FileDownloadRequest request) : IFileDownload
{
    private FileTransfer? transfer;
    private EState state;

    private enum EState
    {
        None,
        Error,
        Success,
        Canceled,
    }

    public FileDownloadRequest MetaData => request;

    public bool IsPending => state == EState.None && transfer is null;

    public bool IsDownloading => state == EState.None && transfer is not null;

    public bool Complete => state != EState.None;

    public bool HasError => state == EState.Error;

    public bool Canceled => state == EState.Canceled;

    public Exception? Exception { get; private set; }

    /// <summary>
    /// Keeps its last count when a try ends, and falls to zero when Reset drops the transfer.
    /// </summary>
    public long BytesReceived => transfer?.BytesReceived ?? 0;

    public long TotalBytesToReceive => transfer?.TotalBytesToReceive ?? 0;

    /// <summary>
    /// Stays zero as long as no length is known, which also avoids a division by zero.
    /// </summary>
    public float Progress => TotalBytesToReceive == 0 ? 0 : (float)BytesReceived / TotalBytesToReceive;

    public int TryCount { get; private set; }

    /// <summary>Epoch milliseconds from which the next try may start.</summary>
    public long NotBefore { get; private set; }

    public ulong ProbeSize() => request.FetchFileSize ? FileTransfer.FetchSize(request.Source) : request.FileSize;

    public void Download()
    {
        if (IsDownloading)
        {
            throw new InvalidOperationException($"Already downloading file : {request}");
        }

        // Reset leaves this count alone, so that it can limit the tries as a whole.
        TryCount++;
        transfer = new FileTransfer(request);
    }

    /// <summary>Takes note when the running try has ended.</summary>
    public void TakeOutcome()
    {
        if (state != EState.None || transfer is not { IsOver: true })
        {
            return;
        }

        Exception = transfer.Error;
        state = Exception is null ? EState.Success : EState.Error;
        if (Exception is not null)
        {
            Logger.Log(LogLevel.Warning, $"Try {TryCount} of {request.Source} failed: {Exception.Message}");
        }
    }

    public void Reset(long notBefore)
    {
        transfer = null;
        state = EState.None;
        Exception = null;
        NotBefore = notBefore;
    }

    /// <summary>
    /// Also turns an Error into Canceled, which rules out another try. A pending file has no
    /// transfer to stop.
    /// </summary>
    public void Cancel()
    {
        transfer?.Cancel();
        state = EState.Canceled;
    }
}
