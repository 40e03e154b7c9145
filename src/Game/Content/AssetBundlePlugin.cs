/*
 * Init makes the instance through which updates are started and stores are created. An update
 * begins at StartUpdating or FetchSize, where the address decides between shipped content and a
 * server. The finished process goes to CreateAssetBundleModule, which builds the store from its
 * address and version data. The static cache members work on the disk and need no Init; a list of
 * pending files kept there carries doubt about the cache over to the next update.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Game.Content.Updates;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Tasks;

namespace Fennow.Game.Content;

/// <summary>The way into the content library: measures and runs an update, and makes the store that loads what it brought.</summary>
public sealed class AssetBundlePlugin
{
    private const string BundlesFolder = "AssetBundles";

    /// <summary>
    /// Null until Init has run, which Instance turns into an exception.
    /// </summary>
    private static readonly PerGame<AssetBundlePlugin?> instance = new(() => null);

    private readonly CoroutineRunner coroutineRunner;
    private readonly IDownloader downloader;
    private readonly Func<bool> hasInternetAccess;

    private AssetBundlePlugin(CoroutineRunner coroutineRunner, IDownloader downloader, Func<bool> hasInternetAccess)
    {
        this.coroutineRunner = coroutineRunner;
        this.downloader = downloader;
        this.hasInternetAccess = hasInternetAccess;
    }

    public static AssetBundlePlugin Instance => instance.Value ?? throw new InvalidOperationException("AssetBundlePlugin.Init() not called yet");

    public static string NormalizedPlatformName => PlatformNameUtil.RunningPlatformFolder;

    /// <summary>Where content from the server is kept.</summary>
    public static string CacheDirectory => $"{PersistentFolder}/{BundlesFolder}/{NormalizedPlatformName}";

    /// <summary>Whether the next update has something to check or to fetch again.</summary>
    public static bool IsCacheInDoubt =>
        GameEngine.Platform.Device.PersistentFolder.Length > 0 && File.Exists($"{CacheDirectory}/{PendingDownloadList.FileName}");

    /// <summary>
    /// Asks the given function anew at each read, so the answer can change between two reads.
    /// </summary>
    public bool HasInternetAccess => hasInternetAccess();

    /// <summary>
    /// Throws on an empty folder, because CacheDirectory would otherwise become
    /// "/AssetBundles/...", a path at the root of the disk.
    /// </summary>
    private static string PersistentFolder => GameEngine.Platform.Device.PersistentFolder is { Length: > 0 } folder
        ? folder
        : throw new InvalidOperationException("Content from a server needs a persistent folder.");

    /// <summary>
    /// A second call replaces the instance, while whoever kept the earlier one goes on with its
    /// runner and downloader.
    /// </summary>
    public static void Init(CoroutineRunner coroutineRunner, IDownloader downloader, Func<bool> hasInternetAccess) =>
        instance.Value = new AssetBundlePlugin(coroutineRunner, downloader, hasInternetAccess);

    public static void Init(CoroutineRunner coroutineRunner, IDownloader downloader, Func<bool> hasInternetAccess, Log logger)
    {
        SetLogger(logger);
        Init(coroutineRunner, downloader, hasInternetAccess);
    }

    public static void SetLogger(Log? logger) => Logger.Init(logger);

    /// <summary>The paths of all files in the cache, from its folder on.</summary>
    public static string[] GetAssetBundleNamesInCache()
    {
        // Names have forward slashes on every system: "cards\a" below the cache folder becomes
        // "cards/a". A cache folder that does not exist yet gives an empty array.
        var cache = CacheDirectory;
        return Directory.Exists(cache)
            ? [.. Directory.EnumerateFiles(cache, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(cache, file).Replace('\\', '/'))]
            : [];
    }

    /// <summary>For when content cannot be read: the next update holds every file of the cache against its checksum.</summary>
    public static void DistrustCache()
    {
        // The folder is tested first because CacheDirectory throws without one, and the store
        // calls this while it handles another error, which that exception would replace. An empty
        // cache gets no list, as there is nothing to check.
        if (GameEngine.Platform.Device.PersistentFolder.Length > 0 && GetAssetBundleNamesInCache() is { Length: > 0 } cached)
        {
            new PendingDownloadList(CacheDirectory).Save(cached);
        }
    }

    /// <param name="platform">The running one when none is named.</param>
    public static string GenerateAssetBundleSourceUrl(string baseUrl, string environment, string? platform = null) =>
        $"{baseUrl}/{environment}/{BundlesFolder}/{platform ?? NormalizedPlatformName}";

    public static VersionData GetLocalVersionData(string localFile) => VersionData.Read(File.ReadAllText(localFile));

    /// <summary>
    /// The game version picks the file name within the folder; a missing file throws.
    /// </summary>
    public static VersionData GetLocalVersionData(string localDirectory, string gameVersion) =>
        GetLocalVersionData(Path.Combine(localDirectory, VersionData.GetFileName(gameVersion)));

    /// <summary>An address that holds the folder of the shipped content means that content; any other means a server.</summary>
    public IUpdateProcess StartUpdating(
        string downloadSourceUrl, string environment, string gameVersion, bool validateIntegrity, GameUpdateFilter? filter = null) =>
        CreateUpdater(downloadSourceUrl, environment, gameVersion, filter).Update(validateIntegrity);

    /// <summary>
    /// Makes an updater of its own and shares none with StartUpdating. Give both the same filter,
    /// or the size measured is not that of the files fetched.
    /// </summary>
    public IFetchSizeProcess FetchSize(string downloadSourceUrl, string environment, string gameVersion, GameUpdateFilter? filter = null) =>
        CreateUpdater(downloadSourceUrl, environment, gameVersion, filter).GetDownloadSize();

    /// <summary>
    /// A process that is complete but has no version data is refused as well.
    /// </summary>
    public Bundles.IAssetBundleModule CreateAssetBundleModule(IUpdateProcess updateProcess) =>
        updateProcess is { Complete: true, VersionData: { } versionData }
            ? CreateAssetBundleModule(updateProcess.AssetBundleUrl, versionData)
            : throw new InvalidOperationException($"The content update is not complete: {updateProcess.Code}");

    /// <summary>
    /// Does not check that an update has finished, so the caller must know that the files of this
    /// version are in place.
    /// </summary>
    public Bundles.IAssetBundleModule CreateAssetBundleModule(string sourceUrl, VersionData versionData) =>
        new Bundles.AssetBundleModule(GameEngine.Platform, coroutineRunner, new ServerUrl(sourceUrl), versionData);

    /// <param name="callback">Is given nothing when the download failed.</param>
    public void GetRemoteVersionData(string remoteUrl, string gameVersion, Action<VersionData?> callback)
    {
        coroutineRunner(Fetch(VersionData.GetFileName(gameVersion)));

        IEnumerator Fetch(string name)
        {
            // Lies directly in the persistent folder, outside CacheDirectory, so
            // GetAssetBundleNamesInCache does not list it.
            var file = $"{PersistentFolder}/{name}";
            var download = downloader.Download(new DownloadFileInfo($"{remoteUrl}/{name}", file, "", 0));
            yield return download;
            // A failed download calls back too, so a caller that waits for the answer is not left
            // hanging.
            callback(download.HasError ? null : GameUpdater.TryReadVersionData(file));
        }
    }

    /// <summary>Whether an address means the content beside the program, and not a server.</summary>
    internal static bool IsShipped(string downloadSourceUrl) =>
        GameEngine.Platform.Device.ContentFolder is { Length: > 0 } shipped && downloadSourceUrl.Contains(shipped, StringComparison.Ordinal);

    /// <summary>
    /// Shipped content lies in one folder for all platforms and is used where it is, so that
    /// updater gets neither the downloader nor the filter. For a server, a missing filter lets
    /// every file through.
    /// </summary>
    private GameUpdater CreateUpdater(string downloadSourceUrl, string environment, string gameVersion, GameUpdateFilter? filter) =>
        IsShipped(downloadSourceUrl)
            ? new GameUpdater_StreamingAssets(
                coroutineRunner, GenerateAssetBundleSourceUrl(downloadSourceUrl, environment, ShippedContent.AnyPlatform), gameVersion)
            : new GameUpdaterServer(
                downloader, coroutineRunner, filter ?? (_ => true), GenerateAssetBundleSourceUrl(downloadSourceUrl, environment), gameVersion);
}
