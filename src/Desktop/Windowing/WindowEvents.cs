using System.Numerics;
using System.Runtime.InteropServices;
using Fennow.Engine;
using Fennow.Engine.Input;

namespace Fennow.Desktop.Windowing;

/// <summary>
/// Passes on what the player does, event by event: asking for the state of mouse and keyboard once a frame would lose
/// every click that is shorter. The numbers are the kinds and byte offsets of SDL 2's events.
/// </summary>
internal sealed class WindowEvents(Platform platform)
{
    private const int WindowChanged = 0x200;
    private const int KeyDown = 0x300;
    private const int KeyUp = 0x301;
    private const int TextInput = 0x303;
    private const int MouseMotion = 0x400;
    private const int MouseDown = 0x401;
    private const int MouseUp = 0x402;
    private const int MouseWheel = 0x403;

    private const byte Minimized = 7;
    private const byte Maximized = 8;
    private const byte Restored = 9;
    private const byte MouseLeft = 11;
    private const byte Closed = 14;

    /// <summary>Marks the codes of keys that write no character.</summary>
    private const int Silent = 1 << 30;

    private static readonly Vector2 farOutside = new(-10_000);

    private bool isDamaged;
    private bool isClosed;

    /// <summary>Where the viewport lies in the window.</summary>
    public Letterbox Viewport { get; set; }

    /// <summary>Whether the window may have lost its viewport since the last call: it was uncovered, moved or resized.</summary>
    public bool TakeDamage() => Interlocked.Exchange(ref isDamaged, false);

    /// <summary>Whether the player has closed the window since the last call.</summary>
    public bool TakeClosing() => Interlocked.Exchange(ref isClosed, false);

    public int Take(nint user, nint happened)
    {
        var isOfWindow = Marshal.ReadInt32(happened) == WindowChanged;
        isDamaged |= isOfWindow;
        isClosed |= isOfWindow && Marshal.ReadByte(happened, 12) == Closed;
        if (Translate(happened) is { } input)
        {
            platform.Input.Post(input);
        }
        else if (isOfWindow && Marshal.ReadByte(happened, 12) is var change and (Minimized or Maximized or Restored))
        {
            // The game's listeners run in a frame, not in the middle of a call from outside.
            platform.Answers.Post(() => platform.Application.SetMinimized(change == Minimized));
        }

        return 1;
    }

    private InputEvent? Translate(nint happened) => Marshal.ReadInt32(happened) switch
    {
        MouseMotion => new PointerMoved(PositionOf(happened)),
        MouseDown when ButtonOf(happened) is { } button => new PointerPressed(PositionOf(happened), button),
        MouseUp when ButtonOf(happened) is { } button => new PointerReleased(PositionOf(happened), button),
        MouseWheel => new WheelTurned(new Vector2(ReadFloat(happened, 28), ReadFloat(happened, 32))),
        KeyDown when KeyOf(happened) is { } key => new KeyPressed(key, ModifiersOf(happened), IsRepeat: Marshal.ReadByte(happened, 13) != 0),
        KeyUp when KeyOf(happened) is { } key => new KeyReleased(key),
        TextInput => new TextTyped(Marshal.PtrToStringUTF8(happened + 12) ?? ""),
        // Nothing stays lit under a pointer that has gone; a drag goes on outside the window.
        WindowChanged when Marshal.ReadByte(happened, 12) == MouseLeft && !platform.Input.IsHeld(PointerButton.Left) => new PointerMoved(farOutside),
        _ => null,
    };

    private Vector2 PositionOf(nint happened) => Viewport.ToViewport(Marshal.ReadInt32(happened, 20), Marshal.ReadInt32(happened, 24));

    private static float ReadFloat(nint happened, int offset) => BitConverter.Int32BitsToSingle(Marshal.ReadInt32(happened, offset));

    private static PointerButton? ButtonOf(nint happened) => Marshal.ReadByte(happened, 16) switch
    {
        1 => PointerButton.Left,
        2 => PointerButton.Middle,
        3 => PointerButton.Right,
        _ => null,
    };

    private static KeyModifiers ModifiersOf(nint happened)
    {
        var held = Marshal.ReadInt16(happened, 24);
        // The command key counts as Control.
        return ((held & 0x3) != 0 ? KeyModifiers.Shift : 0) | ((held & 0xCC0) != 0 ? KeyModifiers.Control : 0) | ((held & 0x300) != 0 ? KeyModifiers.Alt : 0);
    }

    private static Key? KeyOf(nint happened) => Marshal.ReadInt32(happened, 20) switch
    {
        var code and >= 'a' and <= 'z' => Key.A + (code - 'a'),
        var code and >= '0' and <= '9' => Key.Digit0 + (code - '0'),
        var code and >= Silent + 58 and <= Silent + 69 => Key.F1 + (code - Silent - 58),
        '\r' or Silent + 88 => Key.Enter,
        '\e' => Key.Escape,
        '\t' => Key.Tab,
        '\b' => Key.Backspace,
        ' ' => Key.Space,
        '`' => Key.BackQuote,
        0x7F => Key.Delete,
        Silent + 74 => Key.Home,
        Silent + 75 => Key.PageUp,
        Silent + 77 => Key.End,
        Silent + 78 => Key.PageDown,
        Silent + 79 => Key.Right,
        Silent + 80 => Key.Left,
        Silent + 81 => Key.Down,
        Silent + 82 => Key.Up,
        _ => null,
    };
}
