using Fennow.Engine;

namespace Fennow.Game.Content.Downloads;

/// <summary>Fetches files over HTTP, a few at a time and with retries. It knows nothing of bundles.</summary>
public sealed class FileDownloaderPlugin
{
    private static readonly PerGame<FileDownloaderPlugin?> instance = new(() => null);

    private readonly int maxConcurentDownload;
    private readonly int maxRetry;
    private readonly Func<bool> hasInternetAccess;

    private FileDownloaderPlugin(int maxConcurentDownload, int maxRetry, Func<bool> hasInternetAccess)
    {
        this.maxConcurentDownload = maxConcurentDownload;
        this.maxRetry = maxRetry;
        this.hasInternetAccess = hasInternetAccess;
    }

    public static FileDownloaderPlugin Instance => instance.Value ?? throw new InvalidOperationException("FileDownloaderPlugin.Init() not called yet");

    /// <summary>The least that a message must be to reach the log.</summary>
    public static LogLevel LoggingLevel
    {
        get => Logger.Level;
        set => Logger.Level = value;
    }

    public bool HasInternetAccess => hasInternetAccess();

    /// <param name="maxRetry">How often one file may be started, the first time included.</param>
    public static void Init(Log logHandler, int maxConcurentDownload, int maxRetry, Func<bool>? hasInternetAccess = null)
    {
        Logger.Init("File Downloader", logHandler);
        instance.Value = new FileDownloaderPlugin(maxConcurentDownload, maxRetry, hasInternetAccess ?? (() => true));
    }

    public IDownloadProcess Download(string source, string destination, int timeout = 0) =>
        Download([new FileDownloadRequest(source, destination, Timeout: timeout)]);

    public IDownloadProcess Download(IEnumerable<FileDownloadRequest> requests) => Download(maxConcurentDownload, requests);

    /// <summary>Nothing starts before a task yields the process.</summary>
    public IDownloadProcess Download(int concurentDownload, IEnumerable<FileDownloadRequest> requests) =>
        new DownloadProcess(requests, concurentDownload, maxRetry, hasInternetAccess);
}
