using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI.Sprites;
using Fennow.Game.Core.Tasks;

namespace Fennow.Game.Content.Bundles;

/// <summary>Counts the references on one bundle. With the last one go its file and every asset that was read from it.</summary>
internal class AssetBundleInstance : IAssetBundleInstance
{
    private readonly Platform platform;
    private readonly CoroutineRunner coroutineRunner;
    private readonly Lazy<IReadOnlyList<IAssetBundleInstance>> dependencies;
    private FrameTask? load;
    private int useCount;

    public AssetBundleInstance(
        Platform platform, string name, string assetBundleUrl, Func<IReadOnlyList<IAssetBundleInstance>> getDependencies, CoroutineRunner coroutineRunner)
    {
        this.platform = platform;
        this.coroutineRunner = coroutineRunner;
        dependencies = new(getDependencies, LazyThreadSafetyMode.None);
        AssetBundleUrl = assetBundleUrl;
        Source = new BundleSource(name, () => AssetBundleUrl);
    }

    public string AssetBundleUrl { get; protected set; }

    public BundleSource Source { get; }

    public IReadOnlyList<IAssetBundleInstance> Dependencies => dependencies.Value;

    public bool AreDependenciesLoaded { get; private set; }

    public bool IsLoaded { get; private set; }

    public bool IsLoading => useCount > 0 && !IsLoaded;

    public Exception? Error => IsLoaded ? Source.Error : null;

    public T? GetAsset<T>(string assetName)
        where T : class
    {
        if (!IsLoaded)
        {
            throw new InvalidOperationException("Cannot request asset before loading the assetBundle");
        }

        if (Error is not null)
        {
            return null;
        }

        // A sprite is no file of its own but a line of the table.
        if (typeof(T) == typeof(Sprite))
        {
            return platform.Sprites.TryFind(assetName, out var sprite) ? sprite as T : null;
        }

        return platform.Assets.Find<T>(Source.PathOf(assetName));
    }

    /// <summary>What stands in an asset are the files of the folder that bears its name.</summary>
    public T[]? GetAssetWithSubAssets<T>(string assetName)
        where T : class
    {
        var asset = GetAsset<T>(assetName);
        if (Error is not null)
        {
            return null;
        }

        var folder = Source.PathOf(assetName + "/");
        var inner = Source.Paths.Where(path => path.StartsWith(folder, StringComparison.Ordinal))
            .Select(path => Path.ChangeExtension(path, null))
            .Distinct()
            .Select(platform.Assets.Find<T>);
        return [.. inner.Prepend(asset).OfType<T>()];
    }

    public void Load()
    {
        useCount++;

        // A load whose references were all given back may still be running: then this one joins it.
        if (!IsLoaded && load is not { IsOver: false })
        {
            load = coroutineRunner(RunLoad());
        }
    }

    public void Unload()
    {
        if (useCount == 0 || --useCount > 0)
        {
            return;
        }

        IsLoaded = false;
        AreDependenciesLoaded = false;
        Release();
    }

    /// <summary>Lets go of the file and of what was read from it.</summary>
    public void Release()
    {
        Source.Close();
        platform.Assets.Forget(Source);
    }

    private IEnumerator RunLoad()
    {
        // The frame that asks has its own work to do.
        do
        {
            yield return null;
        }
        while (useCount > 0 && !Dependencies.All(static dependency => dependency.IsLoaded));

        if (useCount > 0)
        {
            Source.TryOpen();
            AreDependenciesLoaded = true;
            IsLoaded = true;
        }
    }
}
