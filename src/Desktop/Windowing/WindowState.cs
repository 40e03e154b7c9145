namespace Fennow.Desktop.Windowing;

/// <summary>Those of SDL 2's window flags that the game asks for.</summary>
[Flags]
internal enum WindowState : uint
{
    None = 0,
    Minimized = 0x40,
    Maximized = 0x80,
    HasKeyboardFocus = 0x200,
}
