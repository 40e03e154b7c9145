/*
 * Plays the content module and its one bundle at once, serving assets from a dictionary that the
 * test fills through Add. A request by path is checked, counted by Load and given this instance as
 * the bundle to look in; the lookups by name then search the dictionary. It reports itself as
 * initialised and loaded from the start, so there is nothing to wait for.
 */
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Content.Bundles;
using Fennow.Game.Core.Modules;
using IAssetBundleModule = Fennow.Game.Content.IAssetBundleModule;

namespace Fennow.Game.Tests;

/// <summary>Content made by the test, there at once. What was not added fails to load.</summary>
public sealed class TestContent : IAssetBundleModule, IAssetBundleInstance
{
    private readonly Dictionary<string, object> assets = [];

    public string Id => nameof(IAssetBundleModule);

    public string[] Depedencies => [];

    public float Weight => 1;

    public ModuleInitilizationException? InitilizationError => null;

    public bool HasInitilizationError => false;

    public long InitBeginTime => 0;

    public long InitTimeout => 0;

    public long InitEndTime => 0;

    public bool InitComplete => true;

    public bool InitSuccess => true;

    public IReadOnlyList<string> VariantNames => [];

    public bool AreDependenciesLoaded => true;

    public IReadOnlyList<IAssetBundleInstance> Dependencies => [];

    public bool IsLoaded => true;

    public bool IsLoading => false;

    public Exception? Error => null;

    /// <summary>How many requests have not been given back.</summary>
    public int OpenRequests { get; private set; }

    /// <summary>Returns the path under which the asset is found from now on.</summary>
    public AssetPath Add(string name, object asset)
    {
        // Adding a name again replaces the earlier asset instead of throwing.
        assets[name] = asset;
        return new AssetPath(name, "test");
    }

    public IAssetRequest<T> GetAsset<T>(IAssetPath? assetPath)
        where T : class
    {
        // Checked before Load, so that a refused path does not count as an open request.
        assetPath.ThrowIfNullOrEmpty();
        Load();
        return new AssetRequest<T>(assetPath, this);
    }

    public IAssetWithSubAssetRequest<T> GetAssetWithSubAssets<T>(IAssetPath? assetPath)
        where T : class
    {
        assetPath.ThrowIfNullOrEmpty();
        Load();
        return new AssetWithSubAssetRequest<T>(assetPath, this);
    }

    public ISceneRequest GetScene(IScenePath? scenePath) => throw new NotSupportedException("Test content has no scenes.");

    public void SetVariant(string variantName)
    {
    }

    /// <summary>
    /// An asset of another type gives null, just like a name that was never added.
    /// </summary>
    public T? GetAsset<T>(string assetName)
        where T : class => assets.GetValueOrDefault(assetName) as T;

    /// <summary>
    /// The asset itself is the only element; a missing one gives null and not an empty array.
    /// </summary>
    public T[]? GetAssetWithSubAssets<T>(string assetName)
        where T : class => GetAsset<T>(assetName) is { } asset ? [asset] : null;

    public void Load() => OpenRequests++;

    /// <summary>
    /// Nothing stops the count at zero, so giving back more than was requested shows as a negative
    /// number.
    /// </summary>
    public void Unload() => OpenRequests--;

    public FrameTask? Initialize() => null;

    public void ForceKillInitialize()
    {
    }

    public void ResetError()
    {
    }

    public void Dispose()
    {
    }
}
