using Fennow.Engine.Tasks;

namespace Fennow.Game.Content.Bundles;

/// <summary>Hands out the game's content.</summary>
public interface IAssetBundleModule : IDisposable
{
    /// <summary>The variants in which content comes, such as image sizes.</summary>
    IReadOnlyList<string> VariantNames { get; }

    IAssetRequest<T> GetAsset<T>(IAssetPath? assetPath)
        where T : class;

    IAssetWithSubAssetRequest<T> GetAssetWithSubAssets<T>(IAssetPath? assetPath)
        where T : class;

    ISceneRequest GetScene(IScenePath? scenePath);

    /// <summary>Has to be over before anything is asked for.</summary>
    FrameTask? Initialize();

    void SetVariant(string variantName);
}
