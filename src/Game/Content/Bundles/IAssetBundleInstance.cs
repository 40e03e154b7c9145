namespace Fennow.Game.Content.Bundles;

/// <summary>One bundle of content, loaded as long as somebody holds a reference on it.</summary>
public interface IAssetBundleInstance
{
    bool AreDependenciesLoaded { get; }

    IReadOnlyList<IAssetBundleInstance> Dependencies { get; }

    /// <summary>Also true after a load that failed: then <see cref="Error"/> is set and no asset is found.</summary>
    bool IsLoaded { get; }

    bool IsLoading { get; }

    Exception? Error { get; }

    T? GetAsset<T>(string assetName)
        where T : class;

    T[]? GetAssetWithSubAssets<T>(string assetName)
        where T : class;

    /// <summary>Takes a reference; the first one loads the bundle.</summary>
    void Load();

    /// <summary>Gives a reference back; the last one unloads the bundle.</summary>
    void Unload();
}
