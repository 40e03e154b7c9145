namespace Fennow.Game.Content.Downloads;

/// <summary>What became of one file of a download.</summary>
public interface IFileDownload
{
    long BytesReceived { get; }

    bool Canceled { get; }

    bool Complete { get; }

    /// <summary>What ended the last try.</summary>
    Exception? Exception { get; }

    bool HasError { get; }

    FileDownloadRequest MetaData { get; }

    float Progress { get; }

    /// <summary>Zero as long as the server has not said it.</summary>
    long TotalBytesToReceive { get; }
}
