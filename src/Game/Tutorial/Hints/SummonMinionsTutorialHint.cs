/*
 * Reminds the player to summon, starting its cooldown afresh whenever a hireling is summoned.
 */
using Fennow.Game.Match;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Spells;
using Fennow.Protocol.Match;
using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;

namespace Fennow.Game.Tutorial.Hints;

/// <summary>The hero could summon, and none of the player's hirelings is on the board.</summary>
public sealed class SummonMinionsTutorialHint : ReminderTutorialHint
{
    protected override ETutorialHintEvent Done => ETutorialHintEvent.HirelingSummoned;

    protected override ETutorialStepAnalytic? Analytic => ETutorialStepAnalytic.SummonMinionv2;

    /// <summary>
    /// The hero must still have its combat action, and every entry of Minions must be free to be
    /// summoned: with three entries, one refusal holds the hint back. All is also true for an empty
    /// list.
    /// </summary>
    protected override bool Applies() =>
        GamePlayEngine.Module<IGameActionModule>().CanDoAction(LocalHero.Id, EPlayerActionType.Combat)
        && GamePlayEngine.Module<IPlayerModule>().GetLocalPlayerInfo().Minions.All(static summons =>
            GamePlayEngine.Module<IInGameHirelingsModule>().CanSummonHireling(LocalPlayer, summons) == EUserActionError.None);
}
