using System.Collections;

namespace Fennow.Game.Content.Downloads;

public delegate void DownloadProgressionUpdate(double percent, ulong byteReceived, ulong totalByteToReceive, ulong bytesPerSecond);

/// <summary>The download of a list of files. Yield it in a task: each step looks after the files once.</summary>
public interface IDownloadProcess : IEnumerator
{
    event DownloadProgressionUpdate? OnProgressionUpdate;

    ulong BytesReceived { get; }

    bool Complete { get; }

    DownloadResult DownloadResult { get; }

    /// <summary>Above 1 when the server sends more than the requests said.</summary>
    float Progress { get; }

    ulong TotalBytesToReceive { get; }

    ulong BytesPerSecond { get; }

    void Cancel();
}
