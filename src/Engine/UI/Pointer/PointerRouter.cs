using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;

namespace Fennow.Engine.UI;

/// <summary>
/// Leads what the pointer does to the thing that it is meant for: the topmost part of the interface under it, else
/// what <see cref="FindInWorld"/> gives.
/// </summary>
public sealed class PointerRouter
{
    /// <summary>How far a press may slip before it is a drag, in units of the interface.</summary>
    private const float DragStart = 13;

    /// <summary>Between the two presses of a double click. Most systems allow half a second, and some players set more.</summary>
    private const double DoubleClickSeconds = 0.8;

    private readonly Platform platform;
    private readonly PointerEvent pointer = new();
    private SceneObject? hovered;
    private SceneObject? pressed;
    private SceneObject? clicked;
    private SceneObject? dragged;
    private double pressedAt = double.NegativeInfinity;
    private int seenVersion;
    private bool isHeld;
    private bool isKnown;

    /// <summary>What the press has met in the world.</summary>
    private WorldHit? pressedPlace;

    /// <summary>Whether a close-up was shown at the press, or at the first half of its double click.</summary>
    private bool isForCloseUp;

    internal PointerRouter(Platform platform) => this.platform = platform;

    /// <summary>The thing in the world under a point of the viewport; asked where no part of the interface takes the pointer.</summary>
    public Func<Vector2, WorldHit?>? FindInWorld { get; set; }

    /// <summary>What is under the pointer, or was when it was last moved.</summary>
    public SceneObject? Target => pointer.Target is { Exists: true } target ? target : null;

    /// <summary>Whether the pointer has gone too far from its press for a click.</summary>
    private bool HasSlipped => Vector2.Distance(pointer.Position, pointer.PressPosition) > DragStart * platform.Screen.Unit;

    /// <summary>Sends an event to an object as if the pointer had done it there.</summary>
    /// <param name="worldPoint">Where it meets an object of the world.</param>
    /// <returns>Whether anything on the object answers to it.</returns>
    public bool Send(SceneObject target, PointerEventKind kind, Vector3? worldPoint = null)
    {
        var position = target.Transform is RectTransform area ? area.ToWorld(new Vector3(area.Rect.Center, 0)) : default;
        var sent = new PointerEvent
        {
            Position = new Vector2(position.X, position.Y),
            PressPosition = new Vector2(position.X, position.Y),
            Target = target,
            WorldPoint = worldPoint,
            IsEligibleForClick = true,
        };
        return PointerDispatch.Send(target, kind, sent);
    }

    public bool Click(SceneObject target) => Send(target, PointerEventKind.Click);

    /// <summary>Clicks whatever is under the pointer now, wherever its press began.</summary>
    public void ClickHere() => TellNearest(pointer.Target, PointerEventKind.Click);

    /// <summary>A press that is under way ends without a click: for when what it was meant for has changed.</summary>
    public void CancelClick() => pointer.IsEligibleForClick = false;

    /// <summary>The topmost graphic that takes the pointer at a point of the viewport.</summary>
    public Graphic? FindGraphic(Vector2 position)
    {
        var items = platform.Interface.Drawing.Items;
        for (var i = items.Length - 1; i >= 0; i--)
        {
            ref readonly var item = ref items[i];
            if (item.TakesPointer
                && item.Source is Graphic { TakesPointer: true, IsRunning: true } graphic
                && item.Clip.Contains(position)
                && graphic.Area.Contains(position)
                && graphic.Exists)
            {
                return graphic;
            }
        }

        return null;
    }

    internal void Take(InputEvent input)
    {
        switch (input)
        {
            case PointerMoved moved:
                Move(moved.Position);
                break;
            case PointerPressed { Button: PointerButton.Left } down:
                Move(down.Position);
                Press();
                break;
            case PointerReleased { Button: PointerButton.Left } up:
                Move(up.Position);
                Release();
                break;
            case WheelTurned wheel:
                Find();
                pointer.Wheel = wheel.Notches;
                TellNearest(pointer.Target, PointerEventKind.Wheel);
                break;
        }
    }

    /// <summary>Things may also have moved under a resting pointer.</summary>
    internal void Refresh()
    {
        if (isKnown && seenVersion != platform.Interface.Drawing.Version)
        {
            Find();
            Hover();
        }
    }

    private void Move(Vector2 position)
    {
        pointer.Movement = isKnown ? position - pointer.Position : Vector2.Zero;
        pointer.Position = position;
        isKnown = true;
        Find();
        Hover();
        if (!isHeld || pointer.Movement == Vector2.Zero)
        {
            return;
        }

        if (dragged is not null && !pointer.IsDragging && HasSlipped)
        {
            BeginDrag();
        }

        if (pointer.IsDragging)
        {
            Tell(dragged, PointerEventKind.Drag);
        }
    }

    private void Press()
    {
        isHeld = true;
        var now = platform.Clock.RealTime;
        pointer.IsDoubleClick = now - pressedAt < DoubleClickSeconds && !HasSlipped;
        pressedAt = now;
        isForCloseUp = platform.World.MainCamera is { ShowsCloseUp: true } || (pointer.IsDoubleClick && isForCloseUp);
        if (isForCloseUp && pointer is { IsDoubleClick: true, WorldPoint: not null } && pressedPlace is { } first)
        {
            // The first half may have ended a close-up, and so changed what lies here.
            WorldHit? place = first.Target.Exists ? first : null;
            (pointer.Target, pointer.WorldPoint) = (place?.Target, place?.Point);
        }

        pressedPlace = pointer is { Target: { } target, WorldPoint: { } point } ? new WorldHit(target, point) : null;
        pointer.PressPosition = pointer.Position;
        pointer.IsEligibleForClick = true;
        clicked = PointerDispatch.FindHandler(pointer.Target, PointerEventKind.Click);
        dragged = PointerDispatch.FindHandler(pointer.Target, PointerEventKind.Drag);
        pressed = PointerDispatch.FindHandler(pointer.Target, PointerEventKind.Down) ?? clicked;
        platform.Interface.Focus.FollowPointer(pointer.Target);
        Tell(pressed, PointerEventKind.Down);
    }

    private void Release()
    {
        if (!isHeld)
        {
            return;
        }

        isHeld = false;
        KeepPressedPlace();
        Tell(pressed, PointerEventKind.Up);
        if (pointer.IsEligibleForClick && clicked is not null
            && clicked == PointerDispatch.FindHandler(pointer.Target, PointerEventKind.Click))
        {
            Tell(clicked, PointerEventKind.Click);
        }

        if (pointer.IsDragging)
        {
            Tell(dragged, PointerEventKind.DragEnd);
        }

        pointer.IsDragging = pointer.IsEligibleForClick = false;
        pressed = clicked = dragged = null;
    }

    /// <summary>The world may move between a press and its release: a click means what the player saw when they pressed.</summary>
    private void KeepPressedPlace()
    {
        var isOverInterface = pointer is { Target: not null, WorldPoint: null };
        if (pressedPlace is { Target.Exists: true } place && !isOverInterface && !HasSlipped)
        {
            (pointer.Target, pointer.WorldPoint) = (place.Target, place.Point);
        }
    }

    private void BeginDrag()
    {
        pointer.IsDragging = true;
        // Who drags a list by one of its buttons does not mean the button.
        if (pressed != dragged)
        {
            pointer.IsEligibleForClick = false;
            Tell(pressed, PointerEventKind.Up);
            pressed = null;
        }

        Tell(dragged, PointerEventKind.DragBegin);
    }

    private void Find()
    {
        // A press right after a change means what the change has made.
        platform.Interface.Arrange();
        seenVersion = platform.Interface.Drawing.Version;
        var graphic = FindGraphic(pointer.Position);
        var hit = graphic is null ? FindInWorld?.Invoke(pointer.Position) : null;
        pointer.Target = graphic?.Object ?? hit?.Target;
        pointer.WorldPoint = hit?.Point;
    }

    private void Hover()
    {
        var now = PointerDispatch.FindHandler(pointer.Target, PointerEventKind.Enter)
            ?? PointerDispatch.FindHandler(pointer.Target, PointerEventKind.Exit);
        if (now == hovered)
        {
            return;
        }

        Tell(hovered, PointerEventKind.Exit);
        hovered = now;
        Tell(hovered, PointerEventKind.Enter);
    }

    private void TellNearest(SceneObject? target, PointerEventKind kind) => Tell(PointerDispatch.FindHandler(target, kind), kind);

    private void Tell(SceneObject? target, PointerEventKind kind)
    {
        if (target is { Exists: true })
        {
            PointerDispatch.Send(target, kind, pointer);
        }
    }
}

/// <summary>A thing in the world under the pointer, and the point where it is.</summary>
public readonly record struct WorldHit(SceneObject Target, Vector3 Point);
