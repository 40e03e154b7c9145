namespace Fennow.Game.Content.Bundles;

/// <summary>Owns the references on its bundle, taken before it was made.</summary>
public abstract class BaseAssetRequest(IAssetPath assetPath, IAssetBundleInstance assetBundle) : IRequest
{
    private IAssetBundleInstance? assetBundle = assetBundle;

    public event Action? Ready;

    public bool Complete { get; private set; }

    public bool Unloaded { get; private set; }

    public Exception? Error => assetBundle?.Error;

    public object? Current => null;

    /// <summary>May be called several times a frame: by each task that waits, and by the store.</summary>
    public bool MoveNext()
    {
        if (Unloaded)
        {
            throw new InvalidOperationException("Cannot yield on an unloaded request");
        }

        if (Complete || assetBundle is null)
        {
            return false;
        }

        if (!assetBundle.IsLoaded)
        {
            return true;
        }

        FillAsset(assetBundle, assetPath.AssetName);
        Complete = true;
        Ready?.Invoke();
        return false;
    }

    public void Reset()
    {
    }

    public void Unload()
    {
        ClearAsset();
        Complete = false;
        Ready = null;
        Unloaded = true;

        // Forgotten first, so that a second call gives nothing back.
        var bundle = assetBundle;
        assetBundle = null;
        bundle?.UnloadAssetBundleAndDependencies();
    }

    private protected abstract void FillAsset(IAssetBundleInstance bundle, string assetName);

    private protected abstract void ClearAsset();
}
