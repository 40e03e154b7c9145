/*
 * Plays the tutorial from the first start to the campaign, once with close checks on the way and
 * then under wild clicks, lost answers and a changing window size. A Pupil does what the lessons
 * ask for, and Road gives the order of the steps to stop at. The tests end in AssertArrived, which
 * DetourTests uses too, so a change to what a finished player owns belongs there.
 */
using System.Collections.Immutable;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using static Fennow.Game.Core.Lifecycle.ETutorialMainStep;

namespace Fennow.Game.Tests.Tutorial;

/// <summary>The whole road, played through the real screens.</summary>
public sealed class FirstHourTests(ITestOutputHelper output)
{
    /// <summary>
    /// The order matters: tests play from one entry to the next, and Pupil.PlayTo would wait for a
    /// step already passed if two were swapped.
    /// </summary>
    internal static readonly ImmutableArray<ETutorialMainStep> Road =
    [
        Introduction, FirstGame, UnlockChest, OpenChest, UpgradeCard, Conclusion_ScriptedTutorial, Training_Battle_1, Training_Battle_2, Training_Battle_3,
        Training_End, StartCampaign, TutorialCompleted,
    ];

    [Fact]
    public void Hand_and_arrow_lead_from_the_first_start_to_the_first_stage()
    {
        using var game = Pupil.Start(FirstTime);
        var pupil = new Pupil(game);
        var entities = GamePlayEngine.Module<IEntityModule>();

        pupil.PlayUntil(() => game.Shows("Lessons/aimAbility"));
        // The golem has to be on the board while the ability is taught and gone once free play
        // begins, which proves that the lesson's shot took effect.
        Assert.True(HasGolem());
        pupil.PlayUntil(() => game.Shows("Lessons/freePlay"));
        Assert.False(HasGolem());
        // Introduction and FirstGame are behind the player by now, so this goes on from
        // UnlockChest.
        foreach (var step in Road[2..])
        {
            pupil.PlayTo(step);
        }

        AssertArrived(pupil);
        game.Click("battleButton");
        new MatchDriver(game).RunUntilMayAct();
        Assert.True(game.Shows(game.Stored.Name) && game.Shows("Veredaro"), $"{game}");
        // The first set must be contained in the second; other tracked events are allowed.
        Assert.Superset(
            new HashSet<string> { "Tutorial_Started", "Tutorial_Battle_Start", "Tutorial_Guard_Zone_Triggered", "Tutorial_Upgrade_Card", "Tutorial_Completed" },
            game.Tracked.ToHashSet());

        bool HasGolem() => entities.GetEntities(static piece => piece is { Type: EEntityType.Hireling } && piece.OwnerId == PlayerId.Ai).Count > 0;
    }

    [Fact]
    public void Who_clicks_wildly_in_between_arrives_too()
    {
        var seed = Random.Shared.Next();
        // Written out so that a failed run can be repeated with the same clicks.
        output.WriteLine($"The seed is {seed}.");
        using var game = Pupil.Start(FirstTime);
        var pupil = new Pupil(game) { Wildness = new Random(seed), IsInHurry = true };

        pupil.PlayTo(TutorialCompleted);

        AssertArrived(pupil);
    }

    [Fact]
    public void Who_never_gets_the_first_answer_to_a_step_arrives_too()
    {
        using var game = Pupil.Start(FirstTime);
        // The services still act on each change, so what the game sends again must not count
        // twice.
        game.Proxy.LoseAnswers();
        var pupil = new Pupil(game) { IsInHurry = true };

        pupil.PlayTo(TutorialCompleted);

        AssertArrived(pupil);
    }

    [Fact]
    public void Whoever_resizes_the_window_before_each_click_arrives_too()
    {
        using var game = Pupil.Start(FirstTime);
        (int Width, int Height)[] shapes = [(1920, 1080), (540, 960), (1440, 1080), (2560, 1080), (1000, 1000)];
        var looks = 0;
        var pupil = new Pupil(game)
        {
            Looks = () =>
            {
                // Goes round the five shapes, so the sixth look is 1920 by 1080 again.
                var (width, height) = shapes[looks++ % shapes.Length];
                game.Platform.Screen.Resize(width, height);
                game.Run();
            },
        };

        pupil.PlayTo(TutorialCompleted);

        AssertArrived(pupil);
    }

    internal static void AssertArrived(Pupil pupil)
    {
        var game = pupil.Game;
        // Waits first, because a last lesson may still be open when the final step is reached.
        pupil.PlayUntil(() => pupil.IsFree);
        // One card at level 2 and three chests: fewer means a lost reward, more means one given
        // twice.
        Assert.Equal((1, 3), (game.Stored.Cards.Count(static card => card.currentLevel == 2), pupil.Chests));
        Assert.True(game.CanClick("campaignButton") || game.CanClick("battleButton"), $"{game}");
        Assert.DoesNotContain(game.Log, static entry => entry.Message.Contains("skipping step", StringComparison.Ordinal));
    }
}
