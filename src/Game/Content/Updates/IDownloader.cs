/*
 * Turns file infos into a download process for the caller to yield; a single file goes through the
 * array form, so an implementer need write only that.
 */
namespace Fennow.Game.Content.Updates;

/// <summary>Fetches files for the updater.</summary>
public interface IDownloader
{
    IDownloadProcess Download(DownloadFileInfo[] downloadFileInfos);

    IDownloadProcess Download(DownloadFileInfo downloadFileInfo) => Download([downloadFileInfo]);
}
