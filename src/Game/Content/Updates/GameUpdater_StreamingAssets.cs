/*
 * Checks shipped content in place, with source and destination the same folder, so its download
 * size is zero. The version data is read first, and its file list is then compared with the disk.
 * Both steps report through the update process's code and errors.
 */
using System.Collections;
using Fennow.Game.Core.Tasks;

namespace Fennow.Game.Content.Updates;

/// <summary>
/// Takes the content that ships with the program as it lies there. Nothing can be downloaded, but a game that was copied or
/// unpacked only in part names the files that it lacks.
/// </summary>
public sealed class GameUpdater_StreamingAssets(CoroutineRunner startCoroutine, string baseSourceUrl, string gameVersion)
    : GameUpdater(startCoroutine, baseSourceUrl, gameVersion)
{
    protected override string AssetBundleSourceUrl => DownloadUrl;

    /// <summary>
    /// Equal to the source, so the checks below run on the shipped files themselves.
    /// </summary>
    protected override string GetAssetBundleDestination => DownloadUrl;

    protected override IEnumerator GetDownloadSize_Internal(FetchSizeProcess fetchSizeProcess)
    {
        fetchSizeProcess.SetSize(0);
        yield break;
    }

    protected override IEnumerator LoadVersionData(UpdateProcess updateProcess)
    {
        updateProcess.VersionData = TryReadVersionData(ServerUrl.PathOf($"{GetAssetBundleDestination}/{VersionFileName}"));
        if (updateProcess.VersionData is null)
        {
            updateProcess.Code = GameUpdateCode.versionDataMissing;
            // Errors holds the missing file's name, in the same form as for a damaged bundle.
            updateProcess.Errors = [Lacks(VersionFileName)];
            Logger.Current.Error($"versionData == null\n{updateProcess.Code}");
            yield break;
        }

        updateProcess.Code = GameUpdateCode.success;
    }

    protected override IEnumerator DownloadAssetBundles(UpdateProcess updateProcess, VersionData versionData, bool validateIntegrity)
    {
        var folder = ServerUrl.PathOf(GetAssetBundleDestination);
        // Goes through the whole list without stopping at the first bad file, so Errors names all
        // that fail, the manifest entry included.
        updateProcess.Errors = [.. versionData.Files.Where(file => !IsWhole($"{folder}/{file.Name}", file)).Select(static file => Lacks(file.Name))];
        updateProcess.Code = updateProcess.Errors.Count > 0 ? GameUpdateCode.integrityError : GameUpdateCode.success;
        // Without a yield the method would not compile as an iterator.
        yield break;
    }

    private static FileNotFoundException Lacks(string file) => new($"{file} is missing or not whole.", file);
}
