namespace Fennow.Game.Content;

/// <summary>Mind the order: the name comes first, the bundle second.</summary>
public sealed record AssetPath(string AssetName, string AssetBundle) : IAssetPath
{
    public override string ToString() => $"{AssetBundle}/{AssetName}";
}
