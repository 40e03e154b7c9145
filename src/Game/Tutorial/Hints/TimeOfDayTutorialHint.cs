/*
 * Answers to a change of day and night; a change during the cooldown is passed over and not made
 * up for later.
 */
using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;

namespace Fennow.Game.Tutorial.Hints;

/// <summary>Day and night have changed.</summary>
public sealed class TimeOfDayTutorialHint : BaseTutorialHint
{
    protected override ETutorialHintEvent ShowsOn => ETutorialHintEvent.DayNightChange;

    protected override ETutorialStepAnalytic? Analytic => ETutorialStepAnalytic.TimeOfDayHintv2;
}
