/*
 * Tests the two ways in which characters speak: the story prompt, whose lines go by one at a time,
 * and the narration, which needs an open sequence. Both run in a game that has reached the menu
 * and go through its real views. Time is part of the story test, since a line set to a minimum of
 * 1 is passed only after a run of 1.1, so the order of clicks and runs must be kept.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Game.Core.Modules;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.Tutorial.Narrative;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tests.UI.Hub.HubDriver;
using static Fennow.Game.Tutorial.Narrative.StoryStep;

namespace Fennow.Game.Tests.Tutorial;

public sealed class NarrativeTests
{
    private static readonly Vector2 anywhere = new(540, 900);

    /// <summary>
    /// Joins the states of the sides in their order, such as "Active Hidden Hidden" while only the
    /// first has spoken.
    /// </summary>
    private static string Speakers => string.Join(' ', Screens.GetView<StoryPromptView>(EScreen.StoryPrompt)!.Sides.Select(static side => side.State));

    [Fact]
    public void A_line_of_the_story_goes_by_a_press_after_its_time_and_who_has_spoken_stays_behind()
    {
        using var game = RunningGame.InMenu();
        var ends = 0;
        StoryStep[] steps =
        [
            new() { StorySide = EStorySide.Rodezuzu, Text = "LoadingTips/Mana" },
            new() { StorySide = EStorySide.Vorira, Text = "LoadingTips/Traps" },
            new() { StorySide = EStorySide.Rodezuzu, Text = "LoadingTips/Clans" },
        ];
        Screens.ShowView(EScreen.StoryPrompt, EViewLayer.Prompt, new StoryPromptControllerInfo(steps, MinDisplayTime: 1, () => ends++));
        game.Settle();

        // Too early: the line's minimum time is not over, so it has to stay.
        game.ClickAt(anywhere);
        Assert.Equal("Active Hidden Hidden", Speakers);

        // This press begins early but is held past the minimum time, and has to move the story by
        // exactly one line.
        game.Do(new PointerPressed(anywhere));
        game.Run(1.1);
        game.Do(new PointerReleased(anywhere));
        Assert.Equal(("Inactive Active Hidden", false, true), (Speakers, game.Shows(steps[0].Text), game.Shows(steps[1].Text)));

        game.Run(1.1);
        game.Type(Key.Enter);
        game.Run(1.1);
        // Enter works like a click. The first speaker is active again, the second stays as
        // inactive, and the third side, which nobody used, is still hidden.
        Assert.Equal(("Active Inactive Hidden", true, 0), (Speakers, game.Shows(steps[2].Text), ends));

        game.ClickAt(anywhere);
        game.Run(1.1);
        // A second click for the one line that was left: the end may be reported only once.
        game.ClickAt(anywhere);
        Assert.Equal(("Out Out Out", false, 1), (Speakers, game.Shows(steps[2].Text), ends));
    }

    [Fact]
    public void A_narration_shows_on_one_side_at_a_time_and_only_within_a_sequence()
    {
        using var game = RunningGame.InMenu();
        var narrative = GameEngine.Module<INarrativeModule>();
        narrative.DisplayNarrative("Early", "Too early", ENarrativePromptDirection.Up);
        // Narration outside a sequence does not throw but leaves a log entry, which must be the
        // latest.
        Assert.Contains("StartNarrativeSequence before", game.Log[^1].Message);

        narrative.StartNarrativeSequence();
        game.Settle();
        narrative.DisplayNarrative("First", "Above", ENarrativePromptDirection.Up);
        // Shown without hiding the first, which has to disappear by itself.
        narrative.DisplayNarrative("Second", "Beside", ENarrativePromptDirection.Left);
        var view = Screens.GetView<NarrativePromptView>(EScreen.NarrativePrompt)!;
        Assert.Equal("Beside|Second|Click or press Enter to go on", view.Words());

        view.HideNarrative();
        Assert.Equal("", view.Words());
        narrative.EndNarrativeSequence();
        // The view need not unload at once, so frames run until it has gone.
        game.RunUntil(() => !Screens.IsViewLoaded(EScreen.NarrativePrompt));
    }
}
