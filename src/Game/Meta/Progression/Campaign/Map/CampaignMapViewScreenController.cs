using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Engine.Templates;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Content;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.Campaign.Prompts;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Meta.Progression.Loot;
using Fennow.Game.Presentation.Music;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Campaign.Map;

/// <summary>
/// The campaign's main screen. It first presents what the last battle has won, the hero and then the chest; then it shows
/// the player's chapter and tells the story that is due. Buttons take no click during a transition, so no handler asks for that.
/// </summary>
public sealed class CampaignMapViewScreenController : ScreenController<CampaignMapViewScreenView>
{
    private const string ProcessingKey = "CampaignStages";

    /// <summary>After the loot, so that the last of the clicks through it does not open a stage.</summary>
    private const float CalmSeconds = 1;

    private readonly IAnalyticsModule analyticsModule = GameEngine.Module<IAnalyticsModule>();
    private readonly ICampaignModule campaignModule = GameEngine.Module<ICampaignModule>();
    private readonly IInventoryModule inventoryModule = GameEngine.Module<IInventoryModule>();
    private readonly IProcessingModule processingModule = GameEngine.Module<IProcessingModule>();
    private readonly IGuide guide = GameEngine.Module<IGuide>();
    private IAssetRequest<Template>? mapAssetRequest;
    private FrameTask? loading;
    private bool isOutdated;

    private CampaignStageDto PlayerStage => campaignModule.PlayerCampaignStage ?? throw new InvalidOperationException("The player's stage has not been fetched.");

    private CampaignChapterStagesDto Chapter => campaignModule.CampaignChapterStages ?? throw new InvalidOperationException("No chapter has been fetched.");

    protected override IEnumerator Initialize_Internal()
    {
        Screen.OnClose += GoToHub;
        Screen.OnNodeEnter += OnNodeEnter;
        Screen.OnPreviousChapter += () => OnChangeChapter(Chapter.chapterNumber - 1);
        Screen.OnNextChapter += () => OnChangeChapter(Chapter.chapterNumber + 1);

        // After a battle the player comes here without passing the navigation bar, which starts the menu's music.
        if (UIModule.MainView != EScreen.MainHubScreen)
        {
            var music = GameEngine.Module<IMusicModule>();
            music.PlayMusic(music.Config.MenuMusic.GetPlayableTracks(), targetIndex: 0, resetVolume: true);
        }

        // A battle that was left on a broken line may be won only now.
        Subscribe(Load, campaignModule.ResultReceive);
        Load();
        yield break;
    }

    protected override void OnBack()
    {
        // The tutorial says itself when it is time to leave.
        if (!guide.IsTutorialInProgress())
        {
            GoToHub();
        }
    }

    protected override void OnDestroy_Internal() => mapAssetRequest?.Unload();

    private void Load()
    {
        isOutdated = true;
        if (loading is not { IsOver: false })
        {
            loading = StartTask(LoadUntilCurrent());
        }
    }

    private IEnumerator LoadUntilCurrent()
    {
        while (isOutdated)
        {
            yield return LoadAll();
        }
    }

    private IEnumerator LoadAll()
    {
        yield return UIModule.UntilAtRest();
        yield return Fetch(campaignModule, campaignModule.GetMissedResultRoutine);
        isOutdated = false;
        if (campaignModule.PendingHeroUnlock.IsValid)
        {
            yield return PresentHero();
        }

        if (campaignModule.PendingChestReward is { } chest)
        {
            Platform.Log.Info($"pendingChestReward:\n{chest}\n");
            yield return OpenChest(chest.Subtype);
        }

        yield return Fetch(campaignModule, GetPlayerChapter);
        yield return LoadMap();
        analyticsModule.TrackEvent(new AnalyticPageViewEvent("PV_Campaign_Map", new Dictionary<string, string> { ["Stage"] = $"{PlayerStage.stageId}" }));
        TellStoryThatIsDue();
    }

    private IEnumerator PresentHero()
    {
        var isClosed = false;
        yield return UIModule.Ask(EScreen.CampaignUnlockHeroScreen, new CampaignUnlockHeroScreenControllerInfo(() => isClosed = true), () => isClosed);
        campaignModule.PendingHeroUnlock = HeroId.Invalid;

        // The inventory that came with the match's result leaves the new hero out.
        yield return Fetch(inventoryModule, inventoryModule.GetInventory);
        yield return UIModule.UntilAtRest();
    }

    /// <summary>One that fails stays pending, for the next time that the map opens, unless the services say that there is none.</summary>
    private IEnumerator OpenChest(ChestSubtype subtype)
    {
        using var waiting = processingModule.Hold($"{subtype}:{ChestModule.NoSlot}");
        var open = GameEngine.Module<IChestModule>().OpenChest(subtype, ChestModule.NoSlot);
        yield return open.Coroutine;
        if (open.Data?.items is not { } items)
        {
            waiting.Dispose();
            if (open.Error is ServerExceptionResponse)
            {
                campaignModule.PendingChestReward = null;
            }

            yield return InfoPopup.UntilConfirmed(static confirm => InfoPopup.ShowServerErrorHandlingMessage(EServerError.OpenChestError, confirm));
            yield break;
        }

        campaignModule.PendingChestReward = null;
        var flow = GameEngine.Module<IOpenLootFlowModule>().OpenLoot(items, EScreen.CampaignMapViewScreen, screensToHide: []);
        flow.ScreenShown += waiting.Dispose;
        yield return flow.Execute(waitForScreenDestroy: true);
        yield return new WaitForSeconds(CalmSeconds);
    }

    private IEnumerator GetPlayerChapter()
    {
        yield return campaignModule.GetCurrentCampaignStageRoutine();
        if (!campaignModule.HasInitilizationError)
        {
            yield return campaignModule.GetCampaignChapterStagesRoutine(PlayerStage.ChapterNumber);
        }
    }

    /// <summary>Opens the chapter that was fetched at the player's stage, or at the end that is nearest to that.</summary>
    private IEnumerator LoadMap()
    {
        var (chapter, stages) = (Chapter.chapterNumber, Chapter.stages);
        var index = Math.Clamp(PlayerStage.StageNumber - stages[0].StageNumber, 0, stages.Length - 1);
        campaignModule.CurrentCampaignStage = stages[index];

        var definition = campaignModule.GetChapterDefinition(chapter);
        mapAssetRequest?.Unload();
        yield return mapAssetRequest = GameEngine.AssetBundleModule.GetAsset<Template>(definition.MapAsset);
        var map = mapAssetRequest.Asset ?? throw new InvalidOperationException($"Chapter {chapter} has no map at {definition.MapAsset}.", mapAssetRequest.Error);
        Screen.LoadMap(map, definition, Chapter, PlayerStage, campaignModule.MaxNumberOfChapters, campaignModule.IsFinished);
        Screen.PositionScrollingOnStage(index);
        Notify(ETutorialEvent.CampaignMapLoaded);
        yield return UIModule.UntilAtRest();
    }

    /// <summary>Ends only with an answer. A player who gives up is led to the hub, and the map's tasks end with the map.</summary>
    private IEnumerator Fetch(IBaseModule module, Func<object> request)
    {
        while (true)
        {
            module.ResetError();
            using (processingModule.Hold(ProcessingKey))
            {
                yield return request();
            }

            if (!module.HasInitilizationError)
            {
                yield break;
            }

            yield return UIModule.UntilAtRest();
            yield return InfoPopup.UntilConfirmed(retry => InfoPopup.ShowCampaignError(retry, GiveUp));
        }

        void GiveUp()
        {
            GoToHub();
            guide.RepeatLesson();
        }
    }

    /// <summary>The first chapter's at the first visit, a later one's on arriving there, and the ending when the last stage is won.</summary>
    private void TellStoryThatIsDue()
    {
        var chapter = Chapter.chapterNumber;
        var isAtStart = PlayerStage.stageId == Chapter.stages[0].stageId;
        var wantsIntro = guide.CurrentMainStep == ETutorialMainStep.StartCampaign
            || (!campaignModule.HasSeenIntro && !guide.IsTutorialInProgress());
        if (isAtStart && (chapter == 1 ? wantsIntro : chapter > campaignModule.LastChapterTold))
        {
            Tell(chapter, () => (campaignModule.HasSeenIntro, campaignModule.LastChapterTold) = (true, chapter));
        }
        else if (campaignModule.IsFinished && !campaignModule.HasSeenEnding)
        {
            Tell(chapter + 1, () => campaignModule.HasSeenEnding = true);
        }
        else
        {
            Uncover();
        }

        // A story that the player breaks off counts as told.
        void Tell(int story, Action remember)
        {
            UIModule.ShowView(EScreen.CampaignChapterPrompt, EViewLayer.Prompt, new CampaignChapterPromptControllerInfo(story, remember + Uncover));
        }

        void Uncover()
        {
            Screen.HideClouds();
            Notify(ETutorialEvent.CampaignStoryClosed);
        }
    }

    private void OnNodeEnter(int node)
    {
        var stage = campaignModule.CurrentCampaignStage = Chapter.stages[node];
        UIModule.ShowView(EScreen.CampaignStageInfoPrompt, EViewLayer.Prompt, new CampaignStageInfoPromptControllerInfo(stage));
    }

    private void OnChangeChapter(int chapter)
    {
        Screen.ShowClouds();
        var story = new CampaignChapterPromptControllerInfo(chapter, () => StartTask(ChangeChapter(chapter)), Screen.HideClouds);
        UIModule.ShowView(EScreen.CampaignChapterPrompt, EViewLayer.Prompt, story);
        analyticsModule.TrackEvent(new AnalyticPageViewEvent("PV_Campaign_Change_Chapter", new Dictionary<string, string>
        {
            ["CurrentChapter"] = $"{Chapter.chapterNumber}",
            ["ChangeToChapter"] = $"{chapter}",
        }));
    }

    private IEnumerator ChangeChapter(int chapter)
    {
        analyticsModule.TrackEvent(new AnalyticCampaignChangeChapterEvent(Chapter.chapterNumber, chapter));
        yield return Fetch(campaignModule, () => campaignModule.GetCampaignChapterStagesRoutine(chapter));
        yield return LoadMap();
        Screen.HideClouds();
    }

    private void Notify(ETutorialEvent tutorialEvent) => GameEngine.CoroutineRunner(guide.NotifyTutorialEvent(tutorialEvent));

    private void GoToHub() => UIModule.ShowView(EScreen.MainHubScreen, EViewLayer.Main);
}
