/*
 * Takes an asset together with its sub-assets as one array, which the base class has it read once
 * the bundle is loaded and drop again on Unload.
 */
namespace Fennow.Game.Content.Bundles;

/// <summary>Reads its assets when the bundle is loaded.</summary>
public sealed class AssetWithSubAssetRequest<T>(IAssetPath assetPath, IAssetBundleInstance assetBundle)
    : BaseAssetRequest(assetPath, assetBundle), IAssetWithSubAssetRequest<T>
    where T : class
{
    public T[]? Assets { get; private set; }

    private protected override void FillAsset(IAssetBundleInstance bundle, string assetName) =>
        Assets = bundle.GetAssetWithSubAssets<T>(assetName);

    private protected override void ClearAsset() => Assets = null;
}
