using Fennow.Engine.Objects;

namespace Fennow.Game.Meta.Progression.Chests.Preview;

/// <summary>The sun or moon gems that the player has towards a chest: <c>screens/chests/Gems</c>.</summary>
public sealed class GemRow : Component
{
    public List<SceneObject> Gems { get; } = [];

    public void Show(int count)
    {
        foreach (var (index, gem) in Gems.Index())
        {
            gem.SetActive(index < count);
        }
    }
}
