/*
 * Puts buttons through pointer and keyboard input and checks what they report and how they are
 * drawn. The buttons made here write clicks and refusals into one shared list, so a test reads the
 * order of events from it. Input enters through the fixture, which runs a frame per call; looks
 * that change over time are checked after further frames.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Engine.Tests.UI;

public sealed class ButtonTests
{
    private readonly InterfaceFixture stage = new();
    private readonly List<string> story = [];

    [Fact]
    public void A_button_shows_how_it_is_used_and_settles_again()
    {
        var button = Button("press", 0, 0);
        stage.Move(50, 50);
        Assert.Equal(ControlState.Hover, button.State);
        Settle();
        Assert.Equal(1.06f, stage.Platform.Interface.Drawing.Items[0].Shift.Brightness, 3);

        stage.Press(50, 50);
        Settle();
        // The pressed look shrinks the bounds from 100 to 97 while the local scale stays one.
        Assert.Equal(97, button.Area.Bounds.Width, 2);
        Assert.Equal(Vector3.One, button.Area.LocalScale);

        button.Interactable = false;
        Settle();
        Assert.Equal(ControlState.NotNow, button.State);
        Assert.Equal(ColorShift.NotNow, stage.Platform.Interface.Drawing.Items[0].Shift);

        // The press began while the button could be used, but the release finds it switched off,
        // so it counts as refused and not as a click.
        stage.Release(50, 50);
        Assert.Equal(["press refused"], story);
        button.Interactable = true;
        stage.Click(50, 50);
        Assert.Equal(["press refused", "press"], story);
    }

    [Fact]
    public void The_keyboard_goes_round_the_controls_and_presses_them()
    {
        Button("a", 0, 500);
        Button("b", 200, 500);
        Button("c", 210, 0);
        var focus = stage.Platform.Interface.Focus;

        // All nine keys fall into one frame. The first Enter presses nothing; the other four press
        // a, b, c and, because Tab goes round, a again.
        stage.Type(Key.Enter, Key.Tab, Key.Enter, Key.Right, Key.Enter, Key.Down, Key.Enter, Key.Tab, Key.Enter);
        Assert.Equal(["a", "b", "c", "a"], story);
        Assert.True(focus.IsVisible);

        // At the edge of the screen the ring stays inside.
        Assert.Equal(new Rect(0, 486, 114, 128), ((Image)stage.Platform.Interface.Drawing.Items[^1].Source).Area.Bounds);

        stage.Click(250, 550);
        Assert.False(focus.IsVisible);
        Assert.Equal(3, stage.Platform.Interface.Drawing.Items.Length);
        Assert.Equal("b", focus.Selected!.Name);

        // After the pointer the first Enter only shows the focus.
        story.Clear();
        stage.Type(Key.Enter, Key.Enter);
        Assert.Equal(["b"], story);

        // Behind the veil of a prompt nothing can be reached, not even what had the focus.
        stage.Type(Key.Tab);
        var prompt = stage.Platform.Scenes.Active!.Create("prompt", isInterface: true);
        prompt.Add<Canvas>().Order = 1;
        stage.Area("veil", 0, 0, 1080, 1920, prompt);
        Button("ok", 100, 100, prompt);
        story.Clear();
        // The first Enter presses nothing, as the old selection lies behind the veil. Tab then
        // reaches ok, and the second Tab comes back to it.
        stage.Type(Key.Enter, Key.Tab, Key.Enter, Key.Tab, Key.Enter);
        Assert.Equal(["ok", "ok"], story);
    }

    [Fact]
    public void Escape_is_the_back_key()
    {
        stage.Type(Key.Escape);
        Assert.True(stage.Platform.Interface.Focus.IsBackPressed);
        stage.Frame();
        Assert.False(stage.Platform.Interface.Focus.IsBackPressed);
    }

    private Button Button(string name, float x, float y, SceneObject? parent = null)
    {
        var button = stage.Area(name, x, y, 100, 100, parent).Add<Button>();
        button.Click += () => story.Add(name);
        button.Refused += () => story.Add($"{name} refused");
        return button;
    }

    private void Settle()
    {
        // Ten frames of 0.02 seconds give a change of look 0.2 seconds to finish.
        for (var i = 0; i < 10; i++)
        {
            stage.Frame();
        }
    }
}
