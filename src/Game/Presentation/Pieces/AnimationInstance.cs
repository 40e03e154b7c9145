using Fennow.Engine.Tasks;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>One animation that a figure was told to play.</summary>
public sealed class AnimationInstance
{
    private readonly EntityAnimation animation;

    // A trigger is followed at once, and may lead to a state of another name.
    private readonly string state;

    public AnimationInstance(EntityAnimation animation, AnimId animId)
    {
        this.animation = animation;
        animation.Play(animId);
        state = animation.Animator.State?.Name ?? "";
    }

    private AnimatorStateListener? StateListener =>
        animation.Exists ? animation.Get<AnimatorStateListener>() ?? animation.Object.Add<AnimatorStateListener>() : null;

    private bool IsPlaying => animation.Animator.State?.Name == state;

    /// <summary>Nothing to wait for while its state is the current one.</summary>
    public FrameTask? WaitForBegin() => IsPlaying ? null : StateListener?.WaitEnterState(state);

    /// <summary>Nothing to wait for once its state was left.</summary>
    public FrameTask? WaitForEnd() => IsPlaying ? StateListener?.WaitExitState(state) : null;
}
