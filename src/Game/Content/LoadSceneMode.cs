namespace Fennow.Game.Content;

/// <summary>What becomes of the scenes that are there when another is loaded.</summary>
public enum LoadSceneMode
{
    /// <summary>Replaces every loaded scene.</summary>
    Single = 0,

    /// <summary>Stands beside the scenes that are there.</summary>
    Additive = 1,
}
