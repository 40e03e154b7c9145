/*
 * Plays the tutorial module inside a whole running game and checks what it leaves in the module,
 * in the stored player and on the screen. A test starts at a chosen main step through Pupil.Start
 * or in the menu through RunningGame, then lets the pupil follow the lessons until a condition
 * holds. A MatchDriver joins in where the match itself must be struck or read. The module comes
 * from the static GameEngine, so the game has to be started before it is asked for. Its work takes
 * game time, so results are read after Await, Run or RunUntil.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Flow;
using Fennow.Game.Presentation.Hud.Overlays;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tests.Meta;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Match.Hud.Tooltips;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;
using static Fennow.Game.Core.Lifecycle.ETutorialMainStep;

namespace Fennow.Game.Tests.Tutorial;

public sealed class TutorialModuleTests
{
    private const string Retry = "Screens/PopupPrompt/ConfirmReconnectionFail";

    /// <summary>
    /// Looked up anew at each use, so after a restart of the game a test asks the module that is
    /// registered then.
    /// </summary>
    private static ITutorialModule Tutorial => GameEngine.Module<ITutorialModule>();

    /// <summary>
    /// A step that cannot be entered in its middle leads to another: a stored UnlockChest comes
    /// back as Conclusion_ScriptedTutorial. The others resume as they are, and Training_Battle_2
    /// gives training number 1.
    /// </summary>
    [Theory]
    [InlineData(FirstTime, Introduction, EBattleType.Tutorial, 0)]
    [InlineData(UnlockChest, Conclusion_ScriptedTutorial, EBattleType.Tutorial, 0)]
    [InlineData(Training_Battle_2, Training_Battle_2, EBattleType.Training, 1)]
    [InlineData(Training_End, Training_End, EBattleType.Campaign, 2)]
    [InlineData(TutorialCompleted, TutorialCompleted, EBattleType.Campaign, 2)]
    public void The_start_resumes_at_the_first_step_that_can_be_played(ETutorialMainStep stored, ETutorialMainStep resumed, EBattleType battle, int training)
    {
        using var game = Pupil.Start(stored);
        // Campaign is set for all the rows, so those that expect Tutorial or Training show that
        // the step outweighs the chosen mode, and the last two show the mode coming through.
        Tutorial.StageMode = EBattleType.Campaign;

        Assert.Equal((resumed, battle, training), (Tutorial.CurrentMainStep, Tutorial.GetBattleType(), Tutorial.TrainingStep));
        // The corrected step must also have reached the stored player: after a start with
        // FirstTime, the number of Introduction stands there.
        Assert.Equal((int)resumed, game.Stored.Onboarding.Step);
    }

    /// <summary>
    /// A win in Training_Battle_3 leads to Training_End, a loss repeats the battle, and a win at
    /// Training_End changes nothing.
    /// </summary>
    [Theory]
    [InlineData(Training_Battle_3, true, Training_End)]
    [InlineData(Training_Battle_3, false, Training_Battle_3)]
    [InlineData(Training_End, true, Training_End)]
    public void Only_a_won_training_battle_moves_the_step_on(ETutorialMainStep before, bool isWin, ETutorialMainStep after)
    {
        using var game = Pupil.Start(before);

        game.Await(Tutorial.OnMatchCompleted(isWin));

        Assert.Equal((after, (int)after), (Tutorial.CurrentMainStep, game.Stored.Onboarding.Step));
    }

    [Fact]
    public void Reading_and_storing_the_step_are_retried_at_the_players_word_but_a_refusal_is_not()
    {
        using var game = new RunningGame("""{"newUser": {"onboardingStep": 6}}""") { ExpectsErrors = true };
        // Set before the game has run, so the very first reading of the step fails and the popup
        // appears on the way to the menu. Mend has to come before the click on retry, or the
        // second attempt would meet the same 500.
        game.Proxy.Answer("/onboarding", 500);
        game.RunUntil(() => InfoPopup.PopupDisplayed);
        game.Proxy.Mend();
        game.Click(Retry);
        game.RunToMenu();

        game.Proxy.Answer("/onboarding", 500);
        // Kept and not awaited yet: it cannot end before the popup is answered, and that happens
        // in the lines between.
        var storing = Tutorial.SkipToStep(UnlockChest);
        game.RunUntil(() => InfoPopup.PopupDisplayed);
        game.Proxy.Mend();
        game.Click(Retry);
        game.Await(storing);
        Assert.Equal(ChestSubtype.TUTORIAL, PlayerModules.Chests.GetAllNormalChest[0].Subtype);

        // After a 422 the skip ends without a click on retry. The module goes on to the step all
        // the same, and TutorialCompletedOld is taken as TutorialCompleted.
        game.Proxy.Answer("/onboarding", 422);
        game.Await(Tutorial.SkipToStep(TutorialCompletedOld));
        Assert.Equal(TutorialCompleted, Tutorial.CurrentMainStep);
        Assert.Equal("Tutorial_Completed", game.Tracked[^1]);
    }

    [Fact]
    public void A_listener_hears_of_nothing_old_and_the_raiser_waits_for_it()
    {
        using var game = RunningGame.InMenu();
        List<ETutorialEvent> heard = [];
        // Subscribed once the menu is reached. Had earlier events been replayed to a new listener,
        // the list would hold more than RankUp.
        Tutorial.OnTutorialEventReceived += Hear;

        game.Await(Tutorial.NotifyTutorialEvent(ETutorialEvent.RankUp));
        Assert.Equal([ETutorialEvent.RankUp], heard);

        IEnumerator Hear(ETutorialEvent happened)
        {
            // The pause puts the entry off to a later step of the routine, so the list is filled
            // after Await only if the raiser runs its listeners to their end.
            yield return null;
            heard.Add(happened);
        }
    }

    [Fact]
    public void The_hints_on_quests_and_clans_come_once_also_on_a_host_without_clans_and_never_during_another()
    {
        using var game = RunningGame.InMenu();
        // The gold is noted before the reward can be claimed, so a rise above it proves the claim.
        var (pupil, gold) = (new Pupil(game), game.Stored.Gold);
        game.Give(static player => (player.Quests.Active[1].Quest, player.Quests.Active[1].Done) = (1, 1000));

        // The press to which the arrow leads claims the reward, also of a later quest.
        game.Click("Screens/NavigationAuxiliary/quests");
        game.RunUntil(() => game.Shows("Lessons/questsScreen"));
        // Asked for while the hint on quests is still up. It must be dropped without counting as
        // seen, which the check after the restart confirms by Deck still beginning.
        Tutorial.StartContextualTutorial(EContextualTutorial.Deck);
        pupil.PlayUntil(() => !Tutorial.IsTutorialInProgress());
        game.RunUntil(() => game.Stored.Gold > gold);
        Tutorial.StartContextualTutorial(EContextualTutorial.Clan);
        game.RunUntil(() => game.Shows("Lessons/clanScreen"));

        // That of the clans was not read to its end.
        game.Restart();
        // Where calls Plays for one context after the other, and each hint is played to its end
        // before the next is asked for. Quest was read and stays away; Deck was dropped and Clan
        // was cut short by the restart, so both begin.
        Assert.Equal([EContextualTutorial.Deck, EContextualTutorial.Clan], new[] { EContextualTutorial.Quest, EContextualTutorial.Deck, EContextualTutorial.Clan }.Where(Plays));
        Assert.False(Plays(EContextualTutorial.Clan));
        // Two separate calls, not a repetition by mistake: the hint on opening a chest may come
        // again, unlike that of the clans.
        Assert.True(Plays(EContextualTutorial.OpenChest) && Plays(EContextualTutorial.OpenChest));

        bool Plays(EContextualTutorial context)
        {
            Tutorial.StartContextualTutorial(context);
            // Read before the pupil plays, since afterwards no tutorial is in progress in either
            // case.
            var hasBegun = Tutorial.IsTutorialInProgress();
            pupil.PlayUntil(() => !Tutorial.IsTutorialInProgress());
            return hasBegun;
        }
    }

    [Fact]
    public void In_the_training_the_hub_tells_of_full_chest_slots()
    {
        using var game = Pupil.Start(Training_Battle_1);
        game.Give(static player => player.Chests.Slots.ForEach(static slot => (slot.tier, slot.subtype) = (1, nameof(ChestSubtype.COMMON))));

        // The slots are filled first and the game started anew, so that the hub opens with them
        // already full.
        game.Restart();

        game.RunUntil(() => game.Shows("Lessons/slotsFullLocked"));
        new Pupil(game).PlayUntil(() => !Tutorial.IsTutorialInProgress());
        // The training button must be within reach again, so nothing of the hint may be left lying
        // over it.
        Assert.True(game.CanClick("trainingAnimator"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_wins_the_first_match_hears_the_last_words_and_goes_on_to_the_chest_even_after_a_cut_or_with_a_hint_unread(bool isCutOff)
    {
        using var game = Pupil.Start(FirstGame);
        var (pupil, match) = (new Pupil(game), new MatchDriver(game));
        pupil.PlayUntil(() => game.Shows("Lessons/freePlay"));

        // From free play on no lesson leads the hand, so the driver strikes every half second
        // until the match is decided.
        while (!GamePlayEngine.IsDecided)
        {
            match.Strike();
            game.Run(seconds: 0.5);
        }

        // The connection is lost only after the decision, for three seconds, so the last words
        // have to outlive the loss.
        if (isCutOff)
        {
            game.Proxy.Cut();
            game.Run(seconds: 3);
            game.Proxy.Mend();
        }

        // Nothing is pressed for twelve seconds, so a hint that is up stays unread, and the words
        // of victory must still follow.
        game.Run(seconds: 12);
        pupil.PlayUntil(() => game.Shows("Lessons/victory1"));
        pupil.PlayTo(UnlockChest);
    }

    [Fact]
    public void In_the_first_battle_no_hit_kills_the_players_hero_and_any_weaker_one_counts()
    {
        using var game = Pupil.Start(FirstGame);
        new Pupil(game).PlayUntil(() => game.Shows("Lessons/selectHero"));
        var match = new MatchDriver(game);
        var (entities, hero) = (match.Module<IEntityModule>(), match.Module<IEntityModule>().GetPlayerHero(match.Module<IPlayerModule>().LocalPlayerId));

        // The hits fall on the same hero in this order. The deadly 5000 in the middle returns 0,
        // and the 5 after it counts in full again, so the protection refuses one hit and does not
        // make the hero immune.
        Assert.Equal([5, 0, 5], new[] { 5, 5000, 5 }.Select(damage => entities.EntitySystem<ReceiveDamageEntitySystem>()
            .ReceiveDamage(new HitInfo { Source = EntityId.Invalid, Target = hero.Id, Damage = damage })));
    }

    [Fact]
    public void The_first_potion_heals_and_free_play_begins_at_once_with_tooltips_and_end_turn()
    {
        using var game = Pupil.Start(FirstGame);
        var (pupil, match) = (new Pupil(game), new MatchDriver(game));
        pupil.PlayUntil(() => game.Shows("Lessons/potion"));
        var wounded = match.HealthOf(match.Hero);
        pupil.PlayUntil(() => game.Shows("Lessons/actionLeft"));
        Assert.True(match.HealthOf(match.Hero) > wounded);

        pupil.PlayUntil(() => game.Shows("Lessons/freePlay"));
        game.Do(new PointerMoved(TutorialAnchors.Of(EScreen.HudScreen, ETutorialUiAnchor.Hud_Card_1).Bounds.Center));
        game.Run(seconds: 1);
        // The pattern asks for exactly one tooltip, and an active one. The words of free play must
        // still be there, as resting on a card does not close them.
        Assert.True(game.Shows("Lessons/freePlay") && game.Platform.Scenes.FindAll<HudScreenSpellTooltip>() is [{ Object.IsActive: true }], $"{game}");

        // The arrow points at this button, and a press does not only close the words.
        var turn = match.Turn;
        game.ClickAt(TutorialAnchors.Of(EScreen.HudScreen, ETutorialUiAnchor.Hud_EndTurn).Bounds.Center);
        // Two turns on, the player's own and the one after it are over: a press in turn 5 is
        // answered when turn 7 lets the player act.
        game.RunUntil(() => match.Turn == turn + 2 && match.MayAct);
    }

    [Theory]
    [InlineData("Lessons/move")]
    [InlineData("Lessons/summon")]
    [InlineData("Lessons/guard")]
    public void Stopping_takes_every_overlay_away_and_gives_the_match_back(string lesson)
    {
        using var game = Pupil.Start(FirstGame);
        var player = new MatchDriver(game);
        new Pupil(game).PlayUntil(() => game.Shows(lesson));
        game.Run(seconds: 1);
        var stops = 0;
        Tutorial.OnTutorialStopped += () => stops++;

        game.Await(Tutorial.StopTutorial());
        // Stopping again must do no harm and raise no second event, hence the count of 1 below.
        game.Await(Tutorial.StopTutorial());

        var screens = GameEngine.Module<IUIModule>();
        Assert.False(screens.HasScreenOnLayer(EViewLayer.Prompt, activeScreensOnly: true) || screens.HasScreenOnLayer(EViewLayer.Modal, activeScreensOnly: true));
        Assert.Equal((1, 0, null), (stops, game.Platform.Scenes.FindAll<HudOverlayElement>().Count, Tutorial.MapData));
        player.RunUntilMayAct();
        var taps = 0;
        player.Module<IInputModule>().TilePointerClick.AddListener((_, _) => taps++);
        // Tile 4 is taken from the grid through the world to the screen, so the click travels the
        // whole way of a real one. An overlay or a lock left behind would swallow it and leave the
        // count at 0.
        game.ClickAt(game.Platform.World.MainCamera!.WorldToScreen(player.Module<IGridModule>().IndexToWorld(4)).AsVector2());
        game.Run(seconds: 1);
        Assert.Equal(1, taps);
    }
}
