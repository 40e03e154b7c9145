namespace Fennow.Game.Content;

/// <summary>Names one scene of the game's content.</summary>
public interface IScenePath
{
    /// <summary>The bundle's name, without a variant.</summary>
    string AssetBundle { get; }

    string SceneName { get; }
}
