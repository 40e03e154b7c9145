using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;

namespace Fennow.Toolkit.Data;

/// <summary>Names an asset without holding it: it is looked up whenever it is asked for.</summary>
public class UWeakReference<T>
    where T : class
{
    /// <summary>The asset's name.</summary>
    public string Path { get; init; } = "";

    /// <summary>Empty for an asset that is built into the program.</summary>
    public string Bundle { get; init; } = "";

    /// <summary>A label for tools.</summary>
    public string DisplayMe { get; set; } = "";

    public T? Object => Path.Length == 0 ? null : GameEngine.Platform.Assets.Find<T>(new AssetPath(Path, Bundle).ToString());

    public static implicit operator T?(UWeakReference<T> reference) => reference.Object;
}

public sealed class WeakFontAssetReference : UWeakReference<Font>;

public sealed class WeakMaterialReference : UWeakReference<Material>;
