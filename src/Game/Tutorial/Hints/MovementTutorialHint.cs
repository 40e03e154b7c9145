/*
 * Reminds the player to move the hero, starting its cooldown afresh whenever a movement is done.
 */
using Fennow.Game.Match.Entities.Players;
using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;

namespace Fennow.Game.Tutorial.Hints;

/// <summary>The hero can move.</summary>
public sealed class MovementTutorialHint : ReminderTutorialHint
{
    protected override ETutorialHintEvent Done => ETutorialHintEvent.MovementDone;

    protected override ETutorialStepAnalytic? Analytic => ETutorialStepAnalytic.MovementHintv2;

    /// <summary>
    /// Exists is tested first, so no orders are worked out for a hero that is gone.
    /// </summary>
    protected override bool Applies() => LocalHero is { Exists: true } hero && new UnitOrders(hero).CanMove;
}
