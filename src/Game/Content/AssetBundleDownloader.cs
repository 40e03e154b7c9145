using Fennow.Game.Content.Downloads;
using Fennow.Game.Content.Updates;

namespace Fennow.Game.Content;

/// <summary>Hands the updater's orders to the file downloader. The updater checks the files itself.</summary>
public sealed class AssetBundleDownloader : IDownloader
{
    private const int TimeoutMilliseconds = 5000;

    private readonly FileDownloaderPlugin fileDownloader = FileDownloaderPlugin.Instance;

    public Updates.IDownloadProcess Download(DownloadFileInfo[] downloadFileInfos) => new AssetBundleDownloadProcess(fileDownloader.Download(
        downloadFileInfos.Select(file => new FileDownloadRequest(file.Source, file.Destination, file.FileSize, Timeout: TimeoutMilliseconds))));
}
