/*
 * Reminds the player to attack; the inherited event handling calls Applies only when the player is
 * to act and the cooldown has run out.
 */
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;

namespace Fennow.Game.Tutorial.Hints;

/// <summary>One of the player's units can attack, if need be after a move.</summary>
public sealed class AttackTutorialHint : ReminderTutorialHint
{
    protected override ETutorialHintEvent Done => ETutorialHintEvent.BasicAttackDone;

    protected override ETutorialStepAnalytic? Analytic => ETutorialStepAnalytic.AttackHintv2;

    /// <summary>
    /// One unit with one target is enough. Entities that are not units are passed over before any
    /// orders are worked out.
    /// </summary>
    protected override bool Applies() =>
        GamePlayEngine.Module<IEntityModule>().GetEntitiesForOwner(LocalPlayer).Exists(static unit => unit.IsUnit && new UnitOrders(unit).Targets.Any());
}
