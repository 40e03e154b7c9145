using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;

namespace Fennow.Game.Tutorial.Hints;

/// <summary>One of the player's units has walked into a guard zone.</summary>
public sealed class GuardZoneTutorialHint : BaseTutorialHint
{
    protected override ETutorialHintEvent ShowsOn => ETutorialHintEvent.GuardZoneEnter;

    protected override ETutorialStepAnalytic? Analytic => ETutorialStepAnalytic.GuardZonesv2;
}
