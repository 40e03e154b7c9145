namespace Fennow.Game.Content;

/// <summary>Mind the order: the name comes first, the bundle second.</summary>
public sealed record ScenePath(string SceneName, string AssetBundle) : IScenePath
{
    public override string ToString() => $"{AssetBundle}/{SceneName}";
}
