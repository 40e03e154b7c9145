/*
 * Turns the player's clicks into events and draws the day it is given, without deciding anything
 * itself. A selection goes out through DaySelected, and the display changes only when the listener
 * answers with ShowDay.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Progression.DailyRewards;

/// <summary>The days of the week, and the two rewards of the one that is chosen.</summary>
public sealed class DailyRewardsPromptView : ScreenView
{
    public event Action<int>? DaySelected;

    public event Action? FreeRewardClicked;

    public event Action? VipRewardClicked;

    public event Action? VipOfferClicked;

    public event Action? CloseClicked;

    /// <summary>As many as the services' calendar has.</summary>
    public List<DailyRewardDay> Days { get; } = [];

    public required Text DayTxt { get; set; }

    public required DailyRewardPanel FreePanel { get; set; }

    public required DailyRewardPanel VipPanel { get; set; }

    public required SceneObject ShardsPurse { get; set; }

    public void ShowDay(int day, DailyRewardVisualData free, DailyRewardVisualData vip)
    {
        foreach (var (index, button) in Days.Index())
        {
            // Days count from 1 and the index from 0, so day 3 marks the button at index 2. Events
            // stay off because this only mirrors a selection already made and must not count as a
            // new one.
            button.Button.SetToggleValue(index + 1 == day, triggerEvents: false);
        }

        // Either reward would do here, since both are built for the same day.
        DayTxt.SetTerm(free.DaysAhead == 0 ? "Screens/DailyRewards/today" : "Screens/DailyRewards/day", ("number", day));
        FreePanel.SetRewardDisplay(free);
        VipPanel.SetRewardDisplay(vip);
        // Only the free reward is checked, because a VIP reward never gets the CatchUp state.
        ShardsPurse.SetActive(free.State == EDailyRewardState.CatchUp);
    }

    public void SelectDay(int day) => DaySelected?.Invoke(day);

    public void ClaimFreeReward() => FreeRewardClicked?.Invoke();

    public void ClaimVipReward() => VipRewardClicked?.Invoke();

    public void ShowVipOffer() => VipOfferClicked?.Invoke();

    public void CloseDailyRewards() => CloseClicked?.Invoke();
}
