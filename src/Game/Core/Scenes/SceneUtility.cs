using Fennow.Game.Core.Modules;

namespace Fennow.Game.Core.Scenes;

/// <summary>Searches all scenes at once.</summary>
public static class SceneUtility
{
    /// <summary>In the loaded scenes, then among the objects that outlive them.</summary>
    public static List<T> FindAllComponentsOf<T>(bool includeInactive = false)
        where T : class => GameEngine.Platform.Scenes.FindAll<T>(includeInactive);
}
