/*
 * Drives the calendar screen: the view's events come in here, and the module's data goes back out
 * through ShowDay. RefreshDisplay redraws all days whenever the module reports a change, while
 * UpdateRewardDisplay redraws just the two panels of the selected day. A claim fetches the
 * calendar again, judges the reward by the new data and then hands over to a Payment.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression.Loot;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.DailyRewards;

/// <summary>The calendar of daily rewards. It shows what is held at once, and follows when the services say otherwise.</summary>
public sealed class DailyRewardsPromptController : ScreenController<DailyRewardsPromptView>
{
    private const string ProcessingKey = "ClaimDailyReward";

    private readonly IDailyRewardModule calendar = GameEngine.Module<IDailyRewardModule>();
    private readonly IProcessingModule processingModule = GameEngine.Module<IProcessingModule>();
    private int selectedDay;
    /// <summary>
    /// Stays 0 until the first refresh. Days count from 1, so that refresh selects today.
    /// </summary>
    private int shownToday;

    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        Screen.DaySelected += UpdateRewardDisplay;
        // The day is read at the click and passed by value, so selecting another day while the
        // claim waits does not change what is claimed.
        Screen.FreeRewardClicked += () => StartTask(Claim(selectedDay, isVip: false));
        Screen.VipRewardClicked += () => StartTask(Claim(selectedDay, isVip: true));
        Screen.VipOfferClicked += () => UIModule.ShowView(EScreen.DailyRewardsVipOfferPromptView, EViewLayer.Prompt);
        Screen.CloseClicked += CloseSelf;
        // Subscribed before the fetch, so that its answer redraws the screen. The fetch is not
        // awaited: the data already held is shown meanwhile.
        Subscribe(RefreshDisplay, DailyRewardModule.OnDataChanged);
        RefreshDisplay();
        calendar.GetDailyRewards();
        yield break;
    }

    protected override void OnBack() => CloseSelf();

    private void RefreshDisplay()
    {
        foreach (var (index, button) in Screen.Days.Index())
        {
            var day = index + 1;
            // A day counts as done when nothing more can be taken from it: the free reward is
            // collected, and the VIP one is either collected or not available.
            var isChecked = calendar.IsCollected(day) && (calendar.IsVipCollected(day) || !calendar.IsVipAvailable(day));
            button.Show(day, calendar.Today, isChecked, calendar.Config.Looks[calendar.GetReward(day).DailyRewardType]);
        }

        // Keeps the player's selection unless the day has changed. With day 2 selected and today
        // moving from 4 to 5, the selection jumps to 5; while today stays 4, it remains 2.
        UpdateRewardDisplay(shownToday == calendar.Today ? selectedDay : calendar.Today);
        shownToday = calendar.Today;
    }

    private void UpdateRewardDisplay(int day)
    {
        selectedDay = day;
        Screen.ShowDay(day, DailyRewardVisualData.Free(calendar, day), DailyRewardVisualData.Vip(calendar, day));
    }

    private IEnumerator Claim(int day, bool isVip)
    {
        // Tested before this method takes its own hold, which would otherwise count too. A second
        // click during a running claim ends here.
        if (processingModule.GetLocksCount() > 0)
        {
            yield break;
        }

        // The services take the price of a missed day unasked, and midnight may have passed since the calendar was shown.
        using var waiting = processingModule.Hold($"{ProcessingKey}:calendar");
        yield return calendar.GetDailyRewards();
        var reward = isVip ? DailyRewardVisualData.Vip(calendar, day) : DailyRewardVisualData.Free(calendar, day);
        // The reward was worked out anew after the fetch, so one that has meanwhile been collected
        // ends here without a payment.
        if (reward.State is not (EDailyRewardState.Claim or EDailyRewardState.CatchUp))
        {
            yield break;
        }

        // Here the price is above zero only for CatchUp: a free reward in the Claim state has no
        // cost, and VIP rewards are given 0.
        new Payment<PostDailyRewardsClaimResponse>(
            Price.Shards(reward.CatchUpCost), ProcessingKey, () => isVip ? calendar.ClaimVipReward(day) : calendar.ClaimReward(day))
        {
            QuestionTerm = "Screens/DailyRewards/catchUpQuestion",
            Failure = EServerError.ClaimDailyRewardError,
            Loot = static answer => GameEngine.Module<IOpenLootFlowModule>().OpenLoot(ClaimDailyRewardProcess.AsChest(answer), EScreen.DailyRewardsPrompt, []),
        }.Ask();
    }
}
