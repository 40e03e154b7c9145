using Fennow.Engine.Objects;

namespace Fennow.Engine.World;

/// <summary>Holds the figure on its object still at one moment of a clip, for sets that are painted.</summary>
public sealed class FigurePose : Component
{
    public string Clip { get; set; } = FigureStateMachine.Idle;

    /// <summary>The fraction of the clip that has passed.</summary>
    public float Moment { get; set; }

    protected override void OnEnabled()
    {
        if (Get<Figure>() is { Animator: var animator })
        {
            animator.Play(Clip, Moment);
            animator.Speed = 0;
        }
    }
}
