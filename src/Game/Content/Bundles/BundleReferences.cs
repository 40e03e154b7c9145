namespace Fennow.Game.Content.Bundles;

/// <summary>The references of one request: on its bundle, and one for each way that leads from there to another.</summary>
internal static class BundleReferences
{
    public static void LoadAssetBundleAndDependencies(this IAssetBundleInstance bundle)
    {
        foreach (var dependency in bundle.Dependencies)
        {
            dependency.LoadAssetBundleAndDependencies();
        }

        bundle.Load();
    }

    public static void UnloadAssetBundleAndDependencies(this IAssetBundleInstance bundle)
    {
        bundle.Unload();
        foreach (var dependency in bundle.Dependencies)
        {
            dependency.UnloadAssetBundleAndDependencies();
        }
    }
}
