/*
 * Draws one entry of the quests screen and runs its countdown. SetVisualData fills the widgets,
 * sets the state and turns the remaining seconds into a deadline, which Update compares with the
 * real-time clock. When the deadline passes, TimeRanOut is raised so that the owner can fetch
 * anew. SetState can also be called alone, as after a claim, and leaves texts and deadline
 * untouched.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Progression.Quests;

/// <summary>One quest, or the wait for one: <c>screens/quests/Quest</c>. It counts its time down by itself.</summary>
public sealed class QuestsScreenQuestSlot : Component, IUpdated
{
    /// <summary>In real time; none once it has come, and for a quest that is done.</summary>
    private double? endsAt;

    /// <summary>
    /// Raised once per countdown, and not for a slot that is filled with no time left.
    /// </summary>
    public event Action? TimeRanOut;

    public EQuestState State { get; private set; }

    public required SceneObject CurrentQuestObject { get; set; }

    public required SceneObject NextQuestObject { get; set; }

    public required SceneObject DisabledStateObject { get; set; }

    public required SceneObject ActiveStateObject { get; set; }

    public required SceneObject ClaimedStateObject { get; set; }

    public required SceneObject CompleteBarGlow { get; set; }

    public required TextureItem QuestIcon { get; set; }

    /// <summary>Takes the place of the icon, which then shows as a small sign.</summary>
    public required TextureItem Portrait { get; set; }

    public required TextureItem QuestSign { get; set; }

    public required Text TitleTxt { get; set; }

    public required Text DescriptionTxt { get; set; }

    public required Bar ProgressBar { get; set; }

    public required Text ProgressTxt { get; set; }

    public required CanvasGroup Reward { get; set; }

    public required TextureItem RewardImage { get; set; }

    public required Text RewardCountTxt { get; set; }

    public required CountdownText RemainingTimeTxt { get; set; }

    public required CountdownText TimerTxt { get; set; }

    public void SetVisualData(QuestVisualData data)
    {
        TitleTxt.Term = data.TitleTerm;
        DescriptionTxt.Compose(data.Description);
        ProgressTxt.Write($"{data.CurrentProgress:n0} / {data.TotalProgress:n0}");
        ProgressBar.Value = data.TotalProgress < 1 ? 0 : (float)data.CurrentProgress / data.TotalProgress;
        RewardCountTxt.Write($"x {data.RewardCount:n0}");
        RewardImage.UpdateTexture(data.RewardTextureId);

        // With a portrait the kind's icon goes to the small sign; without one it goes to the main
        // icon. The unused one is hidden.
        var hasPortrait = data.PortraitTextureId.IsValid;
        Portrait.UpdateTexture(data.PortraitTextureId);
        QuestIcon.Object.SetActive(!hasPortrait);
        QuestSign.Object.SetActive(hasPortrait);
        (hasPortrait ? QuestSign : QuestIcon).UpdateTexture(data.QuestIconTextureId);

        // Has to come before the lines below, since both the countdown test and ShowTime read
        // State.
        SetState(data.State);
        var isCounting = data.RemainingTime > 0 && State is EQuestState.NotCompleted or EQuestState.WaitingForNextQuest;
        // A deadline does not drift with the frame rate: 90 seconds set at 1000 end at 1090, and
        // at 1030 Update shows 60. With no time left there is no deadline, so a slot refilled with
        // 0 does not set off one fetch after another.
        endsAt = isCounting ? Platform.Clock.RealTime + data.RemainingTime : null;
        ShowTime(data.RemainingTime);
    }

    /// <summary>
    /// A claimed quest keeps its panel, but with neither the disabled nor the active look, and its
    /// reward is tinted.
    /// </summary>
    public void SetState(EQuestState state)
    {
        State = state;
        CurrentQuestObject.SetActive(state != EQuestState.WaitingForNextQuest);
        NextQuestObject.SetActive(state == EQuestState.WaitingForNextQuest);
        DisabledStateObject.SetActive(state == EQuestState.NotCompleted);
        ActiveStateObject.SetActive(state == EQuestState.CompletedReadyToClaim);
        CompleteBarGlow.SetActive(state == EQuestState.CompletedReadyToClaim);
        ClaimedStateObject.SetActive(state == EQuestState.CompletedClaimed);
        Reward.Shift = state == EQuestState.CompletedClaimed ? ColorShift.NotNow : ColorShift.None;
    }

    public void Update()
    {
        // Without a deadline the subtraction gives null, and the slot stays idle.
        if (endsAt - Platform.Clock.RealTime is not { } seconds)
        {
            return;
        }

        ShowTime(seconds);
        if (seconds <= 0)
        {
            // Cleared before the event, so that a handler which fills the slot again at once keeps
            // its new deadline.
            endsAt = null;
            TimeRanOut?.Invoke();
        }
    }

    private void ShowTime(double seconds) => (State == EQuestState.WaitingForNextQuest ? TimerTxt : RemainingTimeTxt).Show((float)seconds);
}
