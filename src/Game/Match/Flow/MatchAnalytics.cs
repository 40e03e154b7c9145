using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Meta.Progression;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Match.Flow;

/// <summary>Reports the beginning and the end of a match. The training battles have events of their own.</summary>
internal static class MatchAnalytics
{
    private static Battle Battle => GamePlayEngine.Battle;

    private static bool IsTraining => Battle.Type == EBattleType.Training;

    private static ETutorialMainStep Step => ETutorialMainStep.Training_Battle_1 + Battle.Number;

    private static int Tier => GameEngine.Module<IAccountModule>().CurrentTier;

    private static string HeroName =>
        GameEngine.Module<IDatabasesModule>().Entities[GamePlayEngine.Module<IPlayerModule>().GetLocalPlayerInfo().HeroDefinitionId]
            is CharacterDefinition hero ? hero.CharacterId.ToString() : "";

    public static void TrackStart()
    {
        if (!IsTraining)
        {
            Track(new AnalyticGameStartEvent(HeroName, Tier, Battle.Type));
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

    public static void TrackResult(EndOfGamePlayerUpdate result) => Track(IsTraining
        ? new AnalyticTrainingEvent(Step, result.winner ? AnalyticTrainingEvent.ETrainingSatus.Win : AnalyticTrainingEvent.ETrainingSatus.Lose, HeroName)
        : new AnalyticGameEndEvent(
            result.winner,
            HeroName,
            Tier,
            turns: 0,
            result.sunGems,
            result.moonGems,
            result.softCurrencyGained,
            GameEngine.Module<IProgressionModule>().CurrentLevel,
            Battle.Type));

    public static void Track(AnalyticEvent fact) => GameEngine.Module<IAnalyticsModule>().TrackEvent(fact);
}
