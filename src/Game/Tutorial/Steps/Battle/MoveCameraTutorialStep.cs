using System.Collections;

namespace Fennow.Game.Tutorial.Steps.Battle;

/// <summary>Notes in a lesson where the camera is meant to look. It moves nothing: the sequences lead the camera.</summary>
public sealed class MoveCameraTutorialStep : BaseTutorialStep
{
    public enum ECameraTarget
    {
        MyHero = 0,
        EnemyHero = 1,
        Portal = 2,
    }

    public ECameraTarget Target { get; init; }

    public float Speed { get; init; }

    public float Zoom { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        yield break;
    }
}
