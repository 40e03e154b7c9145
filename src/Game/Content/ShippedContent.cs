using Fennow.Game.Content.Downloads;
using Fennow.Game.Content.Updates;
using Fennow.Game.Core;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Content;

/// <summary>The release of content that lies beside the program.</summary>
public static class ShippedContent
{
    public const string Environment = "local";

    /// <summary>In the place of a platform's name: what one system has built serves all.</summary>
    public const string AnyPlatform = "Any";

    /// <summary>The folder of its bundles, manifest and version data.</summary>
    public static string FolderIn(string contentFolder) => AssetBundlePlugin.GenerateAssetBundleSourceUrl(contentFolder, Environment, AnyPlatform);

    /// <summary>A content module that is ready at once, for whatever runs without the launcher: sample screens, benchmarks, tests.</summary>
    public static IAssetBundleModule Open(string? contentFolder = null)
    {
        var platform = GameEngine.Platform;
        FileDownloaderPlugin.Init(platform.Log, maxConcurentDownload: 1, maxRetry: 1);
        AssetBundlePlugin.Init(GameEngine.CoroutineRunner, new AssetBundleDownloader(), () => false, platform.Log);
        var updater = new GameUpdater_StreamingAssets(GameEngine.CoroutineRunner, FolderIn(contentFolder ?? platform.Device.ContentFolder), Installation.Version);
        var module = new AssetBundleModule(updater.Update(validateIntegrity: false));
        module.Initialize();
        return module.InitilizationError is { } failure
            ? throw new InvalidOperationException("The shipped content cannot be read.", failure.Error as Exception)
            : module;
    }
}
