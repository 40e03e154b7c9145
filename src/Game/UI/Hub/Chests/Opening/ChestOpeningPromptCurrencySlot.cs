/*
 * Shows the amount of one currency won and, if AnimateCounter is set, rolls the balance up by it.
 * SetData stores the numbers and writes the first texts, and switching the object on starts the
 * count. AnimateCounter must therefore be set before both, since each reads it.
 */
using System.Collections;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.UI.Framework;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Hub.Chests.Opening;

/// <summary>Gold, shards or orbs out of a chest. While it shows, the player's balance climbs by them.</summary>
public sealed class ChestOpeningPromptCurrencySlot : Component
{
    private const float CountingSeconds = 2;

    private int deltaCurrencyCount;
    /// <summary>
    /// The balance before the gain; the count ends at this plus deltaCurrencyCount.
    /// </summary>
    private int currentCurrencyCount;

    public required Text CountTxt { get; set; }

    /// <summary>The balance.</summary>
    public required Text UpperCountTxt { get; set; }

    public required Animator CounterAnimator { get; set; }

    /// <summary>Without it there is no balance to see.</summary>
    public bool AnimateCounter { get; set; } = true;

    public float DelayBeforeCounterAnim { get; set; } = 1;

    [SoundName]
    public SoundId LoopingSfx { get; set; } = SoundId.Invalid;

    [SoundName]
    public SoundId LoopEndSfx { get; set; } = SoundId.Invalid;

    public void SetData(int count, int userCurrencyCount)
    {
        (deltaCurrencyCount, currentCurrencyCount) = (count, userCurrencyCount);
        CountTxt.Value = $"x{count}";
        UpperCountTxt.Value = $"{userCurrencyCount}";
        CounterAnimator.Object.SetActive(AnimateCounter);
    }

    protected override void OnEnabled()
    {
        if (AnimateCounter)
        {
            StartTask(Count());
        }
    }

    private IEnumerator Count()
    {
        yield return new WaitForSeconds(DelayBeforeCounterAnim);
        CounterAnimator.SetTrigger("Climb");
        InterfaceSounds.Play(LoopingSfx);
        try
        {
            // Read only after the delay, so SetData must have run by then. A gain of 0 skips the
            // loop but still plays the arrival.
            var final = currentCurrencyCount + deltaCurrencyCount;
            for (var (shown, elapsed) = (currentCurrencyCount, 0d); shown != final; elapsed += Platform.Clock.FrameTime)
            {
                // Each frame starts from the last shown number, not from the first, so the steps
                // compound: at 1 second a shown 140 on its way to 150 becomes 145. From
                // CountingSeconds on the share is 1, which lands exactly on the final number and
                // ends the loop.
                shown = (int)Math.Round(double.Lerp(shown, final, Math.Min(1, elapsed / CountingSeconds)));
                UpperCountTxt.Value = $"{shown}";
                yield return null;
            }
        }
        finally
        {
            // Also when the player goes on before it has arrived.
            InterfaceSounds.Stop(LoopingSfx);
        }

        CounterAnimator.SetTrigger("Arrive");
        InterfaceSounds.Play(LoopEndSfx);
    }
}
