using Fennow.Engine.Objects;
using Fennow.Engine.World;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>Stands beside a figure, and lets it light up and recoil when it is hit.</summary>
public sealed class HitReaction : Component, IUpdated
{
    private const float FlashSeconds = 0.18f;
    private const float BrightestFlash = 0.85f;

    public required Figure Figure { get; init; }

    private float Flash
    {
        get => Figure.Material.GetFloat(Material.Flash);
        set => Figure.Material.SetFloat(Material.Flash, value);
    }

    public void Begin()
    {
        (Flash, IsEnabled) = (BrightestFlash, true);

        // The rules may be waiting for a mark of any other clip.
        if (Figure.Animator.State?.Name is FigureStateMachine.Idle or FigureStateMachine.Hurt)
        {
            Figure.Play(FigureStateMachine.Hurt);
        }
    }

    public void Update()
    {
        Flash -= BrightestFlash * (float)Platform.Clock.FrameTime / FlashSeconds;
        IsEnabled = Flash > 0;
    }

    protected override void OnDisabled() => Flash = 0;
}
