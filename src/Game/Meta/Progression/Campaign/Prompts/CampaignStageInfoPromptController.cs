/*
 * Fills the stage prompt from the stage in its info and from the campaign module's state, then
 * leads on to a preview of the reward or to the battle. The view's events are bound before
 * anything is shown. Battle hands no stage over: the map's controller sets CurrentCampaignStage to
 * the same stage just before it opens this prompt, and the two must agree.
 */
using System.Collections;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.DeckBuilding;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Meta.Progression.Chests.Preview;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.Campaign.Prompts;

/// <summary>The stage to show. The battle is that of the campaign's current stage.</summary>
public sealed record CampaignStageInfoPromptControllerInfo(CampaignStageDto StageInfo) : IScreenControllerInfo;

/// <summary>Shows whom a stage holds and what its first win brings, and starts its battle.</summary>
public sealed class CampaignStageInfoPromptController : ScreenController<CampaignStageInfoPromptView>
{
    private const string ProcessingKey = "PlayGame";

    private readonly IAnalyticsModule analyticsModule = GameEngine.Module<IAnalyticsModule>();
    private readonly ICampaignModule campaignModule = GameEngine.Module<ICampaignModule>();

    private CampaignStageDto Stage => Info<CampaignStageInfoPromptControllerInfo>().StageInfo;

    protected override IEnumerator Initialize_Internal()
    {
        Screen.OnClose += CloseSelf;
        Screen.OnRewardInfo += ShowRewardInfo;
        Screen.OnBattle += () => StartTask(Battle());
        // True hides the section, so the reward is seen only at the player's own stage. With the
        // player at stage 12, stage 12 passes false and stage 11 passes true. While the player's
        // stage is null the ids differ, which hides it too.
        Screen.HideRewardSection(campaignModule.PlayerCampaignStage?.stageId != Stage.stageId);
        Screen.ShowStage(Stage.StageNumber);
        Screen.ShowEnemy(Stage.Enemy(), Stage.EnemyName());
        // A hero goes before a chest; null and an invalid id both lead to the chest. The reward is
        // filled in even where the section is hidden.
        if (Stage.HeroToWin() is { IsValid: true } hero)
        {
            Screen.ShowHeroReward(hero);
        }
        else
        {
            // The order of the arms matters: a player who has finished the campaign and has had
            // today's chest gets nextReward, not dailyReward. A player's stage that is null falls
            // through to the plain caption.
            Screen.ShowChestReward(GameEngine.Module<IChestModule>().ChestsData[Stage.ChestSubType], campaignModule.PlayerCampaignStage switch
            {
                { hasGivenChestToday: true } => "Screens/Campaign/nextReward",
                { hasFinishedCampaign: true } => "Screens/Campaign/dailyReward",
                _ => "Screens/Campaign/reward",
            });
        }

        analyticsModule.TrackEvent(new AnalyticPageViewEvent("PV_Campaign_Stage_Info", new Dictionary<string, string> { ["Stage"] = $"{Stage.stageId}" }));
        yield break;
    }

    protected override void OnBack() => CloseSelf();

    private void ShowRewardInfo()
    {
        // The same test as in Initialize_Internal, so that the details opened here belong to the
        // reward on show.
        if (Stage.HeroToWin() is { IsValid: true } hero)
        {
            UIModule.ShowView(EScreen.DeckBuildingHeroLorePrompt, EViewLayer.Prompt, new DeckBuildingHeroLorePromptControllerInfo(hero, HeroLevel: 0));
            return;
        }

        var chest = ChestPreviewVisualData.ExtractVisualData(Stage.ChestSubType, GameEngine.Module<IAccountModule>().CurrentTier);
        UIModule.ShowView(EScreen.ChestPreviewPrompt, EViewLayer.Prompt, new ChestPreviewPromptControllerInfo(chest, EChestPreviewButtonType.None));
    }

    private IEnumerator Battle()
    {
        analyticsModule.TrackEvent(new AnalyticCampaignBattleEvent($"{Stage.stageId}"));

        // The room deals the loadout that the services have stored.
        using (GameEngine.Module<IProcessingModule>().Hold(ProcessingKey))
        {
            // Waited for inside the hold, so the change to the game below starts only once the
            // save has ended and the hold is released.
            yield return GameEngine.Module<IPresetModule>().SaveForMatch();
        }

        GameEngine.Module<IAppTransitionModule>().GoToGame();
        CloseSelf();
    }
}
