using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Content.Updates;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Time;

namespace Fennow.Game.Content;

/// <summary>Makes the store of a finished content update, a <see cref="Bundles.AssetBundleModule"/>, one of the game's modules.</summary>
public sealed class AssetBundleModule(IUpdateProcess gameUpdateProcess) : IAssetBundleModule
{
    private readonly Bundles.IAssetBundleModule module = AssetBundlePlugin.Instance.CreateAssetBundleModule(gameUpdateProcess);
    private bool isInitialized;

    public string Id => nameof(IAssetBundleModule);

    public string[] Depedencies => [];

    public float Weight => 1;

    public long InitTimeout => 15000;

    public ModuleInitilizationException? InitilizationError { get; private set; }

    public bool HasInitilizationError => InitilizationError is not null;

    public long InitBeginTime { get; private set; }

    public long InitEndTime { get; private set; }

    public bool InitComplete { get; private set; }

    /// <summary>Also before the first attempt, which the start-up makes ahead of all other modules.</summary>
    public bool InitSuccess => !HasInitilizationError && (isInitialized || !InitComplete);

    public IReadOnlyList<string> VariantNames => module.VariantNames;

    public FrameTask? Initialize() => isInitialized ? null : GameEngine.CoroutineRunner(Attempt());

    public IAssetRequest<T> GetAsset<T>(IAssetPath? assetPath)
        where T : class => module.GetAsset<T>(assetPath);

    public IAssetWithSubAssetRequest<T> GetAssetWithSubAssets<T>(IAssetPath? assetPath)
        where T : class => module.GetAssetWithSubAssets<T>(assetPath);

    public ISceneRequest GetScene(IScenePath? scenePath) => module.GetScene(scenePath);

    public void SetVariant(string variantName) => module.SetVariant(variantName);

    public void ForceKillInitialize() => InitilizationError = new ModuleInitilizationException(1, null);

    public void ResetError() => InitilizationError = null;

    public void Dispose() => module.Dispose();

    private IEnumerator Attempt()
    {
        InitComplete = false;
        InitBeginTime = TimeUtil.Epoch;
        var task = module.Initialize();
        yield return task;

        // A manifest that cannot be read is a failed module, so that the player is offered a retry.
        isInitialized = task?.Error is null;
        InitilizationError = isInitialized ? null : new ModuleInitilizationException(1, task?.Error);
        InitEndTime = TimeUtil.Epoch;
        InitComplete = true;
    }
}
