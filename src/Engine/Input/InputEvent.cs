using System.Numerics;

namespace Fennow.Engine.Input;

/// <summary>Something that the player did, in the order in which it happened.</summary>
public abstract record InputEvent;

/// <summary>Positions are pixels of the viewport inside the letterbox, origin at the bottom left.</summary>
public sealed record PointerMoved(Vector2 Position) : InputEvent;

public sealed record PointerPressed(Vector2 Position, PointerButton Button = PointerButton.Left) : InputEvent;

public sealed record PointerReleased(Vector2 Position, PointerButton Button = PointerButton.Left) : InputEvent;

/// <summary>Notches of the wheel, up and right positive.</summary>
public sealed record WheelTurned(Vector2 Notches) : InputEvent;

public sealed record KeyPressed(Key Key, KeyModifiers Modifiers = KeyModifiers.None, bool IsRepeat = false) : InputEvent;

public sealed record KeyReleased(Key Key) : InputEvent;

/// <summary>Finished text, as the keyboard or an input method gives it.</summary>
public sealed record TextTyped(string Text) : InputEvent;

public enum PointerButton
{
    Left,
    Right,
    Middle,
}

[Flags]
public enum KeyModifiers
{
    None = 0,
    Shift = 1,
    Control = 2,
    Alt = 4,
}

/// <summary>The keys that the game answers to; letters for shortcuts and developer tools.</summary>
public enum Key
{
    None,
    Left,
    Right,
    Up,
    Down,
    Enter,
    Escape,
    Tab,
    Space,
    Backspace,
    Delete,
    Home,
    End,
    PageUp,
    PageDown,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    BackQuote,
}
