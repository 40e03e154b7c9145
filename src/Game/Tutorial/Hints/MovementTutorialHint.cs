using Fennow.Game.Match.Entities.Players;
using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;

namespace Fennow.Game.Tutorial.Hints;

/// <summary>The hero can move, and nobody could attack instead. A hero who has struck may well stay with its target.</summary>
public sealed class MovementTutorialHint : ReminderTutorialHint
{
    protected override ETutorialHintEvent Done => ETutorialHintEvent.MovementDone;

    protected override ETutorialStepAnalytic? Analytic => ETutorialStepAnalytic.MovementHintv2;

    protected override bool Applies() => LocalHero is { Exists: true } hero
        && new UnitOrders(hero) is { CanMove: true } orders && orders.TargetsFrom(orders.Origin).Count == 0 && !CanAttack();
}
