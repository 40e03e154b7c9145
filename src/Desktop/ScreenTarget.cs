using System.Runtime.CompilerServices;
using Fennow.Desktop.Windowing;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop;

/// <summary>
/// A target for what is copied into each frame, and for the frame itself. It keeps what was drawn on it, and its pixels lie
/// as a window's do, blue first: without a graphics card such copies take half the time.
/// </summary>
internal sealed class ScreenTarget : RenderTarget2D
{
    private const int Texture2D = 0x0DE1;
    private const int BoundTexture2D = 0x8069;
    private const int Rgba = 0x1908;
    private const int Bgra = 0x80E1;
    private const int UnsignedByte = 0x1401;

    public ScreenTarget(GraphicsDevice device, int width, int height, DepthFormat depth = DepthFormat.None)
        : base(device, width, height, false, SurfaceFormat.Color, depth, 0, RenderTargetUsage.PreserveContents)
    {
        var bind = Sdl.GraphicsCall<BindTexture>("glBindTexture");
        Sdl.GraphicsCall<GetInteger>("glGetIntegerv")(BoundTexture2D, out var bound);
        bind(Texture2D, NumberOf(this));
        Sdl.GraphicsCall<SpecifyImage>("glTexImage2D")(Texture2D, 0, Rgba, width, height, 0, Bgra, UnsignedByte, 0);
        bind(Texture2D, bound);
    }

    private delegate void GetInteger(int name, out int value);

    private delegate void BindTexture(int kind, int texture);

    private delegate void SpecifyImage(int kind, int level, int storage, int width, int height, int border, int format, int type, nint pixels);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "glTexture")]
    private static extern ref int NumberOf(Texture texture);
}
