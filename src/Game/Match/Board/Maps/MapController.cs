using Fennow.Engine.Objects;

namespace Fennow.Game.Match.Board.Maps;

/// <summary>Shows and hides a map's scene, which stays loaded from one match to the next.</summary>
public sealed class MapController : Component
{
    public List<SceneObject> GameObjects { get; set; } = [];

    public void ToggleScene(bool isEnable) => GameObjects.ForEach(part => part.SetActive(isEnable));
}
