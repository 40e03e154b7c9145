/*
 * Plays through the campaign as the player meets it: the map with its stages, the matches, the
 * rewards that follow a win, and the stories between chapters. Most tests begin with At, which
 * puts the player at a stage and opens the map, then use Play or OpenStage and wait with
 * UntilUncovered until the map is free again. Nodes turns the map into a row of signs that can be
 * compared at a glance. Several tests hold back the result of a match or let requests fail, to see
 * that rewards still arrive. The last ones check the content itself, its nodes, opponents and
 * lines of text.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.Templates;
using Fennow.Game.Backend;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Flow.Ending;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.Meta.Progression.Campaign;
using Fennow.Game.Meta.Progression.Campaign.Map;
using Fennow.Game.Meta.Progression.Campaign.Prompts;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tests.UI.Framework;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Match.Result;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Progression;

public sealed class CampaignTests
{
    /// <summary>
    /// A stage number is the chapter times 1000 plus a count that runs on through all chapters:
    /// 1001 to 1010, then 2011 and so on. Stage 2013 is thus the third node of chapter 2.
    /// </summary>
    private const int LastStage = 3030;

    private static ICampaignModule Campaign => GameEngine.Module<ICampaignModule>();

    /// <summary>
    /// Null as long as the map is not loaded, so it is used without a check only after the map has
    /// been opened.
    /// </summary>
    private static CampaignMapViewScreenView? View => Screens.GetView<CampaignMapViewScreenView>(EScreen.CampaignMapViewScreen);

    /// <summary>A sign for each node: won, the player's own, or locked.</summary>
    private static string Nodes => string.Concat(View!.CampaignMap!.Nodes.Select(static node => node.Unlocked.IsActive ? '*' : node.Current.IsActive ? '!' : '-'));

    [Fact]
    public void The_first_five_stages_each_bring_a_chest_and_the_fifth_a_hero_who_waits_over_a_restart_and_can_be_played()
    {
        // Four wins in a row, each begun from the map that the one before has left open.
        using var game = At(1001);
        for (var node = 0; node < 4; node++)
        {
            var gold = game.Stored.Gold;
            Play(game, node, wins: true);
            Assert.False(game.Shows("Screens/Result/btnVideo"));
            game.Click("doneButton");
            game.TakeLoot();
            UntilUncovered(game);
            // The row has ten signs: after the first win one star, the player's own stage and
            // eight that are locked.
            Assert.Equal(new string('*', node + 1) + '!' + new string('-', 8 - node), Nodes);
            // The chest must be gone from the services as well, and its gold must have arrived.
            Assert.True(game.Stored is { Chests.CampaignChest: null } stored && stored.Gold > gold);
            game.AssertInStep();
        }

        Play(game, node: 4, wins: true);
        // Noted now, because the pending hero is cleared once the prompt has been closed.
        var vorira = Campaign.PendingHeroUnlock;
        // Leaves the game at the result, before the hero has been shown. The prompt must come up
        // at the next visit to the map.
        game.Restart();
        game.Click("campaignButton");
        game.RunUntil(() => game.Shows("Screens/Campaign/newHero") && game.Shows("Vorira"));
        game.Click("Screens/Campaign/continue");
        UntilUncovered(game);
        Assert.Equal(("*****!----", false), (Nodes, Campaign.PendingHeroUnlock.IsValid));
        game.AssertInStep();

        // The hero just won goes into the current preset and from there into the next match. That
        // the match is lost is of no matter here.
        GameEngine.Module<IPresetModule>().CurrentHero = GameEngine.Module<IHeroModule>().Heroes[vorira];
        Play(game, node: 5, wins: false);
        Assert.Equal(2, game.Stored.Presets.Single(static preset => preset.selected).heroId);
    }

    [Fact]
    public void A_defeat_wins_no_hero_and_a_replay_offers_a_video_in_place_of_a_reward()
    {
        using var game = At(1005);
        Play(game, node: 4, wins: false);
        var result = Screens.GetView<ResultScreenView>(EScreen.ResultScreen)!;
        // The fifth stage is played against Vorira, the hero that a win would have brought.
        Assert.Equal((game.Stored.Name, "Vorira"), (result.Player.PlayerTxt.Value, result.Opponent.PlayerTxt.Value));
        game.Click("doneButton");
        UntilUncovered(game);
        Assert.Equal(("****!-----", false), (Nodes, Campaign.PendingHeroUnlock.IsValid));

        // Node 3 lies before the player's stage and so counts as won already, which is why its
        // prompt shows no reward.
        OpenStage(game, node: 3);
        Assert.False(game.Shows("Screens/Campaign/reward"));
        // A click near the corner, outside the prompt, closes it.
        game.ClickAt(new Vector2(20, 20));
        game.RunUntil(() => !Screens.IsViewLoaded(EScreen.CampaignStageInfoPrompt));
        Play(game, node: 3, wins: true);
        Assert.True(game.Shows("Gold +20"));
        Assert.Null(Campaign.PendingChestReward);
    }

    /// <summary>
    /// Stage 1010 ends a chapter and leads to the first node of the next. Stage 3025 brings a hero
    /// in mid-chapter, with no story. The last stage has nothing after it, so it stays the player's
    /// own and is not shown as won.
    /// </summary>
    [ParallelTheory]
    [InlineData(1010, "Story/two/line1", "!")]
    [InlineData(3025, null, "*****!")]
    [InlineData(LastStage, "Story/ending/line1", "*********!")]
    public void After_a_hero_and_its_chest_comes_the_story_of_a_new_chapter_or_of_the_end_and_only_once(int stage, string? story, string nodes)
    {
        using var game = At(stage);
        // The place within the chapter is the index of the node on the map.
        var node = Array.FindIndex(Campaign.CampaignChapterStages!.stages, played => played.stageId == stage);
        Play(game, node, wins: true);
        // Noted before the prompts are closed, since they clear it, and needed at the end to check
        // that the hero is owned.
        var hero = Campaign.PendingHeroUnlock;
        game.Click("doneButton");
        game.Click("Screens/Campaign/continue");
        game.TakeLoot();
        if (story is not null)
        {
            game.RunUntil(() => game.Shows(story));
            // A story that is due can be skipped but not cancelled, unlike one opened by changing
            // the chapter.
            Assert.False(game.CanClick("cancelButton"));
            game.Click("skipButton");
        }

        UntilUncovered(game);
        // The locked nodes at the end are cut off, so the expected rows list just the part that
        // matters.
        Assert.Equal((nodes, stage == LastStage), (Nodes.TrimEnd('-'), Campaign.HasSeenEnding));
        Assert.True(GameEngine.Module<IHeroModule>().IsOwned(hero));
        game.AssertInStep();

        // No story is skipped on this visit, so the map can be uncovered only if none is told
        // again.
        game.Restart();
        game.Click("campaignButton");
        UntilUncovered(game);
        if (stage == LastStage)
        {
            // The last stage gives one chest a day, and this was today's.
            OpenStage(game, node);
            Assert.True(game.Shows("Screens/Campaign/nextReward"));
        }
    }

    [Fact]
    public void The_land_reaches_both_edges_in_every_shape_with_the_players_stage_in_view_and_a_wide_frame_shows_the_whole_chapter()
    {
        using var game = At(1010);
        // The flag says whether all nodes fit into the frame. They do from 1440 by 1080 upwards in
        // width, but not in the square or the upright shape.
        foreach (var (width, height, isWhole) in ((int, int, bool)[])[(1920, 1080, true), (1000, 1000, false), (2560, 1080, true), (540, 960, false), (1440, 1080, true)])
        {
            game.Platform.Screen.Resize(width, height);
            game.Settle();
            var (land, map) = (View!.MapContainer.Area.Bounds, View.CampaignMap!);
            // Allows for less than one pixel of rounding at either edge.
            Assert.True(land.Min.X < 1 && land.Max.X > width - 1, $"The land reaches from {land.Min.X} to {land.Max.X} of {width}.");
            // A node counts as seen when its centre lies inside the frame.
            var isSeen = map.Nodes.ConvertAll(node => node.Area.Bounds.Center is { X: > 0, Y: > 0 } at && at.X < width && at.Y < height);
            // The last node is the player's own at stage 1010, and it has to be in view in all
            // five shapes.
            Assert.Equal((true, isWhole), (isSeen[^1], !isSeen.Contains(false)));
        }
    }

    [Fact]
    public void Who_leaves_before_the_result_has_come_gets_hero_chest_and_story_all_the_same()
    {
        using var game = At(1010);
        var player = new MatchDriver(game);
        OpenStage(game, node: 9);
        game.Click("battleButton");
        player.RunUntilMayAct();
        // The pushed result is received by a listener that does nothing, as if it had not come
        // before the player leaves.
        GameEngine.Module<INetworkModule>().SocketEvents.ReplaceListener<EndOfGamePlayerUpdate>(static _ => { });
        player.GoToEnemyPortal();
        // Waits for both sides: the result screen is up, and the services have already moved the
        // player on to another stage.
        game.RunUntil(() => player.ShowsResult && game.Stored.Matches.CampaignStage != 1010);
        game.Settle();

        game.Click("doneButton");
        game.Click("Screens/Campaign/continue");
        game.TakeLoot();
        game.RunUntil(() => game.Shows("Story/two/line1"));
        game.Click("skipButton");
        UntilUncovered(game);
        game.AssertInStep();
    }

    [Fact]
    public void A_result_that_was_lost_with_the_line_comes_when_that_is_back_and_the_open_map_shows_what_it_has_won()
    {
        using var game = At(1005);
        var player = new MatchDriver(game);
        OpenStage(game, node: 4);
        game.Click("battleButton");
        player.RunUntilMayAct();
        game.ExpectsErrors = true;
        var pushes = GameEngine.Module<INetworkModule>().SocketEvents;
        // Both ways to the result are closed: the push has no effect, and the request for the last
        // result is answered with an empty record.
        pushes.ReplaceListener<EndOfGamePlayerUpdate>(static _ => { });
        // The path is cut at its first placeholder, which leaves the fixed beginning for the proxy
        // to match.
        game.Proxy.Answer(WebServiceURL.GetLastEndOfGame.Path.Split('{')[0], 200, "{}");
        player.GoToEnemyPortal();
        game.RunUntil(() => player.ShowsResult && game.Stored.Matches.CampaignStage != 1005);
        // Back on the map without a reward, as the game has not heard of the win.
        game.Click("doneButton");
        UntilUncovered(game);

        // A short loss of the line. Once it is back the result must come by itself, and the hero
        // and the chest must appear on the map that is already open.
        game.Proxy.Cut();
        game.Run(seconds: 1);
        game.Proxy.Mend();

        game.Click("Screens/Campaign/continue");
        game.TakeLoot();
        UntilUncovered(game);
        game.AssertInStep();
    }

    /// <summary>
    /// The first case is a first visit. In the second the player has seen the story, but the
    /// tutorial is at a step that leads here, so it is told once more.
    /// </summary>
    [ParallelTheory]
    [InlineData(20, false)]
    [InlineData(13, true)]
    public void The_opening_story_is_told_line_by_line_at_the_first_visit_and_whenever_the_tutorial_leads_here(int step, bool hasSeenIntro)
    {
        using var game = RunningGame.InMenu();
        var tutorial = GameEngine.Module<ITutorialModule>();
        tutorial.SkipToStep((ETutorialMainStep)step);
        Campaign.HasSeenIntro = hasSeenIntro;
        List<ETutorialEvent> events = [];
        // Listens in on the tutorial's events without answering them.
        tutorial.OnTutorialEventReceived += heard =>
        {
            events.Add(heard);
            return null;
        };

        game.Click("campaignButton");
        foreach (var line in Campaign.GetChapterDefinition(1).Dialogues)
        {
            game.RunUntil(() => game.Shows(line.DialogueId) && game.Shows(line.NameId));
            // The end of the story must not be reported while a line is still showing.
            Assert.DoesNotContain(ETutorialEvent.CampaignStoryClosed, events);
            game.Click("continueButton");
        }

        UntilUncovered(game);
        Assert.True(Campaign.HasSeenIntro);
        // View changes are left out and repeats dropped, so what remains is the order in which the
        // two events first came.
        Assert.Equal([ETutorialEvent.CampaignMapLoaded, ETutorialEvent.CampaignStoryClosed], events.Where(static heard => heard != ETutorialEvent.ViewChanged).Distinct());
    }

    [Fact]
    public void A_chapter_is_changed_through_its_story_and_its_map_takes_the_place_of_the_one_before()
    {
        using var game = At(2013);
        Assert.Equal(("**!-------", true), (Nodes, View!.LockedNextChapter.IsActive));
        // A locked node can be tapped, but opens nothing.
        OpenStage(game, node: 3);
        Assert.False(Screens.IsViewLoaded(EScreen.CampaignStageInfoPrompt));

        // Cancelling the story also cancels the change of chapter, so the nodes stay those of
        // chapter 2.
        game.Click("unlockedPreviousChapter");
        game.Click("cancelButton");
        UntilUncovered(game);
        Assert.Equal("**!-------", Nodes);

        game.Click("unlockedPreviousChapter");
        game.Click("skipButton");
        UntilUncovered(game);
        // A chapter that lies behind is all stars, with its last stage as the current one, and
        // before chapter 1 there is nothing to go back to.
        Assert.Equal(("**********", 1010, false), (Nodes, Campaign.CurrentCampaignStage?.stageId, View.UnlockedPreviousChapter.IsActive));
        // The map of chapter 2 must be gone and not merely covered.
        Assert.Single(game.Platform.Scenes.FindAll<CampaignMap>());
        game.Platform.Texts.Language = "de";
        game.Run();
        // Texts without letters, such as numbers, are left out, so a text that was not translated
        // would stand out.
        Assert.Equal(["Der ewige Abend", "Kapitel 1", "Kapitel 2"], game.Texts.Where(static text => text.Any(char.IsLetter)).Order());

        game.Click("unlockedNextChapter");
        game.Click("skipButton");
        UntilUncovered(game);
        Assert.Equal(2013, Campaign.CurrentCampaignStage?.stageId);
        Assert.Contains("Campaign_Map_Change_Chapter CurrentChapter=1 ChangeToChapter=2", game.Tracked);

        game.Click("closeButton");
        game.RunUntil(() => Screens.IsViewRevealed(EScreen.MainHubScreen));
    }

    /// <summary>
    /// The map needs both the player's stage and the stages of the chapter, and the failure of
    /// either has to lead to the same choice.
    /// </summary>
    [ParallelTheory]
    [InlineData("/game/campaign/currentstage")]
    [InlineData("/game/campaign/chapterstages")]
    public void When_the_stages_do_not_come_the_player_can_leave_or_try_again(string route)
    {
        using var game = RunningGame.InMenu();
        // With the opening story marked as seen, the error is the first thing that the player
        // meets.
        game.ExpectsErrors = Campaign.HasSeenIntro = true;
        game.Proxy.Answer(route, 500);

        game.Click("campaignButton");
        // Leaving must work, and opening the map again must bring the same error and not an empty
        // map.
        game.Click("Screens/Campaign/errorLeave");
        game.Click("campaignButton");
        game.RunUntil(() => game.Shows("Screens/Campaign/errorTitle"));
        game.Proxy.Mend();
        game.Click("General/Boot/retry");

        UntilUncovered(game);
        Assert.Equal("!---------", Nodes);
    }

    [Fact]
    public void A_chest_that_does_not_open_waits_for_the_next_visit()
    {
        using var game = RunningGame.InMenu();
        var chest = new GameChestStatusDto { subtype = nameof(ChestSubtype.RARE_CAMPAIGN), tier = 1, chestIndex = -1 };
        // The same chest is given to the services and to the module, as though a win had just
        // brought it.
        game.Give(player => player.Chests.CampaignChest = chest);
        Campaign.PendingChestReward = chest;
        game.ExpectsErrors = Campaign.HasSeenIntro = true;
        game.Proxy.Answer("/chest/CAMPAIGN/open", 500);

        game.Click("campaignButton");
        game.Click("Screens/PopupPrompt/ButtonOpenChestError");
        UntilUncovered(game);
        game.Proxy.Mend();
        // The chest is not tried again on the open map, so the player leaves and comes back.
        game.Click("closeButton");
        game.Click("campaignButton");
        game.TakeLoot();

        Assert.Null(Campaign.PendingChestReward);
        game.AssertInStep();
    }

    [ParallelTheory]
    [InlineData(1001, EScreen.ChestPreviewPrompt)]
    [InlineData(1005, EScreen.DeckBuildingHeroLorePrompt)]
    public void The_reward_of_a_stage_can_be_looked_at(int stage, EScreen prompt)
    {
        using var game = At(stage);
        // Within the first chapter the node is the stage number less 1001: 0 for a chest and 4 for
        // a hero.
        OpenStage(game, stage - 1001);
        game.Click("rewardButton");
        game.RunUntil(() => Screens.IsViewRevealed(prompt));
    }

    [Fact]
    public void The_keyboard_begins_at_the_players_stage_and_takes_the_map_along()
    {
        using var game = At(1010);
        var (view, nodes) = (View!.ContentScroll.Area.Bounds, View.CampaignMap!.Nodes);
        // Stage 1010 is the tenth node, so the focus has to be there without a key being pressed.
        Assert.Same(nodes[9].Button.Object, game.Platform.Interface.Focus.Selected);

        // Each check presses Tab once more, until the focus has reached the first node.
        game.RunUntil(() =>
        {
            game.Do(new KeyPressed(Key.Tab));
            return game.Platform.Interface.Focus.Selected == nodes[0].Button.Object;
        });
        // Leaves the map time to scroll to the node in focus.
        game.Run(1);

        Assert.True(view.Contains(nodes[0].Button.Area.Bounds.Center));
    }

    [Fact]
    public void Every_chapter_has_a_node_and_a_name_for_each_stage_of_the_services()
    {
        using var game = RunningGame.InMenu();
        foreach (var number in Enumerable.Range(1, Campaign.MaxNumberOfChapters))
        {
            var chapter = Campaign.GetChapterDefinition(number);
            // The stages of this chapter must have arrived before their number is compared with
            // the map.
            game.Await(Campaign.GetCampaignChapterStagesRoutine(number));
            var map = game.Platform.Assets.Get<Template>($"{chapter.MapAsset}").Instantiate<CampaignMap>(game.Platform);
            var stages = Campaign.CampaignChapterStages!.stages.Length;
            Assert.True(map.NumberOfStages == stages, $"Chapter {number} has {stages} stages in services.json, and {map.NumberOfStages} nodes in {chapter.MapAsset}.");
            // The third count that has to agree: a stage without an opponent in the definition
            // would have no name to show.
            Assert.Equal(stages, chapter.Opponents.Count);
        }
    }

    [Fact]
    public void Every_line_of_the_story_fits_its_panel_in_every_language()
    {
        using var game = RunningGame.InMenu();
        Screens.ShowView(EScreen.CampaignChapterPrompt, EViewLayer.Prompt, new CampaignChapterPromptControllerInfo(1));
        game.Settle();
        var view = Screens.GetView<CampaignChapterPromptView>(EScreen.CampaignChapterPrompt)!;
        // Goes through four chapters in each of the four languages, using the one prompt that was
        // opened above.
        foreach (var (language, number) in from code in (string[])["en", "de", "fr", "es"] from chapter in Enumerable.Range(1, 4) select (code, chapter))
        {
            // The language is set before the chapter is shown, so that its texts are taken in that
            // language.
            game.Platform.Texts.Language = language;
            view.ShowChapter(Campaign.GetChapterDefinition(number), number);
            foreach (var line in Campaign.GetChapterDefinition(number).Dialogues)
            {
                view.ShowDialogue(line);
                // Lets the new line be laid out before it is measured.
                game.Run();
                Readability.Check(view.Object);
            }
        }
    }

    /// <summary>A player on the map who knows the opening story.</summary>
    private static RunningGame At(int stage)
    {
        var game = RunningGame.InMenu();
        // The stage is set before the map is opened, as the map asks the services for it when it
        // loads.
        game.Give(player => player.Matches.CampaignStage = stage);
        Campaign.HasSeenIntro = true;
        game.Click("campaignButton");
        UntilUncovered(game);
        return game;
    }

    private static void UntilUncovered(RunningGame game)
    {
        // Holds only when the map is loaded, its clouds are gone and no screen is changing. Before
        // that, clicks might not reach the map.
        game.RunUntil(() => View is { ShowingClouds: false } && !Screens.IsTransitioning());
        game.Run();
    }

    private static void OpenStage(RunningGame game, int node)
    {
        // Waits for things to settle and not for the prompt, since a locked node opens none.
        game.Tap(View!.CampaignMap!.Nodes[node].Button);
        game.Settle();
    }

    /// <summary>Up to the result.</summary>
    private static void Play(RunningGame game, int node, bool wins)
    {
        var player = new MatchDriver(game);
        OpenStage(game, node);
        game.Click("battleButton");
        player.RunUntilMayAct();
        // Reaching the enemy portal wins the match, and giving up is the short way to lose it.
        if (wins)
        {
            player.GoToEnemyPortal();
        }
        else
        {
            player.Forfeit();
        }

        // The result screen can be up before the result itself has been received, and what the
        // player has won is known only with the latter.
        game.RunUntil(() => player.ShowsResult && player.Module<IGameResultModule>().EndGameResultReceived);
        game.Settle();
    }
}
