/*
 * Checks which thing hears the pointer and which events it gets, in the interface and in the world
 * behind it. Listeners write the name of their thing and the kind of event into one shared list,
 * whose order is then compared. Input comes through the fixture, one frame per call, so press,
 * move and release are separate frames while a click is a single one. The world is only a function
 * that each test supplies.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Engine.Tests.UI;

public sealed class PointerTests
{
    private readonly InterfaceFixture stage = new();
    private readonly List<string> story = [];

    [Fact]
    public void Only_the_topmost_thing_hears_the_pointer()
    {
        Listen(stage.Area("below", 0, 0, 200, 200), PointerEventKind.Click);
        var above = Listen(stage.Area("above", 0, 0, 100, 100), PointerEventKind.Click);
        // It has no listener of its own but lies on top at (20, 20), so the click has to pass up
        // to its parent.
        var label = stage.Area("label", 10, 10, 50, 50, above);

        stage.Click(20, 20);
        stage.Click(150, 150);
        // Both have to let the pointer through; the label alone would still catch the click and
        // pass it to its parent.
        label.Get<Image>()!.TakesPointer = above.Get<Image>()!.TakesPointer = false;
        stage.Click(20, 20);
        Assert.Equal(["above Click", "below Click", "below Click"], story);
    }

    [Fact]
    public void What_no_part_of_the_interface_takes_reaches_the_world()
    {
        var board = Listen(stage.Platform.Scenes.Active!.Create("board"), PointerEventKind.Click);
        // This finds the board at every position, so only the veil can keep a click from it.
        stage.Platform.Interface.Pointer.FindInWorld = position => new WorldHit(board, new Vector3(position, 7));
        Vector3? met = null;
        board.Get<PointerTrigger>()!.Add(PointerEventKind.Click, pointer => met = pointer.WorldPoint);
        var veil = stage.Area("veil", 0, 0, 100, 100);

        stage.Click(50, 50);
        Assert.Empty(story);

        veil.Add<CanvasGroup>().TakesPointer = false;
        stage.Click(50, 50);
        Assert.Equal(["board Click"], story);
        Assert.Equal(new Vector3(50, 50, 7), met);
    }

    [Fact]
    public void A_click_in_the_world_means_what_was_pressed_though_the_world_moves_on()
    {
        var (unit, board) = (Listen(stage.Platform.Scenes.Active!.Create("unit"), PointerEventKind.Click), Listen(stage.Platform.Scenes.Active!.Create("board"), PointerEventKind.Click));
        var (shown, met) = (unit, default(Vector3?));
        stage.Platform.Interface.Pointer.FindInWorld = position => new WorldHit(shown, new Vector3(position, shown == unit ? 1 : 0));
        unit.Get<PointerTrigger>()!.Add(PointerEventKind.Click, pointer => met = pointer.WorldPoint);

        stage.Press(50, 50);
        // The release meets another thing 2 units further on, yet the click goes to the unit, with
        // the point found at the press, z = 1.
        shown = board;
        stage.Release(52, 50);
        Assert.Equal((new Vector3(50, 50, 1), "unit Click"), (met, Assert.Single(story)));

        stage.Press(50, 50);
        shown = unit;
        // 100 units away from the press it is no longer a click, neither for the board nor for the
        // unit.
        stage.Release(150, 50);
        Assert.Single(story);
    }

    [Fact]
    public void A_press_clicks_only_where_it_began_and_while_nobody_took_it_back()
    {
        var button = Listen(stage.Area("button", 0, 0, 100, 100), PointerEventKind.Down, PointerEventKind.Up, PointerEventKind.Click, PointerEventKind.Enter, PointerEventKind.Exit);

        stage.Press(50, 50);
        stage.Move(150, 50);
        // The button gets the Up although the pointer has left it, but no Click.
        stage.Release(150, 50);
        Assert.Equal(["button Enter", "button Down", "button Exit", "button Up"], story);

        story.Clear();
        var entry = button.Get<PointerTrigger>()!.Add(PointerEventKind.Down, static pointer => pointer.IsEligibleForClick = false);
        stage.Click(50, 50);
        Assert.Equal(["button Enter", "button Down", "button Up"], story);

        story.Clear();
        button.Get<PointerTrigger>()!.Remove(entry);
        // The pointer is still over the button from the click before, so no Enter comes.
        stage.Click(50, 50);
        // A click made by code brings only the Click, without Down or Up.
        Assert.True(stage.Platform.Interface.Pointer.Click(button));
        Assert.Equal(["button Down", "button Up", "button Click", "button Click"], story);
    }

    [Fact]
    public void Dragging_a_list_by_its_button_moves_the_list_and_does_not_press()
    {
        var list = Listen(stage.Area("list", 0, 0, 500, 500), PointerEventKind.DragBegin, PointerEventKind.Drag, PointerEventKind.DragEnd);
        Listen(stage.Area("button", 0, 0, 100, 100, list), PointerEventKind.Down, PointerEventKind.Up, PointerEventKind.Click);

        stage.Press(50, 50);
        stage.Move(52, 50);
        // The 2 units before were too little for a drag; 40 are enough. The button, which does not
        // listen for drags, is let go with an Up and the list above it takes over.
        stage.Move(50, 90);
        stage.Move(50, 95);
        // Coming back to where the press began is one more Drag before the end, and still no click
        // for the button.
        stage.Release(50, 50);

        Assert.Equal(["button Down", "button Up", "list DragBegin", "list Drag", "list Drag", "list Drag", "list DragEnd"], story);
    }

    [Fact]
    public void A_click_that_ends_a_drag_of_the_same_thing_says_so()
    {
        var board = Listen(stage.Area("board", 0, 0, 500, 500), PointerEventKind.Drag);
        List<bool> areDrags = [];
        board.Get<PointerTrigger>()!.Add(PointerEventKind.Click, pointer => areDrags.Add(pointer.IsDragging));

        stage.Press(50, 50);
        stage.Move(200, 50);
        // Pressed, dragged and released thing are the same here, so the click does come, marked as
        // part of a drag.
        stage.Release(200, 50);
        stage.Click(50, 50);

        Assert.Equal([true, false], areDrags);
    }

    [Fact]
    public void The_mouse_is_a_touch_that_does_not_move_in_its_first_frame()
    {
        stage.Move(10, 10);
        Assert.Empty(stage.Platform.Input.Touches);

        // The mouse jumps from (10, 10), yet the new touch reports no movement; only the next move
        // counts, as 10 units.
        stage.Press(100, 10);
        Assert.Equal([new Touch(new Vector2(100, 10), Vector2.Zero, TouchPhase.Began)], stage.Platform.Input.Touches);
        stage.Move(110, 10);
        Assert.Equal([new Touch(new Vector2(110, 10), new Vector2(10, 0), TouchPhase.Held)], stage.Platform.Input.Touches);
        stage.Release(110, 10);
        Assert.Equal(TouchPhase.Ended, stage.Platform.Input.Touches[0].Phase);
        // An ended touch stays in the list for the frame of its release and is gone in the next.
        stage.Frame();
        Assert.Empty(stage.Platform.Input.Touches);
    }

    private SceneObject Listen(SceneObject target, params PointerEventKind[] kinds)
    {
        // Puts one trigger on the target; tests fetch that same trigger later to add or remove
        // further handlers.
        var trigger = target.Add<PointerTrigger>();
        foreach (var kind in kinds)
        {
            trigger.Add(kind, _ => story.Add($"{target.Name} {kind}"));
        }

        return target;
    }
}
