namespace Fennow.Game.Content;

/// <summary>Names one asset of the game's content.</summary>
public interface IAssetPath
{
    /// <summary>The bundle's name, without a variant.</summary>
    string AssetBundle { get; }

    string AssetName { get; }
}
