/*
 * Fills the slots from the quest module, refreshes them and runs claims. InitQuests builds one
 * list whose positions match those of the slots, and a click brings back such an index. Refresh
 * and ClaimQuest run as separate tasks and share isClaimingQuest, which keeps the list from being
 * rebuilt while a claim waits for its answer.
 */
using System.Collections;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression.Loot;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Quests;

/// <summary>
/// Shows the player's quests and claims those that are done. It begins with what is held, and asks the services when it
/// opens and whenever a countdown ends. A claimed quest stays in its slot until then.
/// </summary>
public sealed class QuestsScreenController : ScreenController<QuestsScreenView>
{
    private static readonly SoundId claimedSound = new("SFX_Quest_Done");

    private readonly IAnalyticsModule analyticsModule = GameEngine.Module<IAnalyticsModule>();
    private readonly IQuestModule questModule = GameEngine.Module<IQuestModule>();
    private List<QuestVisualData> questVisualDatas = [];
    private bool isClaimingQuest;

    public override void OnReveal() => GameEngine.Module<IGuide>().StartContextualTutorial(EContextualTutorial.Quest);

    protected override IEnumerator Initialize_Internal()
    {
        analyticsModule.TrackEvent(new AnalyticPageViewEvent("PV_Quests"));
        Screen.QuestClaimClicked += OnQuestClaimClicked;
        Screen.TimeRanOut += () => StartTask(Refresh());
        InitQuests();
        StartTask(Refresh());
        yield break;
    }

    /// <summary>
    /// Quests come first and waiting entries follow, one per slot; the view pairs entries with
    /// slots and drops the surplus. With 3 slots and 2 quests the list has 5 entries, of which both
    /// quests and the wait for number 1 are shown. Quests that QuestVisualData cannot describe fall
    /// out, and a wait moves up.
    /// </summary>
    private void InitQuests()
    {
        var quests = questModule.ActiveQuests.Select(quest => QuestVisualData.Of(questModule, quest)).OfType<QuestVisualData>();
        var toCome = Enumerable.Range(1, Screen.QuestSlots.Count)
            .Select(number => new QuestVisualData(EQuestState.WaitingForNextQuest, questModule.GetNextDailyTime(number)));
        questVisualDatas = [.. quests, .. toCome];
        Screen.SetQuestSlotDatas(questVisualDatas);
    }

    private IEnumerator Refresh()
    {
        yield return questModule.GetActiveQuest();

        // A claim counts on its slot.
        while (isClaimingQuest)
        {
            yield return null;
        }

        // After a failed fetch the slots keep what they show.
        if (!questModule.HasInitilizationError)
        {
            InitQuests();
        }
    }

    private void OnQuestClaimClicked(int index)
    {
        // The state is read from the slot, not from questVisualDatas, where a claimed quest still
        // stands as ready. An index outside the slots gives null and is ignored.
        if (!isClaimingQuest && Screen.QuestSlots.ElementAtOrDefault(index)?.State == EQuestState.CompletedReadyToClaim)
        {
            StartTask(ClaimQuest(index));
        }
    }

    private IEnumerator ClaimQuest(int index)
    {
        // Taken before the first yield, as the list may be replaced by the time the loot is shown.
        var shown = questVisualDatas[index];
        // Held until this coroutine ends, thus through the loot flow too, and released on failure
        // as well.
        using var waiting = GameEngine.Module<IProcessingModule>().Hold($"ClaimQuest{index}");
        isClaimingQuest = true;
        var claim = questModule.ClaimQuest(shown.Quest ?? throw new InvalidOperationException($"Slot {index} holds no quest."));
        yield return claim.Coroutine;
        // No yield comes between this and the marking of the slot, so a waiting Refresh cannot
        // redraw in between.
        isClaimingQuest = false;
        if (!claim.Success)
        {
            InfoPopup.ShowServerErrorHandlingMessage(EServerError.ClaimQuestError);
            yield break;
        }

        analyticsModule.TrackEvent(new AnalyticClaimQuestEvent(Platform.Texts[shown.TitleTerm]));
        Screen.ClaimQuestAtIndex(index);
        InterfaceSounds.Play(claimedSound);
        yield return GameEngine.Module<IOpenLootFlowModule>()
            .OpenLoot(claim.Data, EScreen.QuestsScreen, [EScreen.QuestsScreen, EScreen.NavigationAuxiliary])
            .Execute(waitForScreenDestroy: false);
    }
}
