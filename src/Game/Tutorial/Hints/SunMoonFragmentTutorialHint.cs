/*
 * Answers to a gem's appearance, which is also reported at the start of a match if one already
 * lies there; that first report finds a hint only when Cooldown is zero.
 */
using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;

namespace Fennow.Game.Tutorial.Hints;

/// <summary>A gem has appeared.</summary>
public sealed class SunMoonFragmentTutorialHint : BaseTutorialHint
{
    protected override ETutorialHintEvent ShowsOn => ETutorialHintEvent.FragmentSpawn;

    protected override ETutorialStepAnalytic? Analytic => ETutorialStepAnalytic.SunMoonFragmentsHintv2;
}
