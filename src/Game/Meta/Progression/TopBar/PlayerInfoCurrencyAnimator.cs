using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.UI.Framework;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.TopBar;

/// <summary>
/// A balance that rolls to its new value: <c>screens/topbar/Purse</c>. However a roll is interrupted, the counter ends on
/// the value that it was told last.
/// </summary>
public sealed class PlayerInfoCurrencyAnimator : Component, IUpdated
{
    private int start;
    private int final;
    private int? shown;
    private double elapsed;
    private SoundId playingLoop = SoundId.Invalid;

    public required Text CounterTxt { get; set; }

    public Animator? CounterAnimator { get; set; }

    /// <summary>Seconds of a roll, whatever the sum.</summary>
    public float Duration { get; set; } = 2;

    /// <summary>A trigger of the animator; empty for none.</summary>
    public string TriggerStartIncrease { get; set; } = "";

    /// <inheritdoc cref="TriggerStartIncrease"/>
    public string TriggerStopIncrease { get; set; } = "";

    [SoundName]
    public SoundId LoopingSfx { get; set; } = SoundId.Invalid;

    /// <summary>In place of <see cref="LoopingSfx"/> while the number falls, when set.</summary>
    [SoundName]
    public SoundId LossLoopingSfx { get; set; } = SoundId.Invalid;

    [SoundName]
    public SoundId LoopEndSfx { get; set; } = SoundId.Invalid;

    public bool IsRolling { get; private set; }

    /// <summary>Shows the count at once. A roll that is on its way to just this count goes on.</summary>
    public void SetCounter(int currencyCount)
    {
        if (!IsRolling || currencyCount != final)
        {
            Init(currencyCount, 0);
        }
    }

    /// <summary>Shows the current count and keeps the change for <see cref="AnimateCounter"/>.</summary>
    public void Init(int currentCurrencyCount, int deltaCurrencyCount)
    {
        StopRolling();
        (start, final) = (currentCurrencyCount, currentCurrencyCount + deltaCurrencyCount);
        Show(start);
    }

    /// <summary>A counter that is switched off takes the new count without a roll.</summary>
    public void AnimateCounter()
    {
        if (!IsRunning || shown == final)
        {
            Show(final);
        }
        else if (!IsRolling)
        {
            (IsRolling, elapsed) = (true, 0);
            playingLoop = final < start && LossLoopingSfx.IsValid ? LossLoopingSfx : LoopingSfx;
            Trigger(TriggerStartIncrease);
            InterfaceSounds.Play(playingLoop);
        }
    }

    /// <summary>Rolls from one count to another; a roll under way turns towards the new count from where it stands.</summary>
    public void Roll(int previous, int current)
    {
        var from = IsRolling && shown is { } reached ? reached : previous;
        Init(from, current - from);
        AnimateCounter();
    }

    /// <summary>For a counter that goes out of sight: it takes its count and falls silent.</summary>
    public void EndRoll()
    {
        if (IsRolling)
        {
            Init(final, 0);
        }
    }

    public void Update()
    {
        if (!IsRolling)
        {
            return;
        }

        elapsed += Platform.Clock.RealFrameTime;
        Show(elapsed < Duration ? (int)Math.Round(double.Lerp(start, final, elapsed / Duration)) : final);
        if (shown == final)
        {
            StopRolling();
            InterfaceSounds.Play(LoopEndSfx);
        }
    }

    protected override void OnDisabled() => EndRoll();

    private void StopRolling()
    {
        if (IsRolling)
        {
            IsRolling = false;
            InterfaceSounds.Stop(playingLoop);
            Trigger(TriggerStopIncrease);
        }
    }

    private void Show(int count)
    {
        if (count != shown)
        {
            shown = count;
            CounterTxt.Write($"{count:n0}");
        }
    }

    private void Trigger(string trigger)
    {
        if (trigger.Length > 0 && CounterAnimator is { Exists: true, IsRunning: true })
        {
            CounterAnimator.SetTrigger(trigger);
        }
    }
}
