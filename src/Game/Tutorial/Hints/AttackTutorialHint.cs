using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;

namespace Fennow.Game.Tutorial.Hints;

/// <summary>One of the player's units can attack, if need be after a move.</summary>
public sealed class AttackTutorialHint : ReminderTutorialHint
{
    protected override ETutorialHintEvent Done => ETutorialHintEvent.BasicAttackDone;

    protected override ETutorialStepAnalytic? Analytic => ETutorialStepAnalytic.AttackHintv2;

    protected override bool Applies() => CanAttack();
}
