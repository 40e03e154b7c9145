/*
 * Checks toggles, a slider and a drop-down by the values they report and the places they take.
 * Input comes through the fixture, and the handlers write each reported change into one shared
 * list. Many checks therefore compare that list as a whole, which also proves that nothing was
 * reported twice.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.Templates;
using Fennow.Engine.Tests.Assets;
using Fennow.Engine.UI;

namespace Fennow.Engine.Tests.UI;

public sealed class ControlTests
{
    private readonly InterfaceFixture stage = new();
    private readonly List<string> story = [];

    [Fact]
    public void In_a_group_only_one_toggle_is_on()
    {
        var group = stage.Canvas.Add<ToggleGroup>();
        // The toggles are never handed to the group; lying below the canvas that carries it is
        // enough.
        var toggles = new[] { 0, 100, 200 }.Select(x => stage.Area($"{x}", x, 0, 100, 100).Add<Toggle>()).ToArray();
        foreach (var toggle in toggles)
        {
            toggle.Changed += isOn => story.Add($"{toggle.Object.Name} {isOn}");
        }

        toggles[0].Set(true, tells: false);
        // The first click turns 0 off before 100 tells that it is on. The second changes nothing,
        // because the group does not yet allow that none is on.
        stage.Click(150, 50);
        stage.Click(150, 50);
        Assert.Equal(["0 False", "100 True"], story);
        Assert.Same(toggles[1], group.Chosen);

        group.AllowsNone = true;
        stage.Click(150, 50);
        Assert.Null(group.Chosen);
    }

    [Fact]
    public void A_slider_follows_the_pointer_and_the_arrows_in_steps()
    {
        var slider = stage.Area("slider", 0, 0, 500, 100).Add<Slider>();
        slider.Handle = (RectTransform)stage.Area("handle", 0, 0, 100, 100, slider.Object).Transform;
        (slider.Maximum, slider.Step) = (10, 1);
        slider.Changed += value => story.Add($"{value}");

        // A handle 100 wide in a slider of 500 can travel 400, from 50 to 450. At 0.32 of that the
        // value would be 3.2, which the step of 1 makes 3.
        stage.Press(50 + (0.32f * 400), 50);
        stage.Move(900, 50);
        stage.Release(900, 50);
        // From 10 the keys lead to 9 and back to 10; the last Right is already at the maximum and
        // reports nothing.
        stage.Type(Key.Left, Key.Right, Key.Right);

        Assert.Equal(["3", "10", "9", "10"], story);
        Assert.Equal(450, slider.Handle.Bounds.Center.X, 0.01f);
    }

    [Fact]
    public void A_drop_down_lets_choose_from_its_list_or_closes_it()
    {
        stage.Platform.Assets.Add(new TextSource
        {
            ["choice.xml"] = """
                <DropDown anchor="left-bottom" size="300 100">
                  <Text name="label"/>
                  <Area name="list" active="false" anchor="left-bottom" pivot="left-top" size="300 0">
                    <Scroll anchor="stretch"><Column anchor="stretch-top"/></Scroll>
                  </Area>
                  <Template name="rowTemplate"><Button size="300 100"><Text/></Button></Template>
                </DropDown>
                """,
        });
        var choice = stage.Platform.Assets.Get<Template>("choice").Instantiate<DropDown>(stage.Platform, stage.Canvas);
        choice.Area.AnchoredPosition = new Vector2(0, 500);
        choice.Options = ["red", "green", "blue"];
        choice.Changed += index => story.Add(choice.Options[index]);
        var behind = stage.Area("behind", 0, 0, 1080, 1920).Add<Button>();
        behind.Click += () => story.Add("behind");
        // Added after the drop-down it would lie over it and take its clicks, so it moves to the
        // first place.
        behind.Object.SiblingIndex = 0;

        stage.Click(100, 550);
        // Rows of 100 hang down from y = 500, so 350 lies in the second one, green.
        stage.Click(100, 350);
        Assert.Equal(("green", false), (choice.Label!.Value, choice.IsOpen));

        stage.Click(100, 550);
        // With the list open, a click outside only closes it; the button behind hears the next
        // click.
        stage.Click(800, 1000);
        Assert.False(choice.IsOpen);
        stage.Click(800, 1000);
        Assert.Equal(["green", "behind"], story);

        // At the foot of the screen the list stands as much higher as it takes.
        choice.Area.AnchoredPosition = new Vector2(0, 100);
        // Three rows hanging from y = 100 would end at -200, so the list has to rise by 200.
        choice.Open(true);
        Assert.Equal(0, choice.List!.Bounds.Y, 0.1f);

        // A long list scrolls to what is chosen.
        choice.Open(false);
        choice.Options = [.. Enumerable.Range(0, 40).Select(static number => $"{number}")];
        choice.Value = 39;
        choice.Open(true);
        stage.Frame();
        Assert.Equal(650, choice.List.Bounds.Height, 0.1f);
        // Scrolled to its end, the list shows row 39 from y = 0 to 100 and row 38 from 100 to 200,
        // where this click lands.
        stage.Click(100, 150);
        Assert.Equal(38, choice.Value);
    }
}
