namespace Fennow.Game.Content.Downloads;

/// <summary>How a download ended.</summary>
public enum EFileDownloadResult
{
    None = 0,
    Success = 1,
    Cancel = 2,
    DownloadError = 3,
    InternetAccessError = 4,
}

/// <summary>How a download ended, and how each of its files did.</summary>
public sealed record DownloadResult(IReadOnlyList<IFileDownload> AllDownloads, EFileDownloadResult Result)
{
    public IEnumerable<IFileDownload> DownloadSuccess => AllDownloads.Where(file => file is { Complete: true, HasError: false, Canceled: false });

    public IEnumerable<IFileDownload> DownloadErrors => AllDownloads.Where(file => file.HasError);

    public IEnumerable<IFileDownload> CanceledDownload => AllDownloads.Where(file => file.Canceled);

    /// <summary>Also for a download that is not over.</summary>
    public bool HasError => Result != EFileDownloadResult.Success;

    public bool HasCancel => Result == EFileDownloadResult.Cancel;
}
