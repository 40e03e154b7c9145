using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Flow;
using Fennow.Game.Tests.Meta;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Protocol.Backend.Progression;
using static Fennow.Game.Tutorial.ETutorialMainStep;

namespace Fennow.Game.Tests.Tutorial;

public sealed class TutorialModuleTests
{
    private const string Retry = "Screens/PopupPrompt/ConfirmReconnectionFail";

    private static ITutorialModule Tutorial => GameEngine.Module<ITutorialModule>();

    [Theory]
    [InlineData(FirstTime, Introduction, EBattleType.Tutorial, 0)]
    [InlineData(UnlockChest, UpgradeCard, EBattleType.Tutorial, 0)]
    [InlineData(Training_Battle_2, Training_Battle_2, EBattleType.Training, 1)]
    [InlineData(Training_End, Training_End, EBattleType.Campaign, 2)]
    [InlineData(TutorialCompleted, TutorialCompleted, EBattleType.Campaign, 2)]
    public void The_start_resumes_at_the_first_step_that_can_be_played(ETutorialMainStep stored, ETutorialMainStep resumed, EBattleType battle, int training)
    {
        using var game = At(stored);
        Tutorial.StageMode = EBattleType.Campaign;

        Assert.Equal((resumed, battle, training), (Tutorial.CurrentMainStep, Tutorial.GetBattleType(), Tutorial.TrainingStep));
        Assert.Equal((int)resumed, game.Stored.Onboarding.Step);
    }

    [Theory]
    [InlineData(Training_Battle_3, true, Training_End)]
    [InlineData(Training_Battle_3, false, Training_Battle_3)]
    [InlineData(Training_End, true, Training_End)]
    public void Only_a_won_training_battle_moves_the_step_on(ETutorialMainStep before, bool isWin, ETutorialMainStep after)
    {
        using var game = At(before);

        game.Await(Tutorial.OnMatchCompleted(isWin));

        Assert.Equal((after, (int)after), (Tutorial.CurrentMainStep, game.Stored.Onboarding.Step));
    }

    [Fact]
    public void Reading_and_storing_the_step_are_retried_at_the_players_word_but_a_refusal_is_not()
    {
        using var game = new RunningGame("""{"newUser": {"onboardingStep": 1}}""") { ExpectsErrors = true };
        game.Proxy.Answer("/onboarding", 500);
        game.RunUntil(() => InfoPopup.PopupDisplayed);
        game.Proxy.Mend();
        game.Click(Retry);
        game.RunToMenu();

        game.Proxy.Answer("/onboarding", 500);
        var storing = Tutorial.SkipToStep(UnlockChest);
        game.RunUntil(() => InfoPopup.PopupDisplayed);
        game.Proxy.Mend();
        game.Click(Retry);
        game.Await(storing);
        Assert.Equal(ChestSubtype.TUTORIAL, PlayerModules.Chests.GetAllNormalChest[0].Subtype);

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
        Tutorial.OnTutorialEventReceived += Hear;

        game.Await(Tutorial.NotifyTutorialEvent(ETutorialEvent.RankUp));
        Assert.Equal([ETutorialEvent.RankUp], heard);

        IEnumerator Hear(ETutorialEvent happened)
        {
            yield return null;
            heard.Add(happened);
        }
    }

    private static RunningGame At(ETutorialMainStep step) => RunningGame.InMenu($$$"""{"newUser": {"onboardingStep": {{{(int)step}}}}}""");
}
