using Fennow.Engine;
using Fennow.Game.Core.Tasks;

namespace Fennow.Game.Content.Bundles;

/// <summary>One of the files in which a bundle comes.</summary>
public sealed record VariantInfo(string VariantName, string AssetBundleUrl, string Hash);

/// <summary>A bundle that comes in several variants; the first one holds until another is chosen.</summary>
internal sealed class AssetBundleVariantInstance(
    Platform platform, string name, Func<IReadOnlyList<IAssetBundleInstance>> getDependencies, CoroutineRunner coroutineRunner)
    : AssetBundleInstance(platform, name, "", getDependencies, coroutineRunner)
{
    private readonly Dictionary<string, VariantInfo> variantByName = [];

    public void AddVariant(VariantInfo variantInfo)
    {
        variantByName.Add(variantInfo.VariantName, variantInfo);
        if (variantByName.Count == 1)
        {
            AssetBundleUrl = variantInfo.AssetBundleUrl;
        }
    }

    public void SetVariant(string variantName)
    {
        if (IsLoaded || IsLoading)
        {
            throw new InvalidOperationException("Cannot change variant when the bundle is loaded or loading");
        }

        AssetBundleUrl = variantByName[variantName].AssetBundleUrl;
        Release();
    }
}
