/*
 * Puts made-up progress into the modules and opens the screens that show it. Quests and Calendar
 * set a prepared answer for a web service, let the module fetch it and then show the view, and
 * this order matters because the fetch has to find the answer in place. Gems and WithTrophies need
 * no answer: they write to a module directly before showing the screen. Steps that act on a view,
 * such as claiming a quest or selecting a day, come after it is shown and are skipped if there is
 * none.
 */
using System.Collections;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Meta.Progression.DailyRewards;
using Fennow.Game.Meta.Progression.Quests;
using Fennow.Game.Meta.Progression.TopBar;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;
using static Fennow.Protocol.Backend.Progression.EDailyRewardType;

namespace Fennow.Game.Samples;

/// <summary>The states of quests, calendar, gem chests, tiers and a new level.</summary>
internal sealed class ProgressionSamples : ISampleList
{
    /// <summary>Ready with a hero, under way with a chest, and the longest line.</summary>
    private static (long Id, int Done)[] ThreeQuests => [(1, 2), (23, 6), (22, 0)];

    /// <summary>
    /// Screen and state together make a sample's name, which is a key in the list of all samples.
    /// Two entries for one screen therefore need different states, or building that list throws.
    /// </summary>
    public IEnumerable<Sample> Samples =>
    [
        new ManagedSample(EScreen.QuestsScreen, static () => Quests(ThreeQuests)),
        new ManagedSample(EScreen.QuestsScreen, ClaimedQuest, "claimed"),
        new ManagedSample(EScreen.QuestsScreen, static () => Quests([]), "none"),
        new ManagedSample(EScreen.QuestsScreen, Objective, "objective"),
        new ManagedSample(EScreen.DailyRewardsPrompt, static () => Calendar(day: 4, hasPass: false)),
        new ManagedSample(EScreen.DailyRewardsPrompt, static () => Calendar(day: 3, hasPass: false), "missed"),
        new ManagedSample(EScreen.DailyRewardsPrompt, static () => Calendar(day: 2, hasPass: true), "claimed"),
        new ManagedSample(EScreen.DailyRewardsPrompt, static () => Calendar(day: 1, hasPass: true), "beforepass"),
        new ManagedSample(EScreen.DailyRewardsPrompt, static () => Calendar(day: 6, hasPass: true), "future"),
        ManagedSample.By(EScreen.EclipseChestPrompt, static () => Gems(sun: 5, moon: 3)),
        ManagedSample.By(EScreen.TiersPrompt, static () => WithTrophies(EScreen.TiersPrompt, 2210)),
        ManagedSample.By(EScreen.TierUnlockedPrompt, static () => WithTrophies(EScreen.TierUnlockedPrompt, 1812)),
        ManagedSample.By(EScreen.TierUnlockedPrompt, static () => WithTrophies(EScreen.TierUnlockedPrompt, 0), "first"),
        ManagedSample.By(EScreen.DemoteTiersPrompt, static () => WithTrophies(EScreen.DemoteTiersPrompt, 864)),
        ManagedSample.With(EScreen.LevelUpPrompt, static () => new LevelUpPromptControllerInfo(Level: 12, RewardCount: 3)),
    ];

    private static IUIModule Screens => GameEngine.Module<IUIModule>();

    private static IEnumerator Quests((long Id, int Done)[] quests)
    {
        // The index spreads the remaining times, so three quests get 4000, 94000 and 184000. An
        // empty array gives an answer without quests, which is the "none" sample.
        SampleNetwork.Answer(WebServiceURL.GetActiveQuest, new GetActiveQuestResponse
        {
            activesQuests = [.. quests.Select(static (quest, index) => new ActiveQuestDto { questId = quest.Id, progression = quest.Done, remainingTime = 90000 * index + 4000 })],
            now = 50000,
        });
        yield return GameEngine.Module<IQuestModule>().GetActiveQuest();
        yield return Screens.ShowViewAsync(EScreen.QuestsScreen, EViewLayer.Main);
    }

    private static IEnumerator ClaimedQuest()
    {
        // The first quest is the one claimed below, so its progress has to be enough for a claim.
        yield return Quests([(19, 8), (26, 2)]);
        // The claim waits for the screen to come to rest, so that it does not fall into the
        // opening transition.
        yield return Screens.UntilAtRest();
        Screens.GetView<QuestsScreenView>(EScreen.QuestsScreen)?.ClaimQuestAtIndex(0);
    }

    private static IEnumerator Objective()
    {
        yield return Quests(ThreeQuests);
        // The objective is set on the view alone, over the same three quests as in the plain
        // sample, and does not go through the quest module.
        var chest = GameEngine.Module<IChestModule>().ChestsData[ChestSubtype.CLAN];
        Screens.GetView<QuestsScreenView>(EScreen.QuestsScreen)?.SetQuestObjective(chest.ChestName, 140, 300, chest.MainTexture);
    }

    /// <summary>It is the fourth day, the third was missed, and the pass came on the second.</summary>
    private static IEnumerator Calendar(int day, bool hasPass)
    {
        (EDailyRewardType Type, int Quantity, int Card)[] week =
            [(SOFT_CURRENCY, 50, 0), (ABILITY_ORB, 1, 0), (EPIC_CARD, 2, 0), (HARD_CURRENCY, 5, 0), (COMMON_CHEST, 1, 0), (RARE_CARD, 1, 1), (RARE_CHEST, 1, 0)];
        // The rewards are keyed by day as text, from "1" to "7", so the first entry becomes day 1
        // with 50 for free and 100 with the pass. The other lists decide a day's state: day 3 is
        // missed because today is 4 and only 1 and 2 were collected. With the pass, day 2 is
        // collected on both tracks, while day 1 is missing from the pass's days and so lies before
        // it.
        SampleNetwork.Answer(WebServiceURL.GetDailyRewards, new GetDailyRewardsResponse
        {
            freeRewardDay = 4,
            collectedNormalRewards = [1, 2],
            collectedVipRewards = hasPass ? [2] : [],
            vipRewardsAvailable = hasPass ? [2, 3, 4] : [],
            dailyRewards = week.Index().ToDictionary(static entry => $"{entry.Index + 1}", static entry => new DailyRewardDto
            {
                normalReward = new() { dailyRewardType = $"{entry.Item.Type}", quantity = entry.Item.Quantity },
                vipReward = new() { dailyRewardType = $"{entry.Item.Type}", quantity = entry.Item.Quantity * 2, cardId = entry.Item.Card },
                catchUpCost = 5,
            }),
        });
        yield return GameEngine.Module<IDailyRewardModule>().GetDailyRewards();
        yield return Screens.ShowViewAsync(EScreen.DailyRewardsPrompt, EViewLayer.Prompt);
        // Only the selected day differs between samples with the same pass, as the answer does not
        // depend on it.
        Screens.GetView<DailyRewardsPromptView>(EScreen.DailyRewardsPrompt)?.SelectDay(day);
    }

    private static void Gems(int sun, int moon)
    {
        // The counts overwrite what the inventory held, and are set first so that the prompt opens
        // with them.
        var inventory = GameEngine.Module<IInventoryModule>();
        (inventory.SunGems, inventory.MoonGems) = (sun, moon);
        ManagedScreenSamples.Show(EScreen.EclipseChestPrompt);
    }

    private static void WithTrophies(EScreen screen, int trophies)
    {
        // The screen is shown without parameters, so the trophies have to be in the account before
        // it opens. The sample with 0 trophies gives the first tier.
        GameEngine.Module<IAccountModule>().UpdateUserTrophies(trophies);
        ManagedScreenSamples.Show(screen);
    }
}
