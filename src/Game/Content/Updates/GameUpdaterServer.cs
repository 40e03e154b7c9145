/*
 * GameUpdater runs this in two steps: LoadVersionData reads the release's file list, fetched anew
 * when online, and DownloadAssetBundles compares it with the cache, deletes what is broken or no
 * longer named, and fetches what is missing. GetMissingFiles makes that comparison for the update
 * and for the size query, by length alone for files outside the pending list and by checksum for
 * those in it. The list is therefore written before a download starts and cleared after damaged
 * files are gone. Steps report through the process's code.
 */
using System.Collections;
using Fennow.Game.Core.Tasks;

namespace Fennow.Game.Content.Updates;

/// <summary>
/// Keeps the local cache in step with the content server. Wherever it is interrupted, a file in the cache is either
/// sound or named in the pending list; so a start with a complete cache reads nothing but the version data.
/// </summary>
public sealed class GameUpdaterServer(
    IDownloader downloader, CoroutineRunner startCoroutine, GameUpdateFilter assetBundleFilter, string baseSourceUrl, string gameVersion)
    : GameUpdater(startCoroutine, baseSourceUrl, gameVersion)
{
    public const int MaxIntegrityCheckPerFrame = 5;

    private readonly PendingDownloadList pendingDownloadList = new(AssetBundlePlugin.CacheDirectory);

    protected override string AssetBundleSourceUrl => ServerUrl.FileScheme + GetAssetBundleDestination;

    protected override string GetAssetBundleDestination { get; } = AssetBundlePlugin.CacheDirectory;

    private static bool HasInternetAccess => AssetBundlePlugin.Instance.HasInternetAccess;

    protected override IEnumerator GetDownloadSize_Internal(FetchSizeProcess fetchSizeProcess)
    {
        // Only version data is fetched here, and online it replaces the local copy; bundles are
        // neither deleted nor downloaded.
        var probe = new UpdateProcess();
        yield return LoadVersionData(probe);
        if (probe.VersionData is not { } versionData)
        {
            fetchSizeProcess.SetSize(FetchSizeProcess.Unknown);
            yield break;
        }

        // Files of unknown size count as 0: two missing bundles of 300 and 500 bytes and a missing
        // manifest give 800.
        yield return GetMissingFiles(WantedFilesOf(versionData), missing => fetchSizeProcess.SetSize(missing.Sum(file => file.Size)));
    }

    protected override IEnumerator LoadVersionData(UpdateProcess updateProcess)
    {
        var local = LocalFile(VersionFileName);
        var file = local;
        // Offline, the version data of an earlier run is read as it stands; both paths stay the
        // same, and nothing is moved below.
        if (HasInternetAccess)
        {
            // The old one stays until the new one reads well: it is what an offline start needs.
            file += ".new";
            yield return Download(updateProcess, [new($"{DownloadUrl}/{VersionFileName}", file, "", 0)], GameUpdateCode.versionDataMissing);
            if (updateProcess.Code == GameUpdateCode.versionDataMissing)
            {
                Logger.Current.Info($"downloadProcess.HasError: {updateProcess.Code}\n{string.Join('\n', updateProcess.Errors)}");
            }

            if (updateProcess.Code != GameUpdateCode.none)
            {
                yield break;
            }
        }

        if (TryReadVersionData(file) is not { } versionData)
        {
            Logger.Current.Warning("The VersionData file doesn't exist.\n");
            updateProcess.Code = GameUpdateCode.versionDataMissing;
            yield break;
        }

        if (file != local)
        {
            File.Move(file, local, overwrite: true);
        }

        updateProcess.VersionData = versionData;
        updateProcess.Code = GameUpdateCode.success;
    }

    protected override IEnumerator DownloadAssetBundles(UpdateProcess updateProcess, VersionData versionData, bool validateIntegrity)
    {
        List<AssetBundleTuple> missing = [];
        yield return GetMissingFiles(WantedFilesOf(versionData), missing.AddRange);

        // Before the clean-up takes the pending list, which alone tells that they are half-written.
        DeleteFiles(missing.Select(file => file.Name));
        // Keeps every file the release names, even those the filter leaves out: they are not
        // fetched, but survive if already cached.
        ClearUnusedFiles([.. versionData.Files.Select(file => file.Name), VersionFileName]);
        if (missing.Count == 0 || !HasInternetAccess)
        {
            updateProcess.Code = missing.Count == 0 ? GameUpdateCode.success : GameUpdateCode.noInternetToDownloadFiles;
            yield break;
        }

        // Any download brings the manifest along; the test keeps it from being ordered twice when
        // it is already among the missing.
        if (!missing.Contains(versionData.Manifest))
        {
            missing.Add(versionData.Manifest);
        }

        // Saved before the first byte arrives: if the run breaks off, the next one finds these
        // names and does not rely on a file's length alone.
        pendingDownloadList.Save(missing.Select(file => file.Name));
        DeleteFiles([versionData.Manifest.Name]);
        yield return Download(updateProcess, [.. missing.Select(OrderOf)], GameUpdateCode.downloadError);
        // RunStep set the code to none before this step, so another value is the download's
        // failure. The pending list stays for the next run.
        if (updateProcess.Code != GameUpdateCode.none)
        {
            yield break;
        }

        List<string> damaged = [];
        if (validateIntegrity)
        {
            yield return Validate(updateProcess, missing, damaged);
        }

        // Damaged files go before the list does. The other way round, a break in between would
        // leave them unlisted, and one of the right length would pass for sound.
        DeleteFiles(damaged);
        pendingDownloadList.Clear();
        updateProcess.Code = damaged.Count > 0 ? GameUpdateCode.integrityError : GameUpdateCode.success;
    }

    /// <summary>Leaves the process's code alone when all went well.</summary>
    private IEnumerator Download(UpdateProcess updateProcess, DownloadFileInfo[] files, GameUpdateCode whenFailed)
    {
        var download = downloader.Download(files);
        download.ProgressionUpdate += updateProcess.Update;
        yield return download;
        // Lost access takes precedence over errors, and Errors is then left as it was.
        if (download.LostInternetAccess)
        {
            updateProcess.Code = GameUpdateCode.noInternetToDownloadFiles;
        }
        else if (download.HasError)
        {
            updateProcess.Errors = download.Errors;
            updateProcess.Code = whenFailed;
        }
    }

    private IEnumerator GetMissingFiles(IEnumerable<AssetBundleTuple> fileNames, Action<List<AssetBundleTuple>> callback)
    {
        var cached = AssetBundlePlugin.GetAssetBundleNamesInCache().ToHashSet();
        // When Load gives null, each cached file counts as pending, so checksums decide instead of
        // length.
        var pending = pendingDownloadList.Load()?.ToHashSet() ?? cached;
        List<AssetBundleTuple> missing = [];
        var checkCount = 0;
        foreach (var file in fileNames)
        {
            var isPending = pending.Contains(file.Name);

            // Without a checksum nothing can tell a whole file from one that was cut off.
            if (!IsWhole(LocalFile(file.Name), file) || (isPending && file.Checksum.Length == 0))
            {
                missing.Add(file);
            }
            else if (isPending)
            {
                if (!CheckFileIntegrity(file))
                {
                    missing.Add(file);
                }

                // Only pending files count here: with 12 of them the loop rests a frame after the
                // 5th and the 10th.
                if (++checkCount % MaxIntegrityCheckPerFrame == 0)
                {
                    yield return null;
                }
            }
        }

        callback(missing);
    }

    private IEnumerator Validate(UpdateProcess updateProcess, List<AssetBundleTuple> files, List<string> damaged)
    {
        updateProcess.EUpdateStep = EUpdateStep.ValidatingFiles;
        var checkCount = 0;
        foreach (var file in files)
        {
            if (!CheckFileIntegrity(file))
            {
                damaged.Add(file.Name);
            }

            // With 12 files this reports 5/12 and then 10/12; the last two are checked without a
            // further report.
            if (++checkCount % MaxIntegrityCheckPerFrame == 0)
            {
                updateProcess.Update((double)checkCount / files.Count, 0, 0, updateProcess.BytesPerSeconds);
                yield return null;
            }
        }
    }

    /// <summary>
    /// A file without a checksum passes here; GetMissingFiles has already put pending ones of that
    /// kind among the missing.
    /// </summary>
    private bool CheckFileIntegrity(AssetBundleTuple file) =>
        file.Checksum.Length == 0 || FileIntegrityChecker.Check(new FileInfo(LocalFile(file.Name)), file.Checksum);

    private void ClearUnusedFiles(HashSet<string> fileNamesToKeep) =>
        DeleteFiles(AssetBundlePlugin.GetAssetBundleNamesInCache().Where(name => !fileNamesToKeep.Contains(name)));

    private void DeleteFiles(IEnumerable<string> names)
    {
        foreach (var file in names.Select(LocalFile).Where(File.Exists))
        {
            File.Delete(file);
        }
    }

    private IEnumerable<AssetBundleTuple> WantedFilesOf(VersionData versionData) => versionData.Files.Where(file => assetBundleFilter(file.Name));

    private DownloadFileInfo OrderOf(AssetBundleTuple file) => new($"{DownloadUrl}/{file.Name}", LocalFile(file.Name), file.Checksum, (uint)file.Size);

    private string LocalFile(string name) => $"{GetAssetBundleDestination}/{name}";
}
