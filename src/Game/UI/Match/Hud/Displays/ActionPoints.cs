using Fennow.Engine.Objects;

namespace Fennow.Game.UI.Match.Hud.Displays;

/// <summary>One pip: lit while its action is left, ringed while that is being chosen.</summary>
public sealed class ActionPoints : Component
{
    public required SceneObject Lit { get; set; }

    public required SceneObject Ring { get; set; }

    public bool IsDone => !Lit.IsActiveSelf;

    public void Show(bool isAvailable, bool isInUse)
    {
        Lit.SetActive(isAvailable);
        Ring.SetActive(isAvailable && isInUse);
    }
}
