/*
 * Checks the button and toggle classes of the UI framework on small pieces of markup, without
 * loading the real screens. A WidgetFixture builds the markup and plays the pointer and the clock,
 * while the helper Button makes a single button whose handlers write into the shared list. Tests
 * that need screens also start a TestScreens and end the start-up before they click.
 */
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Animation;
using Fennow.Engine.Input;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Tests.UI.Framework;

public sealed class ButtonTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly List<string> heard = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_click_during_a_transition_is_ignored_and_does_not_use_up_a_single_click()
    {
        // The blank at the end of the attributes is needed: a raw string cannot end in a quote
        // right before its closing quotes.
        var (stage, _) = Button("""singleClickOnly="true" """);
        var screens = new TestScreens(game).With(EScreen.SettingsPrompt).Start();
        GameEngine.EndStartUp();

        // No time passes before the click, so it falls into the opening of the prompt. A second
        // later two clicks give one word, so the ignored click had not used up the only one
        // allowed.
        screens.ShowView(EScreen.SettingsPrompt, EViewLayer.Prompt);
        stage.Click("button");
        Assert.Empty(heard);

        stage.Wait(1);
        stage.Click("button");
        stage.Click("button");
        Assert.Equal(["click"], heard);

        // Switching the stage off and on gives the button its single click back.
        stage.Root.SetActive(false);
        stage.Root.SetActive(true);
        stage.Click("button");
        Assert.Equal(["click", "click"], heard);
    }

    /// <summary>
    /// With a delay of 0.5 seconds, a second click after 0.3 is dropped and one after 0.6 counts.
    /// </summary>
    [Theory]
    [InlineData(0.3, 1)]
    [InlineData(0.6, 2)]
    public void Clicks_are_kept_apart_by_the_delay(double pause, int clicks)
    {
        var (stage, _) = Button("""delayBetweenClicks="0.5" """);

        stage.Click("button");
        stage.Wait(pause);
        stage.Click("button");

        Assert.Equal(clicks, heard.Count);
    }

    [Theory]
    [InlineData(0.5, "click")]
    [InlineData(2, "long")]
    public void A_held_press_is_a_long_press_in_place_of_a_click(double seconds, string expected)
    {
        var (stage, _) = Button("""supportLongPress="true" """);

        stage.Do(new PointerPressed(stage.CenterOf("button")));
        stage.Wait(seconds);
        stage.Do(new PointerReleased(stage.CenterOf("button")));
        // Waits on after the release, so that a click following the long press, or a long press
        // following the click, would show up as a second word.
        stage.Wait(2);

        Assert.Equal([expected], heard);
    }

    /// <summary>
    /// Nothing is pressed here. The tooltip comes between 0.3 and 0.5 seconds of rest, and leaving
    /// the button raises the release in both cases, even where no long press came before it.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_resting_pointer_shows_only_a_tooltip_and_until_it_leaves(bool isTooltip)
    {
        var (stage, button) = Button($"""supportLongPress="true" longPressIsTooltip="{isTooltip}" """);
        button.OnLongPressRelease.AddListener(() => heard.Add("release"));

        stage.Do(new PointerMoved(stage.CenterOf("button")));
        stage.Wait(0.3);
        Assert.Empty(heard);
        stage.Wait(0.2);
        stage.Do(new PointerMoved(Vector2.Zero));

        Assert.Equal(isTooltip ? ["long", "release"] : ["release"], heard);
    }

    [Fact]
    public void A_button_that_cannot_be_used_dims_its_graphics_and_says_so()
    {
        // The graphic is found by its name in adjustedGraphics and brings its own colour for the
        // disabled state, so the text must turn pure red.
        var (stage, button) = Button(
            """colorWhenDisabled="true" adjustedGraphics="price" """,
            """<Text name="price" class="AdjustableGraphic" disabledColor="#FF0000"/>""");
        button.Refused += () => heard.Add("refused");

        button.Interactable = false;
        stage.Click("button");

        Assert.Equal(["refused"], heard);
        Assert.Equal(new Color(1, 0, 0), stage.Get<Text>("price").Color);
    }

    [Fact]
    public void A_button_can_open_a_screen_by_itself()
    {
        var (stage, _) = Button("""screenToLaunch="SettingsPrompt" screenLayer="Prompt" """);
        var screens = new TestScreens(game).With(EScreen.SettingsPrompt).Start();
        GameEngine.EndStartUp();

        // No handler in the test opens the prompt; the two attributes alone must do it, on the
        // layer they name.
        stage.Click("button");
        stage.Wait(1);

        Assert.Equal(EViewLayer.Prompt, screens.GetViewLayer(EScreen.SettingsPrompt));
    }

    /// <summary>
    /// "a" starts on and "b" off. The first click on "b" switches "a" off before "b" goes on. The
    /// second switches "b" off only where the group allows none; otherwise it changes nothing and
    /// one stays on.
    /// </summary>
    [Theory]
    [InlineData(false, "a False, b True", 1)]
    [InlineData(true, "a False, b True, b False", 0)]
    public void A_group_keeps_at_most_one_toggle_on(bool allowsNone, string changes, int stillOn)
    {
        var stage = new WidgetFixture(game, $"""
            <Row name="tabs" class="UToggleGroup" allowSwitchOff="{allowsNone}">
              <Button name="a" class="UToggleButton" toggleGroup="tabs"/>
              <Button name="b" class="UToggleButton" toggleGroup="tabs" toggledOn="false"/>
            </Row>
            """);
        foreach (var name in new[] { "a", "b" })
        {
            stage.Get<UToggleButton>(name).OnToggleEventHandler.AddListener(isOn => heard.Add($"{name} {isOn}"));
            // The expected texts hold no "click", so this handler proves that toggles in a group
            // do not raise the plain click.
            stage.Get<UToggleButton>(name).Click += () => heard.Add("click");
        }

        stage.Click("b");
        Assert.Equal((false, true), (stage.Get<Button>("a").IsChosen, stage.Get<Button>("b").IsChosen));
        stage.Click("b");

        Assert.Equal(changes, string.Join(", ", heard));
        Assert.Equal(stillOn, stage.Get<UToggleGroup>("tabs").ActiveToggleCount());
    }

    /// <summary>
    /// A press 20 beside the centre still hits the card. Dragging 60 upwards or pressing 400 away
    /// leaves it, and the card, which starts on, must go off.
    /// </summary>
    [Theory]
    [InlineData(20, 0, "On")]
    [InlineData(0, 60, "Off")]
    [InlineData(400, 0, "Off")]
    public void A_toggle_goes_off_when_the_player_presses_elsewhere_or_drags_away(float aside, float dragged, string state)
    {
        var stage = new WidgetFixture(
            game,
            """
            <Button name="card" class="UToggleButton DeselectToggle" toggle="card">
              <Component class="Animator" machine="card"/>
            </Button>
            """,
            ("card.json", """{ "states": [{ "name": "Off" }, { "name": "On" }] }"""));
        var place = stage.CenterOf("card") + new Vector2(aside, 0);

        stage.Do(new PointerPressed(place));
        stage.Do(new PointerMoved(place + new Vector2(dragged, 0)));

        // Judged while the pointer is still down, so the change may not wait for the release.
        Assert.Equal(state, stage.Get<Animator>("card").State?.Name);
    }

    /// <summary>
    /// Puts the attributes and the inner markup into the tag as they stand and wires both words.
    /// The release and the refusal are left to the tests that need them.
    /// </summary>
    private (WidgetFixture, UButton) Button(string attributes, string inside = "")
    {
        var stage = new WidgetFixture(game, $"""<Button name="button" {attributes}>{inside}</Button>""");
        var button = stage.Get<UButton>("button");
        button.Click += () => heard.Add("click");
        button.CallOnLongPress += () => heard.Add("long");
        return (stage, button);
    }
}
