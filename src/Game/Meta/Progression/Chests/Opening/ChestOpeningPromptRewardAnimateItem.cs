using System.Collections;
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.UI.Framework;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Chests.Opening;

/// <summary>How one reward comes out of the chest and leaves again, and the colours that it gives the hall.</summary>
public sealed class ChestOpeningPromptRewardAnimateItem : Component
{
    private const string IdleState = "Idle";
    private const string OutState = "Out";

    /// <summary>For which one that was hurried along stands still before it leaves.</summary>
    private const float GlimpseSeconds = 0.1f;

    public required Animator Animator { get; set; }

    /// <summary>The state with which it enters: the rarer, the grander.</summary>
    public string TriggerIn { get; set; } = "Rise";

    public float OutroAnimationDuration { get; set; }

    public Color AlchemyCircleColor { get; set; } = Color.White;

    /// <summary>Hue, saturation and brightness.</summary>
    public Vector3 BackgroundHsbColor { get; set; } = new(0, 1, 1);

    [SoundName]
    public SoundId SoundId { get; set; } = SoundId.Invalid;

    public bool IsIdle() => Animator.State?.Tag == IdleState;

    public void Show()
    {
        Object.SetActive(true);
        Animator.SetTrigger(TriggerIn);
        InterfaceSounds.Play(SoundId);
    }

    public void Hide() => StartTask(Leave());

    private IEnumerator Leave()
    {
        if (!IsIdle())
        {
            Animator.SetTrigger(IdleState);
            yield return new WaitForSeconds(GlimpseSeconds);
        }

        Animator.SetTrigger(OutState);
        yield return new WaitForSeconds(OutroAnimationDuration);
        Object.SetActive(false);
    }
}
