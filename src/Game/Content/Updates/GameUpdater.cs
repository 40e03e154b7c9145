using System.Collections;
using System.Text.Json;
using Fennow.Game.Core.Tasks;

namespace Fennow.Game.Content.Updates;

/// <summary>Says whether an update takes care of the bundle file of that name.</summary>
public delegate bool GameUpdateFilter(string fileName);

/// <summary>
/// Brings the content of this version of the game to a place from which it can be loaded: first the version data, then
/// the bundles that it names. Failures are codes of the process, never thrown.
/// </summary>
public abstract class GameUpdater(CoroutineRunner startCoroutine, string downloadUrl, string gameVersion)
{
    public string DownloadUrl { get; } = downloadUrl;

    /// <summary>Where the bundles are loaded from after the update.</summary>
    protected abstract string AssetBundleSourceUrl { get; }

    /// <summary>The folder that holds the content.</summary>
    protected abstract string GetAssetBundleDestination { get; }

    protected string VersionFileName { get; } = VersionData.GetFileName(gameVersion);

    public IUpdateProcess Update(bool validateIntegrity)
    {
        var process = new UpdateProcess();
        process.Task = startCoroutine(Run(process, validateIntegrity));
        return process;
    }

    public IFetchSizeProcess GetDownloadSize()
    {
        var process = new FetchSizeProcess();
        startCoroutine(Measure(process));
        return process;
    }

    /// <summary>Nothing for a file that is not there or is no version data.</summary>
    internal static VersionData? TryReadVersionData(string file)
    {
        try
        {
            return File.Exists(file) ? AssetBundlePlugin.GetLocalVersionData(file) : null;
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Logger.Current.Warning($"{Path.GetFileName(file)} cannot be used: {error.Message}");
            return null;
        }
    }

    /// <summary>Whether a file is there and as long as its release says.</summary>
    protected static bool IsWhole(string path, AssetBundleTuple file) =>
        new FileInfo(path) is { Exists: true, Length: var length } && (file.Size == 0 || length == file.Size);

    protected abstract IEnumerator GetDownloadSize_Internal(FetchSizeProcess fetchSizeProcess);

    /// <summary>Sets the process's code, and its version data with a success.</summary>
    protected abstract IEnumerator LoadVersionData(UpdateProcess updateProcess);

    /// <summary>Sets the process's code.</summary>
    protected abstract IEnumerator DownloadAssetBundles(UpdateProcess updateProcess, VersionData versionData, bool validateIntegrity);

    private IEnumerator Run(UpdateProcess process, bool validateIntegrity)
    {
        process.EUpdateStep = EUpdateStep.VersionData;
        yield return RunStep(process, LoadVersionData(process), GameUpdateCode.versionDataMissing);
        if (process.Code != GameUpdateCode.success || process.VersionData is not { } versionData)
        {
            yield break;
        }

        process.EUpdateStep = EUpdateStep.DownloadingFiles;
        yield return RunStep(process, DownloadAssetBundles(process, versionData, validateIntegrity), GameUpdateCode.downloadError);
        if (process.Code == GameUpdateCode.success)
        {
            process.EUpdateStep = EUpdateStep.Complete;
            process.AssetBundleUrl = AssetBundleSourceUrl;
            process.Complete = true;
        }
    }

    /// <summary>A step that breaks off, as on a full disk, still leaves a code.</summary>
    private IEnumerator RunStep(UpdateProcess process, IEnumerator step, GameUpdateCode whenBroken)
    {
        process.Code = GameUpdateCode.none;
        var task = startCoroutine(step);
        yield return task;
        if (task.Error is { } error)
        {
            process.Errors = [error];
            process.Code = whenBroken;
        }
    }

    private IEnumerator Measure(FetchSizeProcess process)
    {
        var task = startCoroutine(GetDownloadSize_Internal(process));
        yield return task;
        if (task.Error is not null)
        {
            process.SetSize(FetchSizeProcess.Unknown);
        }
    }
}
