/*
 * Answers when the local player reaches a portal tile; the opponent's arrivals are filtered out by
 * TutorialHintModule.
 */
using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;

namespace Fennow.Game.Tutorial.Hints;

/// <summary>The player has reached the enemy's portal.</summary>
public sealed class PortalRushTutorialHint : BaseTutorialHint
{
    protected override ETutorialHintEvent ShowsOn => ETutorialHintEvent.PortalRush;

    /// <summary>
    /// With null the base class skips the tracking.
    /// </summary>
    protected override ETutorialStepAnalytic? Analytic => null;
}
