using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Quests;

/// <summary>A slot for each quest that a player can be on.</summary>
public sealed class QuestsScreenView : ScreenView
{
    public event Action<int>? QuestClaimClicked;

    public event Action? TimeRanOut;

    public List<QuestsScreenQuestSlot> QuestSlots { get; } = [];

    /// <summary>In the place of the heading, once it is told what to show.</summary>
    public required QuestsScreenQuestObjective QuestObjective { get; set; }

    /// <summary>The place of the first quest whose reward can be claimed; none when there is none.</summary>
    public RectTransform? FinishedQuest => QuestSlots.Find(static slot => slot.State == EQuestState.CompletedReadyToClaim)?.Object.Transform as RectTransform;

    public void SetQuestSlotDatas(IEnumerable<QuestVisualData> quests)
    {
        foreach (var (slot, quest) in QuestSlots.Zip(quests))
        {
            slot.SetVisualData(quest);
        }
    }

    public void SetQuestObjective(string description, int currentProgress, int totalProgress, TextureId chestTextureId)
    {
        QuestObjective.Object.SetActive(true);
        QuestObjective.Show(description, currentProgress, totalProgress, chestTextureId);
    }

    public void ClaimObjectiveChest() => QuestObjective.SetClaimed(true);

    public void ClaimQuestAtIndex(int index) => QuestSlots.ElementAtOrDefault(index)?.SetState(EQuestState.CompletedClaimed);

    public void OnClaimClick(int index) => QuestClaimClicked?.Invoke(index);

    public void OnTimeRanOut() => TimeRanOut?.Invoke();
}
