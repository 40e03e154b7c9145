using Fennow.Engine.Animation;
using Fennow.Engine.Objects;

namespace Fennow.Game.UI.Match.Hud.Displays;

/// <summary>The two ways to win, shown while the camera introduces the board.</summary>
public sealed class HudScreenObjectives : Component
{
    public required Animator Animator { get; set; }

    public void Intro() => Animator.SetTrigger("Intro");

    public void Outro() => Animator.SetTrigger("Outro");
}
