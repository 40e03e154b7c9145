namespace Fennow.Desktop.Windowing;

/// <summary>SDL 2's window flags, as far as the game asks for them.</summary>
[Flags]
internal enum WindowState : uint
{
    None = 0,
    Minimized = 0x40,
    Maximized = 0x80,
    HasKeyboardFocus = 0x200,
}
