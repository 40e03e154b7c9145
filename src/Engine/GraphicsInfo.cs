namespace Fennow.Engine;

/// <summary>The graphics card and the display, for developers to read. Without a window there are none.</summary>
public sealed record GraphicsInfo(string Name = "none", string Interface = "none", string Version = "none", int Width = 0, int Height = 0, int RefreshRate = 0);
