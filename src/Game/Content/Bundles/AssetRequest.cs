/*
 * Keeps the asset that the base class has it read through FillAsset once the bundle is loaded; it
 * is null before that, after Unload, and when the load failed.
 */
namespace Fennow.Game.Content.Bundles;

/// <summary>Reads its asset when the bundle is loaded.</summary>
public sealed class AssetRequest<T>(IAssetPath assetPath, IAssetBundleInstance assetBundle)
    : BaseAssetRequest(assetPath, assetBundle), IAssetRequest<T>
    where T : class
{
    public T? Asset { get; private set; }

    private protected override void FillAsset(IAssetBundleInstance bundle, string assetName) => Asset = bundle.GetAsset<T>(assetName);

    private protected override void ClearAsset() => Asset = null;
}
