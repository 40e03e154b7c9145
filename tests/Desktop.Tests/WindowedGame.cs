using System.Runtime.InteropServices;
using System.Text;
using Fennow.Desktop.Windowing;
using Fennow.Engine;
using Fennow.Engine.Input;
using Fennow.Game.Tests;

namespace Fennow.Desktop.Tests;

/// <summary>
/// The game in the program's own window, on the machine's clock. The player has a thread of their own and the window's
/// thread waits between two frames for as long as they look and click, so that only one of the two runs at a time.
/// </summary>
internal sealed class WindowedGame : PlayedGame, IDisposable
{
    private readonly SemaphoreSlim frameIsOver = new(0);
    private readonly SemaphoreSlim frameMayBegin = new(0);
    private readonly Letterbox viewport;
    private bool hasPlayer = true;

    /// <summary>Waits for the first frame.</summary>
    public WindowedGame(Platform platform, Letterbox viewport)
    {
        (Platform, this.viewport) = (platform, viewport);
        platform.Answers.Post(WaitForPlayer);
        frameIsOver.Wait();
        platform.MakeCurrent();
    }

    public override Platform Platform { get; }

    /// <summary>Lets the window run on alone.</summary>
    public void Dispose()
    {
        hasPlayer = false;
        frameMayBegin.Release();
    }

    protected override void RunFrame(double seconds)
    {
        frameMayBegin.Release();
        frameIsOver.Wait();
        Platform.MakeCurrent();
    }

    /// <summary>As the system tells the window what the player does.</summary>
    protected override void Post(InputEvent input) => Push(input switch
    {
        PointerMoved moved => Mouse(0x400, moved.Position),
        PointerPressed pressed => Mouse(0x401, pressed.Position),
        PointerReleased released => Mouse(0x402, released.Position),
        KeyPressed pressed => Keyboard(0x300, pressed.Key, pressed.Modifiers),
        KeyReleased released => Keyboard(0x301, released.Key),
        TextTyped typed => Event(0x303, happened => Encoding.UTF8.GetBytes(typed.Text, happened.AsSpan(12))),
        _ => throw new ArgumentException($"This player does not know how to do {input}.", nameof(input)),
    });

    private byte[] Mouse(int kind, System.Numerics.Vector2 place) => Event(kind, happened =>
    {
        const byte LeftButton = 1;
        happened[16] = LeftButton;
        BitConverter.TryWriteBytes(happened.AsSpan(20), viewport.X + (int)place.X);
        BitConverter.TryWriteBytes(happened.AsSpan(24), viewport.Y + viewport.Height - 1 - (int)place.Y);
    });

    private static byte[] Keyboard(int kind, Key key, KeyModifiers modifiers = KeyModifiers.None) => Event(kind, happened =>
    {
        const short LeftControl = 0x40;
        BitConverter.TryWriteBytes(happened.AsSpan(20), key == Key.Enter ? '\r' : 'a' + (key - Key.A));
        BitConverter.TryWriteBytes(happened.AsSpan(24), modifiers == KeyModifiers.Control ? LeftControl : (short)0);
    });

    /// <summary>Kinds and offsets are those that <see cref="WindowEvents"/> reads.</summary>
    private static byte[] Event(int kind, Action<byte[]> fill)
    {
        var happened = new byte[56];
        BitConverter.TryWriteBytes(happened, kind);
        fill(happened);
        return happened;
    }

    private static void Push(byte[] happened)
    {
        if (SDL_PushEvent(happened) != 1)
        {
            throw new InvalidOperationException("The window takes no input.");
        }
    }

    [DllImport("libSDL2-2.0.so.0")]
    private static extern int SDL_PushEvent(byte[] happened);

    private void WaitForPlayer()
    {
        frameIsOver.Release();
        frameMayBegin.Wait();
        if (hasPlayer)
        {
            Platform.Answers.Post(WaitForPlayer);
        }
    }
}
