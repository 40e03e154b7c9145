/*
 * Drives the cheat panel by clicks and keys and judges it by what it shows, logs and stores. The
 * first test uses the sample screen with a row of each kind of input; the others start a
 * developer's game, where F1 opens the panel and F4 the inspector. Cheats are added and removed
 * through the module, which refuses some calls with a log message, so LastLogged is read right
 * after such a call.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Diagnostics.Cheats;
using Fennow.Game.Samples;
using Fennow.Game.Tutorial;

namespace Fennow.Game.Tests.Diagnostics;

public sealed class CheatTests
{
    private static ICheatModule Cheats => GameEngine.Module<ICheatModule>();

    [Fact]
    public void A_row_of_each_kind_runs_its_cheat()
    {
        using var game = RunningGame.InMenu();
        game.Await(ManagedScreenSamples.Open("cheats"));
        var before = game.Log.Count;

        game.Click("Run");
        // The label is the current state: clicking FALSE turns the switch on, and the label to
        // click next is then TRUE.
        game.Click("FALSE");
        game.Click("TRUE");
        game.WriteInto(game.The<CheatItemStringInput>().InputField, "Zora");
        game.Click("Set");
        game.Choose("dropdown", "Night");
        var track = game.The<CheatItemSliderInput>().Slider.Area.Bounds;
        game.Do(new PointerPressed(track.Center), new PointerMoved(track.Center + new Vector2(track.Width * 0.08f, 0)));
        Assert.True(game.Shows("Current value = 0.50"));
        // Released where the pointer already is, so the value does not move again. The whole drag
        // leaves a single Number entry in the log.
        game.Do(new PointerReleased(game.Platform.Input.PointerPosition));

        Assert.Equal(
            ["Button", "Switch: True", "Switch: False", "Text: Zora", "Choice: Night", "Number: 0.5"],
            game.Log.Skip(before).Select(static entry => entry.Message));
        game.Click("previousCategoryBtn");
        // Looked up anew, because the other category has its own slider. The<T> fails unless there
        // is exactly one, inactive ones included.
        var whole = game.The<CheatItemSliderInput>();
        Assert.Equal(("0", "2", "Current value = 1"), (whole.MinValueText.Value, whole.MaxValueText.Value, whole.CurrentValueText.Value));
    }

    [Fact]
    public void Names_are_unique_in_a_category_which_goes_with_its_last_cheat()
    {
        using var game = DeveloperGame.InMenu();
        List<string> heard = [];
        Cheats.OnCheatPanelOpened += () => heard.Add("opened");
        Cheats.OnCheatPanelClosed += () => heard.Add("closed");

        var skip = static () => { };
        var other = Cheats.AddCheatNoInput("Skip To Tutorial Step", "Other", skip);
        Cheats.RemoveCheat(Cheats.AddCheatNoInput("Skip To Tutorial Step", "Other", skip));
        // The developer's game already has a cheat of this name under Default, so this one is
        // refused. The same name under Other was free, as names only have to differ within a
        // category.
        Cheats.AddCheatNoInput("Skip To Tutorial Step", "Default", static () => { });
        Assert.Contains("already exists in this category (Default)", game.LastLogged());
        game.Type(Key.F1);
        Cheats.AddCheatNoInput("Late", "Default", static () => { });
        Assert.Contains("while the cheat panel is displayed", game.LastLogged());

        game.Click("nextCategoryBtn");
        Assert.True(game.Shows("Other"));
        // Takes the last cheat out of the category on view. After the next frame the panel is back
        // at Default, and with one category left there is no next button.
        Cheats.RemoveCheat(other);
        game.Run();
        Assert.True(game.Shows("Default") && !game.Shows("Late") && !game.The<CheatPanel>().NextCategoryBtn.IsActive);
        Cheats.RemoveCheat(other);
        Assert.Contains("does not exist in category (Other)", game.LastLogged());

        game.Click("X");
        Assert.Equal(["opened", "closed"], heard);
    }

    [ParallelTheory]
    [InlineData(Key.F1, "dropdown", "Training_Battle_2", ETutorialMainStep.Training_Battle_2)]
    [InlineData(Key.F1, "dropdown", "FirstTime", ETutorialMainStep.Introduction)]
    [InlineData(Key.F4, "skipTo", "StartCampaign", ETutorialMainStep.StartCampaign)]
    public void A_skip_and_a_restart_lead_to_that_step_of_the_tutorial(Key window, string list, string chosen, ETutorialMainStep reached)
    {
        using var game = DeveloperGame.InMenu();

        game.Type(window);
        game.Choose(list, chosen);
        // The list in the cheat panel skips as soon as an option is chosen, while the inspector
        // waits for its button.
        if (window == Key.F4)
        {
            game.Click("Do Skip");
        }

        // The step must have reached the stored progress before the restart, or the new run would
        // not begin there.
        game.RunUntil(() => game.Stored.Onboarding.Step == (int)reached);
        game.Restart();

        Assert.Equal(reached, GameEngine.Module<ITutorialModule>().CurrentMainStep);
    }

    [Fact]
    public void With_the_services_of_somebody_else_nothing_skips()
    {
        using var game = DeveloperGame.InMenu(hasOwnServices: false);

        game.Type(Key.F1);
        game.Type(Key.F4);

        Assert.True(game.Shows("No cheats") && game.Shows("Inspector") && !game.Shows("Skip"));
    }
}
