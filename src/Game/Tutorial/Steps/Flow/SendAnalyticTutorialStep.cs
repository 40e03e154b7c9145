/*
 * Hands the chosen analytic value to Track and ends in the same pass, adding no wait to the
 * lesson.
 */
using System.Collections;
using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;

namespace Fennow.Game.Tutorial.Steps.Flow;

/// <summary>Reports how far the player has come.</summary>
public sealed class SendAnalyticTutorialStep : BaseTutorialStep
{
    public required ETutorialStepAnalytic Analytic { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        Track(Analytic);
        yield break;
    }
}
