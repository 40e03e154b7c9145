using System.Runtime.InteropServices;
using Fennow.Engine.UI.Sprites;

namespace Fennow.Desktop.Windowing;

/// <summary>The game's sign as the icon of its window.</summary>
internal static class WindowIcon
{
    public static void Show(nint window, string contentFolder)
    {
        using var file = File.OpenRead(Path.Combine(contentFolder, AtlasPixels.Emblem));
        var emblem = AtlasPixels.Read(file);
        // Premultiplied pixels do as they are: all that can be seen through is the sign's dark edge.
        var pixels = GCHandle.Alloc(emblem.Levels[0], GCHandleType.Pinned);
        Sdl.SetIcon(window, pixels.AddrOfPinnedObject(), emblem.Width, emblem.Height);
        pixels.Free();
    }
}
