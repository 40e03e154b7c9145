using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Meta.Progression;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.Tutorial;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Match.Flow;

/// <summary>Reports the beginning and the end of a match. The training battles have events of their own.</summary>
internal static class MatchAnalytics
{
    private static ITutorialModule Tutorial => GameEngine.Module<ITutorialModule>();

    private static ETutorialMainStep Step => Tutorial.CurrentMainStep;

    private static bool IsTraining => Tutorial.GetBattleType() == EBattleType.Training;

    private static int Tier => GameEngine.Module<IAccountModule>().CurrentTier;

    private static string HeroName =>
        GameEngine.Module<IDatabasesModule>().Entities[GamePlayEngine.Module<IPlayerModule>().GetLocalPlayerInfo().HeroDefinitionId]
            is CharacterDefinition hero ? hero.CharacterId.ToString() : "";

    public static void TrackStart()
    {
        if (!IsTraining)
        {
            Track(new AnalyticGameStartEvent(HeroName, Tier, Tutorial.GetBattleType()));
            return;
        }

        Track(new AnalyticTutorialEvent(Step switch
        {
            ETutorialMainStep.Training_Battle_1 => AnalyticTutorialEvent.ETutorialStepAnalytic.TrainingBattle01Startv2,
            ETutorialMainStep.Training_Battle_2 => AnalyticTutorialEvent.ETutorialStepAnalytic.TrainingBattle02Startv2,
            _ => AnalyticTutorialEvent.ETutorialStepAnalytic.TrainingBattle03Startv2,
        }));
        Track(new AnalyticTrainingEvent(Step, AnalyticTrainingEvent.ETrainingSatus.Start, HeroName));
    }

    public static void TrackForfeit() => Track(IsTraining ? new AnalyticTrainingForfeitEvent(Step) : new AnalyticForfeitEvent());

    public static void TrackConnectionLost(bool namesHero) => Track(IsTraining
        ? new AnalyticTrainingFailToCompleteEvent(Step, namesHero ? HeroName : "", AnalyticTrainingFailToCompleteEvent.EFailReason.ConnectionLost)
        : new AnalyticGameFailToCompleteEvent(namesHero ? HeroName : "", AnalyticGameFailToCompleteEvent.EFailReason.ConnectionLost));

    public static void TrackCanceled() => Track(IsTraining
        ? new AnalyticTrainingFailToCompleteEvent(Step, HeroName, AnalyticTrainingFailToCompleteEvent.EFailReason.Canceled)
        : new AnalyticGameFailToCompleteEvent(HeroName, AnalyticGameFailToCompleteEvent.EFailReason.Canceled));

    /// <param name="step">That at the start of the match: a victory may have moved the tutorial on before its result comes.</param>
    public static void TrackResult(EndOfGamePlayerUpdate result, ETutorialMainStep step, EBattleType battleType) => Track(battleType == EBattleType.Training
        ? new AnalyticTrainingEvent(step, result.winner ? AnalyticTrainingEvent.ETrainingSatus.Win : AnalyticTrainingEvent.ETrainingSatus.Lose, HeroName)
        : new AnalyticGameEndEvent(
            result.winner,
            HeroName,
            Tier,
            turns: 0,
            result.sunGems,
            result.moonGems,
            result.softCurrencyGained,
            GameEngine.Module<IProgressionModule>().CurrentLevel,
            battleType));

    public static void Track(AnalyticEvent fact) => GameEngine.Module<IAnalyticsModule>().TrackEvent(fact);
}
