/*
 * Starts a pupil in the first training battle, adds the skip control and clicks it although its
 * object is already gone. The clicks must still complete the tutorial and clear the preference.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Tests.Tutorial;
using Fennow.Game.Tutorial;
using Fennow.Toolkit.Meta;
using static Fennow.Game.Core.Lifecycle.ETutorialMainStep;

namespace Fennow.Toolkit.Tests.Meta;

public sealed class SkipTutorialControlTests
{
    [Fact]
    public void The_developers_control_is_gone_as_soon_as_it_is_made_and_still_moves_the_step()
    {
        using var game = Pupil.Start(Training_Battle_1);
        // The preference is static and outlives a single game, so the test sets its own starting
        // value.
        SkipTutorialControl.SkipPreference = SkipPreferences.Skip;
        var control = game.Platform.Scenes.Lasting.Create("Skip", isInterface: true).Add(new SkipTutorialControl());
        Assert.Equal((false, SkipPreferences.Skip), (control.Exists, SkipTutorialControl.SkipPreference));

        control.ClickedSkip();
        control.ClickResume();

        Assert.Equal((TutorialCompleted, SkipPreferences.Null), (GameEngine.Module<ITutorialModule>().CurrentMainStep, SkipTutorialControl.SkipPreference));
    }
}
