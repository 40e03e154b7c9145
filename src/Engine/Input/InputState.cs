using System.Numerics;

namespace Fennow.Engine.Input;

/// <summary>
/// What the player did since the last frame, as events in their order and as the state that they lead to. A click
/// that begins and ends between two frames is in the events, and counts as pressed and released in the state.
/// </summary>
public sealed class InputState
{
    private readonly List<InputEvent> waiting = [];
    private readonly List<InputEvent> events = [];
    private readonly List<Touch> touches = [];
    private readonly HashSet<Key> heldKeys = [];
    private readonly HashSet<Key> pressedKeys = [];
    private readonly HashSet<Key> releasedKeys = [];
    private readonly bool[] heldButtons = new bool[3];
    private readonly bool[] pressedButtons = new bool[3];
    private readonly bool[] releasedButtons = new bool[3];

    /// <summary>The events of this frame.</summary>
    public IReadOnlyList<InputEvent> Events => events;

    /// <summary>One while the mouse's main button is held and in the frame after; otherwise none.</summary>
    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>Changes nothing as long as the mouse is the only finger.</summary>
    public bool AllowsSeveralTouches { get; set; } = true;

    /// <summary>Lets windows that lie over the game keep their input to themselves. Without it everybody gets all.</summary>
    public Func<InputEvent, InputRoute>? Route { get; set; }

    public Vector2 PointerPosition { get; private set; }

    public Vector2 PointerMovement { get; private set; }

    public Vector2 Wheel { get; private set; }

    public bool IsHeld(Key key) => heldKeys.Contains(key);

    /// <summary>In this frame, repeats not counted.</summary>
    public bool IsPressed(Key key) => pressedKeys.Contains(key);

    public bool IsReleased(Key key) => releasedKeys.Contains(key);

    public bool IsHeld(PointerButton button) => heldButtons[(int)button];

    public bool IsPressed(PointerButton button) => pressedButtons[(int)button];

    public bool IsReleased(PointerButton button) => releasedButtons[(int)button];

    /// <summary>Takes effect in the next frame. Called on the game's thread.</summary>
    public void Post(InputEvent input) => waiting.Add(input);

    internal void BeginFrame()
    {
        events.Clear();
        pressedKeys.Clear();
        releasedKeys.Clear();
        Array.Clear(pressedButtons);
        Array.Clear(releasedButtons);
        Wheel = Vector2.Zero;
        var before = PointerPosition;
        foreach (var input in waiting)
        {
            var route = Route?.Invoke(input) ?? InputRoute.Everybody;
            if (route != InputRoute.Nobody)
            {
                events.Add(input);
            }

            if (route == InputRoute.Everybody)
            {
                Apply(input);
            }
        }

        waiting.Clear();
        PointerMovement = PointerPosition - before;
        FollowTouch();
    }

    private void FollowTouch()
    {
        // A tap shorter than a frame begins in this one and ends in the next.
        var wasDown = touches is [{ Phase: not TouchPhase.Ended }];
        touches.Clear();
        if (IsPressed(PointerButton.Left) && !wasDown)
        {
            touches.Add(new Touch(PointerPosition, Vector2.Zero, TouchPhase.Began));
        }
        else if (wasDown)
        {
            touches.Add(new Touch(PointerPosition, PointerMovement, IsHeld(PointerButton.Left) ? TouchPhase.Held : TouchPhase.Ended));
        }
    }

    private void Apply(InputEvent input)
    {
        switch (input)
        {
            case PointerMoved moved:
                PointerPosition = moved.Position;
                break;
            case PointerPressed pressed:
                PointerPosition = pressed.Position;
                heldButtons[(int)pressed.Button] = pressedButtons[(int)pressed.Button] = true;
                break;
            case PointerReleased released:
                PointerPosition = released.Position;
                heldButtons[(int)released.Button] = false;
                releasedButtons[(int)released.Button] = true;
                break;
            case WheelTurned turned:
                Wheel += turned.Notches;
                break;
            case KeyPressed { IsRepeat: false } pressed:
                heldKeys.Add(pressed.Key);
                pressedKeys.Add(pressed.Key);
                break;
            case KeyReleased released:
                heldKeys.Remove(released.Key);
                releasedKeys.Add(released.Key);
                break;
        }
    }
}
