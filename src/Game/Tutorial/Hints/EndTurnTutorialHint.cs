/*
 * Suggests ending the turn once no action remains and no card can be cast; its cooldown falls
 * through UpdateCooldown at a turn's end.
 */
using Fennow.Game.Match;
using Fennow.Game.Match.Flow.Actions;
using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;

namespace Fennow.Game.Tutorial.Hints;

/// <summary>The player has nothing left to do.</summary>
public sealed class EndTurnTutorialHint : BaseTutorialHint
{
    /// <summary>
    /// This event also makes IsForOwnTurn true, which keeps the hint out of the opponent's turn.
    /// </summary>
    protected override ETutorialHintEvent ShowsOn => ETutorialHintEvent.WaitingForAction;

    protected override ETutorialStepAnalytic? Analytic => ETutorialStepAnalytic.EndTurnHintv2;

    protected override bool Applies() => !GamePlayEngine.Module<IGameActionModule>().HasRemainingActions(LocalPlayer) && !CanCastAnyCard();
}
