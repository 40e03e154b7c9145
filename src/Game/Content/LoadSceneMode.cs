namespace Fennow.Game.Content;

public enum LoadSceneMode
{
    /// <summary>Replaces every loaded scene.</summary>
    Single = 0,

    /// <summary>Stands beside the scenes that are there.</summary>
    Additive = 1,
}
