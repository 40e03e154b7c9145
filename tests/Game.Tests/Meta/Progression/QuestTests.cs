/*
 * Follows quests from progress to claim, through the quests screen and the badge on its tab.
 * GiveQuests writes the active quests into the player, and OpenQuests enters the screen; View, and
 * States with it, may only be read after that, whereas Badge can be read from the hub. Time is
 * moved with game.Pass to let quests run out and new ones arrive, and the proxy makes single
 * requests fail.
 */
using Fennow.Engine.Localisation;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.Quests;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tests.UI.Framework;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Hub.Navigation;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;
using Fennow.Server.Quests;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Progression;

public sealed class QuestTests : IDisposable
{
    private const long WinWithRodezuzu = 1;
    private const long LearnFromCards = 20;
    private const long WinByKnockout = 21;
    private const long WinByPortalRush = 22;
    private const long DefeatHirelings = 23;

    private readonly RunningGame game = RunningGame.InMenu();

    /// <summary>
    /// Ends the tutorial step for quests before a test begins, so that it does not come between the
    /// test and the screen.
    /// </summary>
    public QuestTests() => GameEngine.Module<ITutorialModule>().CompleteContextualStep(EContextualTutorial.Quest);

    private static QuestsScreenView View => Screens.GetView<QuestsScreenView>(EScreen.QuestsScreen)!;

    private static EQuestState[] States => [.. View.QuestSlots.Select(static slot => slot.State)];

    private static string Badge => Navigation.QuestNotification.Words();

    [Fact]
    public void Finished_quests_are_claimed_one_runs_out_and_a_new_one_comes()
    {
        // The first two are finished and the third stands at 1 of 2. Each ends 7200 seconds after
        // the last generation, which is why the third later reads 1 h 59 min.
        GiveQuests((WinByKnockout, 2), (DefeatHirelings, 10), (WinWithRodezuzu, 1));
        var shards = game.Stored.Shards;
        OpenQuests();
        // Indexes just outside the three slots must do nothing, so the badge still counts two
        // quests to claim.
        View.OnClaimClick(-1);
        View.ClaimQuestAtIndex(3);
        Assert.Equal("2", Badge);
        Assert.EndsWith("|2 / 2|Done!|Claim|x 4", View.QuestSlots[0].Words());
        Assert.Equal("Champion|Win 2 matches with Rodezuzu.|1 / 2|Ends in|1 h 59 min|Reward|x 1", View.QuestSlots[2].Words());

        game.Click("claimButton");
        game.Settle();
        Assert.Equal((shards + 4, "1"), (game.Stored.Shards, Badge));
        game.AssertInStep();

        // The first quest no longer offers its button, so the same name now reaches the second
        // quest. Its reward comes as loot to go through, not as plain shards.
        game.Click("claimButton");
        game.TakeLoot();
        Assert.Equal([EQuestState.CompletedClaimed, EQuestState.CompletedClaimed, EQuestState.NotCompleted], States);
        Assert.True(Screens.IsViewRevealed(EScreen.QuestsScreen) && Screens.IsViewRevealed(EScreen.NavigationAuxiliary));
        Assert.Equal(2, game.Tracked.Count(fact => fact.StartsWith("Claim_Quest")));
        Assert.Equal("", Badge);
        game.AssertInStep();

        // Two hours are the whole life of the third quest, so it runs out unclaimed and its slot
        // waits like the claimed ones.
        game.Pass(TimeSpan.FromHours(2));
        game.Settle();
        // The slots are filled a day apart, counted from the last generation: 24 h less the 2 h
        // just passed leaves a little under 22 h for the first.
        Assert.Equal(["New quest in|21 h 59 min", "New quest in|1 d 21 h", "New quest in|2 d 21 h"], View.QuestSlots.Select(slot => slot.Words()));

        game.Pass(TimeSpan.FromHours(22));
        game.Settle();
        // With 22 hours more the first wait is over, and only that slot gets a new quest.
        Assert.Equal([EQuestState.NotCompleted, EQuestState.WaitingForNextQuest, EQuestState.WaitingForNextQuest], States);
        Assert.Contains("Ends in|2 d 23 h", View.QuestSlots[0].Words());
    }

    [Fact]
    public void Without_the_services_the_held_quests_are_shown_and_a_claim_can_be_tried_again()
    {
        GiveQuests((WinByKnockout, 2));
        game.ExpectsErrors = true;
        // Set before the screen opens, so its fetch fails and it has to show the quests the game
        // already holds.
        game.Proxy.Answer("/quests", 500);
        OpenQuests();

        game.Click("claimButton");
        game.RunUntil(() => game.Shows("Screens/PopupPrompt/TitleClaimQuestError"));
        game.Click("Screens/PopupPrompt/ButtonClaimQuestError");

        // The claim goes through, but not the fetch after it.
        game.Proxy.Mend();
        game.Proxy.Answer("/quests/active", 500);
        game.Click("claimButton");
        game.RunUntil(() => game.Shows("Screens/PopupPrompt/TitleGetActiveQuestError"));
        game.Proxy.Mend();
        // The button tries the fetch again, so the proxy has to be mended before it is pressed.
        game.Click("Screens/PopupPrompt/ButtonGetActiveQuestError");
        game.Settle();

        Assert.Equal(EQuestState.CompletedClaimed, States[0]);
        game.AssertInStep();
    }

    [Fact]
    public void The_screen_asks_anew_when_it_opens()
    {
        GiveQuests((WinByKnockout, 1));
        game.Pass(TimeSpan.FromDays(2));

        OpenQuests();

        // The given quest ended during the two days. In that time two new ones came, one a day,
        // and the third slot still waits.
        Assert.Equal([EQuestState.NotCompleted, EQuestState.NotCompleted, EQuestState.WaitingForNextQuest], States);
        Assert.DoesNotContain(View.QuestSlots, slot => slot.Words().Contains("1 / 2"));
    }

    [Fact]
    public void An_upgrade_that_finishes_a_quest_gives_the_tab_its_badge_at_once()
    {
        // One short of its goal, so the single upgrade below finishes it.
        GiveQuests((LearnFromCards, 49));
        game.Give(static player => player.AddCard(PlayerModules.SunBolt.Number(), 9));

        Assert.True(game.Finish(PlayerModules.Cards.UpgradeCard(PlayerModules.SunBolt)).Success);
        game.Settle();

        Assert.Equal("1", Badge);
    }

    [Fact]
    public void A_goal_beyond_the_quests_shows_how_far_it_is_and_whether_its_chest_was_claimed()
    {
        OpenQuests();
        var goal = View.QuestObjective;
        Assert.False(goal.Object.IsActive);

        View.SetQuestObjective("Win the week", 3, 5, TextureId.Invalid);
        // The bar holds the share that is done: 3 / 5 = 0.6.
        Assert.Equal(("Win the week|3 / 5", 0.6f, false), (goal.Words(), goal.ProgressBar.Value, goal.ClaimChestObject.IsActive));

        View.ClaimObjectiveChest();
        Assert.Equal((true, false), (goal.ClaimChestObject.IsActive, goal.UnclaimChestObject.IsActive));

        // A goal of zero must leave the bar at 0 and not divide by it. The mark of the claimed
        // chest outlasts the change of goal.
        View.SetQuestObjective("Rest", 1, 0, TextureId.Invalid);
        Assert.Equal((0, true), (goal.ProgressBar.Value, goal.UnclaimChestObject.IsActive));
    }

    [Fact]
    public void Every_quest_of_the_services_has_its_words_and_sprites_in_every_language()
    {
        var quests = GameEngine.Module<IQuestModule>();
        OpenQuests();
        // Flattens the kinds into one entry for each quest, along with its type. Data is null
        // where no visual data is found, and the type then names the culprit in the check that
        // follows.
        var shown = quests.AllQuests
            .SelectMany(kind => kind.questIdToReferenceId, (kind, quest) => (kind.type, Data: QuestVisualData.Of(quests, new ActiveQuestDto { questId = quest.questId })))
            .ToList();
        // These kinds have no entry in `QuestModuleConfig.json`.
        Assert.Empty(shown.Where(static quest => quest.Data is null).Select(static quest => quest.type).Distinct());
        var all = shown.Select(static quest => quest.Data!).ToList();
        Assert.All(all, quest => Assert.True(quest.QuestIconTextureId.IsValid && quest.RewardTextureId.IsValid));

        // The screen has three slots, so the quests are shown three at a time, in each language in
        // turn; the last group may be smaller.
        foreach (var (language, three) in Texts.Languages.SelectMany(language => all.Chunk(3).Select(three => (language, three))))
        {
            game.Platform.Texts.Language = language;
            View.SetQuestSlotDatas(three);
            game.Run();
            Readability.Check(View.Object);
            // A brace or slash would be left over from a placeholder or markup, and a double space
            // or a space before a full stop from a word that came out empty.
            Assert.All(View.QuestSlots, slot => Assert.DoesNotMatch(@"[{/]|  | \.", slot.DescriptionTxt.Value));
        }
    }

    [Fact]
    public void A_ranked_win_finishes_a_quest_and_gives_a_chest_that_counts_down_over_a_restart()
    {
        GiveQuests((WinByPortalRush, 1));
        var player = new MatchDriver(game);
        player.ClickBattle();
        player.RunUntilMayAct();
        player.GoToEnemyPortal();
        player.RunToHub();
        Assert.Equal("1", Badge);

        game.Tap(MainHub.ChestButtons[1]);
        game.Click("startUnlockButton");
        game.Settle();
        // Read before the restart. The five minutes away must count, and up to 30 seconds more are
        // allowed for the running itself.
        var seconds = PlayerModules.Chests.GetNormalChestRemainingTime(1);
        game.Restart(after: TimeSpan.FromMinutes(5));
        Assert.InRange(seconds - PlayerModules.Chests.GetNormalChestRemainingTime(1), 300, 330);

        var copies = game.Stored.Cards.Sum(card => card.count);
        // The wait measured before the restart is longer than what is left now, so the chest is
        // certainly ready.
        game.Pass(TimeSpan.FromSeconds(seconds));
        game.Settle();
        game.Tap(MainHub.ChestButtons[1]);
        game.TakeLoot();
        Assert.True(PlayerModules.Inventory.CardOwned.Sum(card => card.count) > copies);

        OpenQuests();
        game.Click("claimButton");
        game.Settle();
        Assert.Equal(EQuestState.CompletedClaimed, States[0]);
        game.AssertInStep();
    }

    public void Dispose() => game.Dispose();

    /// <summary>Each has two hours left.</summary>
    private void GiveQuests(params (long Id, int Done)[] quests) => game.Give(player => player.Quests.Active =
        [.. quests.Select(quest => new QuestProgress { Quest = quest.Id, Done = quest.Done, EndsAt = player.Quests.LastGeneratedAt + 7200 })]);

    private void OpenQuests()
    {
        // The number of the menu entry serves as the index, so the toggles have to stand in the
        // order of EMenu.
        game.Tap(Navigation.Toggles[(int)NavigationAuxiliaryController.EMenu.Quests]);
        game.Settle();
    }
}
