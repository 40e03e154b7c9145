/*
 * Initialize reads the manifest, makes an instance for each bundle, and then registers their
 * sources with the platform. A request looks its bundle up by name, starts the load of that bundle
 * and its dependencies, and is pumped by a coroutine until it is done or unloaded. Variants must
 * be chosen while their bundles are neither loaded nor loading. Dispose empties both tables, so
 * requests throw until Initialize has run again.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Content.Updates;
using Fennow.Game.Core.Tasks;

namespace Fennow.Game.Content.Bundles;

/// <summary>
/// The store of one release of content, for the game's module of the same name. It answers requests for assets and
/// scenes, and makes each bundle a source of the platform's assets.
/// </summary>
public sealed class AssetBundleModule(Platform platform, CoroutineRunner coroutineRunner, ServerUrl baseUrl, VersionData versionData)
    : IAssetBundleModule
{
    /// <summary>
    /// Keyed by the name without its variant: "cards.hd" and "cards.sd" share the entry "cards".
    /// </summary>
    private readonly Dictionary<string, AssetBundleInstance> assetBundleByName = [];
    /// <summary>
    /// Keeps the order in which the manifest first names each variant, which is also the order of
    /// VariantNames.
    /// </summary>
    private readonly OrderedDictionary<string, List<AssetBundleVariantInstance>> assetBundleByVariant = [];

    public IReadOnlyList<string> VariantNames => assetBundleByVariant.Keys;

    /// <summary>The task fails when the manifest cannot be read or does not fit the version data.</summary>
    public FrameTask Initialize() => coroutineRunner(ReadManifest());

    public IAssetRequest<T> GetAsset<T>(IAssetPath? assetPath)
        where T : class
    {
        // Checked before Take, so a bad path throws without having started a load.
        assetPath.ThrowIfNullOrEmpty();
        return Pumped(new AssetRequest<T>(assetPath, Take(assetPath.AssetBundle)));
    }

    public IAssetWithSubAssetRequest<T> GetAssetWithSubAssets<T>(IAssetPath? assetPath)
        where T : class
    {
        assetPath.ThrowIfNullOrEmpty();
        return Pumped(new AssetWithSubAssetRequest<T>(assetPath, Take(assetPath.AssetBundle)));
    }

    public ISceneRequest GetScene(IScenePath? scenePath)
    {
        scenePath.ThrowIfNullOrEmpty();
        return Pumped(new SceneRequest(platform, scenePath, Take(scenePath.AssetBundle)));
    }

    public void SetVariant(string variantName)
    {
        var name = variantName.ToLowerInvariant();
        // An unknown variant changes nothing; a bundle that is loaded or loading throws.
        foreach (var bundle in assetBundleByVariant.GetValueOrDefault(name, []))
        {
            bundle.SetVariant(name);
        }
    }

    public void Dispose()
    {
        foreach (var bundle in assetBundleByName.Values)
        {
            // Taken from the platform first, so that no lookup reaches a closed source.
            platform.Assets.Remove(bundle.Source);
            bundle.Source.Close();
        }

        assetBundleByName.Clear();
        assetBundleByVariant.Clear();
    }

    private static IEnumerator Pump(IRequest request)
    {
        // Unloaded is tested first, so a request that was given back is not advanced again.
        while (!request.Unloaded && request.MoveNext())
        {
            yield return null;
        }
    }

    private IEnumerator ReadManifest()
    {
        // What an earlier attempt left.
        Dispose();
        foreach (var bundle in LoadManifest().Bundles)
        {
            Add(bundle);
        }

        // Waits until all bundles are added, so a manifest that fails midway has registered none.
        foreach (var bundle in assetBundleByName.Values)
        {
            platform.Assets.Add(bundle.Source);
        }

        // No frame passes in this routine; the statement only makes it an iterator.
        yield break;
    }

    private AssetBundleManifest LoadManifest()
    {
        try
        {
            return AssetBundleManifest.Load(ServerUrl.PathOf(baseUrl.Combine(versionData.AssetbundleVersion)));
        }
        catch
        {
            // Marks the cached files for a check by the next update, then lets the error go on to
            // fail the task.
            AssetBundlePlugin.DistrustCache();
            throw;
        }
    }

    private void Add(AssetBundleManifest.Bundle bundle)
    {
        var rawName = AssetBundleManifest.RawNameOf(bundle.Name);
        // The file name keeps the variant and adds the checksum: "cards.hd" with checksum "ab12"
        // gives "cards.hd_ab12".
        var url = baseUrl.Combine($"{bundle.Name}_{versionData.GetChecksum(bundle.Name)}");
        if (!bundle.IsVariant)
        {
            assetBundleByName.Add(rawName, new AssetBundleInstance(platform, rawName, url, Dependencies, coroutineRunner));
            return;
        }

        // The first variant makes the shared instance and later ones join it. If a plain bundle
        // already has that name, the Add below throws.
        if (assetBundleByName.GetValueOrDefault(rawName) is not AssetBundleVariantInstance instance)
        {
            instance = new AssetBundleVariantInstance(platform, rawName, Dependencies, coroutineRunner);
            assetBundleByName.Add(rawName, instance);
        }

        var variantName = AssetBundleManifest.VariantNameOf(bundle.Name);
        instance.AddVariant(new VariantInfo(variantName, url, bundle.Hash));
        assetBundleByVariant.TryAdd(variantName, []);
        assetBundleByVariant[variantName].Add(instance);

        // Runs only when an instance first needs its dependencies, since the manifest may list
        // them after the bundle that names them.
        IAssetBundleInstance[] Dependencies() => [.. bundle.Dependencies.Select(name => assetBundleByName[AssetBundleManifest.RawNameOf(name)])];
    }

    private AssetBundleInstance Take(string bundleName)
    {
        var bundle = assetBundleByName.GetValueOrDefault(bundleName) ?? throw new KeyNotFoundException($"Missing assetbundle: {bundleName}");
        // A bundle waits until its dependencies are loaded, so they have to be started along with
        // it.
        bundle.LoadAssetBundleAndDependencies();
        return bundle;
    }

    /// <summary>A request completes also when nobody waits on it; on a loaded bundle it does so at once.</summary>
    private T Pumped<T>(T request)
        where T : IRequest
    {
        coroutineRunner(Pump(request));
        return request;
    }
}
