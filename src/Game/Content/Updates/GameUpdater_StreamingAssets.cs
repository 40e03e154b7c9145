using System.Collections;
using Fennow.Game.Core.Tasks;

namespace Fennow.Game.Content.Updates;

/// <summary>Takes the content that ships with the program as it lies there: nothing is downloaded or checked.</summary>
public sealed class GameUpdater_StreamingAssets(CoroutineRunner startCoroutine, string baseSourceUrl, string gameVersion)
    : GameUpdater(startCoroutine, baseSourceUrl, gameVersion)
{
    protected override string AssetBundleSourceUrl => DownloadUrl;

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
            Logger.Current.Error($"versionData == null\n{updateProcess.Code}");
            yield break;
        }

        updateProcess.Code = GameUpdateCode.success;
    }

    protected override IEnumerator DownloadAssetBundles(UpdateProcess updateProcess, VersionData versionData, bool validateIntegrity)
    {
        updateProcess.Code = GameUpdateCode.success;
        yield break;
    }
}
