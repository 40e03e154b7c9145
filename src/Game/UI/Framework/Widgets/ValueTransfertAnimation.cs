using System.Collections;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Framework.Widgets;

/// <summary>Shows a gain or a loss flowing into a total: one label counts up as the other counts down.</summary>
public class ValueTransfertAnimation : Component
{
    private int startCount;
    private int delta;
    private FrameTask? counting;

    /// <summary>Not raised for a count that was cut short by switching the widget off.</summary>
    public event Action? Complete;

    public required Text ValueLabel { get; set; }

    public required Text DeltaLabel { get; set; }

    public float DeltaPerSeconds { get; set; } = 10;

    /// <summary>Also hides it from the start when there is nothing to count.</summary>
    public bool HideDeltaOnComplete { get; set; }

    public Animator? ValueAnimator { get; set; }

    public Animator? DeltaAnimator { get; set; }

    /// <summary>A trigger of both animators; empty for none.</summary>
    public string TriggerStartIncrease { get; set; } = "";

    /// <inheritdoc cref="TriggerStartIncrease"/>
    public string TriggerStopIncrease { get; set; } = "";

    [SoundName]
    public SoundId LoopingSfx { get; set; } = SoundId.Invalid;

    [SoundName]
    public SoundId LoopEndSfx { get; set; } = SoundId.Invalid;

    public void Init(int startCount, int delta)
    {
        (this.startCount, this.delta) = (startCount, delta);
        if (DeltaPerSeconds <= 0)
        {
            DeltaPerSeconds = 1;
        }

        Show(counted: 0);
        if (HideDeltaOnComplete)
        {
            DeltaLabel.Object.SetActive(delta != 0);
        }
    }

    /// <summary>Does nothing while the widget is switched off, or counting already.</summary>
    public void Animate()
    {
        if (counting is not { IsOver: false })
        {
            counting = StartTask(Count());
        }
    }

    protected override void OnDisabled()
    {
        if (counting is not null)
        {
            StopTasks();
            counting = null;
            InterfaceSounds.Stop(LoopingSfx);
            InterfaceSounds.Stop(LoopEndSfx);
        }
    }

    private IEnumerator Count()
    {
        if (delta != 0)
        {
            Trigger(TriggerStartIncrease);
            InterfaceSounds.Play(LoopingSfx);
            yield return Roll();
            Trigger(TriggerStopIncrease);
            InterfaceSounds.Stop(LoopingSfx);
            InterfaceSounds.Play(LoopEndSfx);
        }

        if (HideDeltaOnComplete)
        {
            DeltaLabel.Object.SetActive(false);
        }

        Complete?.Invoke();
    }

    private IEnumerator Roll()
    {
        var duration = Math.Abs(delta) / DeltaPerSeconds;
        var elapsed = 0d;
        for (var shown = 0; shown != delta;)
        {
            elapsed += Platform.Clock.RealFrameTime;
            var counted = (int)Math.Round(delta * Math.Min(elapsed / duration, 1));
            if (counted != shown)
            {
                Show(shown = counted);
            }

            yield return null;
        }
    }

    private void Show(int counted)
    {
        var rest = delta - counted;
        ValueLabel.Write($"{startCount + counted:n0}");
        DeltaLabel.Value = rest > 0 ? $"+{rest}" : $"{rest}";
    }

    private void Trigger(string trigger)
    {
        if (trigger.Length > 0)
        {
            ValueAnimator?.SetTrigger(trigger);
            DeltaAnimator?.SetTrigger(trigger);
        }
    }
}
