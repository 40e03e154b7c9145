using System.Reflection;
using System.Runtime.InteropServices;
using Fennow.Engine;
using Microsoft.Xna.Framework;

namespace Fennow.Desktop.Windowing;

/// <summary>The few calls of the library below MonoGame that MonoGame does not pass on.</summary>
internal static class Sdl
{
    private const string Library = "libSDL2-2.0.so.0";
    private const uint VideoSystem = 0x20;

    static Sdl() => NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, Resolve);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    public delegate int EventWatch(nint user, nint sdlEvent);

    private delegate nint GetString(uint name);

    /// <summary>False until a window or a hidden drawing surface has been made.</summary>
    public static bool IsRunning => SDL_WasInit(VideoSystem) != 0;

    /// <summary>Whether what is drawn reaches no screen. SDL falls back on that by itself when it finds none.</summary>
    public static bool IsOffScreen => Marshal.PtrToStringUTF8(SDL_GetCurrentVideoDriver()) is null or "offscreen" or "dummy" or "evdev";

    /// <summary>Of the libraries through which a window opens on Linux, the first that the system lacks; null when all are there.</summary>
    public static string? MissingScreenLibrary =>
        ((string[])["libX11.so.6", "libXext.so.6"]).FirstOrDefault(static library => !NativeLibrary.TryLoad(library, out _));

    public static string ClipboardText
    {
        get
        {
            var bytes = SDL_GetClipboardText();
            var text = Marshal.PtrToStringUTF8(bytes) ?? "";
            SDL_free(bytes);
            return text;
        }

        set => SDL_SetClipboardText(value);
    }

    /// <summary>For task bars, which would take the name of the running file. Before any other thread reads the environment.</summary>
    public static void SetWindowClass(string name) => SDL_setenv("SDL_VIDEO_X11_WMCLASS", name, overwrite: 0);

    /// <returns>False when there is no screen, and the environment has not asked for drawing without one.</returns>
    public static bool OpenScreen()
    {
        // Trying Wayland where there is none prints a complaint that only confuses.
        if (OperatingSystem.IsLinux() && !IsSet("WAYLAND_DISPLAY") && !IsSet("SDL_VIDEODRIVER"))
        {
            SetHint("SDL_VIDEODRIVER", "x11");
        }

        // Else Windows enlarges a small picture on screens that are set to more than 100 %.
        SetHint("SDL_WINDOWS_DPI_AWARENESS", "permonitorv2");

        // The game listens to no gamepad, and under Wine their library crashes now and then when it is let go of at the end.
        SetHint("SDL_XINPUT_ENABLED", "0");
        return SDL_InitSubSystem(VideoSystem) == 0 && (!IsOffScreen || IsSet("SDL_VIDEODRIVER"));

        static bool IsSet(string variable) => Environment.GetEnvironmentVariable(variable) is { Length: > 0 };
    }

    /// <summary>The languages that the player has chosen in the system's settings, the first choice first.</summary>
    public static List<string> PreferredLanguages()
    {
        // Pairs of language and country, up to one without a language.
        List<string> languages = [];
        var locales = SDL_GetPreferredLocales();
        for (var at = locales; at != 0 && Marshal.PtrToStringUTF8(Marshal.ReadIntPtr(at)) is { } language; at += 2 * nint.Size)
        {
            languages.Add(language);
        }

        SDL_free(locales);
        return languages;
    }

    /// <summary>None until the window is shown, and none where the system does not tell.</summary>
    public static WindowPlacement.Borders BordersOf(nint window) =>
        SDL_GetWindowBordersSize(window, out var top, out var left, out var bottom, out var right) == 0 ? new(top, left, bottom, right) : default;

    /// <summary>Of each screen, what no task bar covers.</summary>
    public static List<Rectangle> Screens()
    {
        List<Rectangle> screens = [];
        for (var screen = 0; SDL_GetDisplayUsableBounds(screen, out var bounds) == 0; screen++)
        {
            screens.Add(bounds);
        }

        return screens;
    }

    /// <summary>Pixels an inch on the main screen; null when it does not tell.</summary>
    public static float? Density() => SDL_GetDisplayDPI(0, out var density, out _, out _) == 0 && density > 0 ? density : null;

    /// <summary>Before the first window: a screenshot for a file needs no screen, which Linux alone can do without.</summary>
    public static void DrawOffScreen()
    {
        if (OperatingSystem.IsLinux())
        {
            SetHint("SDL_VIDEODRIVER", "offscreen");
        }
    }

    /// <summary>Leaves the event where it is.</summary>
    /// <returns>Whether the player did something, or the window changed, before the time was over.</returns>
    public static bool AwaitEvent(TimeSpan most) => SDL_WaitEventTimeout(0, (int)most.TotalMilliseconds) != 0;

    /// <param name="pixels">Red, green, blue and alpha, row by row from the top.</param>
    public static void SetIcon(nint window, nint pixels, int width, int height)
    {
        var surface = SDL_CreateRGBSurfaceFrom(pixels, width, height, 32, width * 4, 0xFF, 0xFF00, 0xFF0000, 0xFF000000);
        SDL_SetWindowIcon(window, surface);
        SDL_FreeSurface(surface);
    }

    /// <summary>Waits until the player has closed it. It needs no window, and where there is no screen it does nothing.</summary>
    public static void ShowError(string title, string text)
    {
        const uint Error = 0x10;
        SDL_ShowSimpleMessageBox(Error, title, text, window: 0);
    }

    /// <summary>A function of OpenGL, for the thread that draws.</summary>
    public static T GraphicsCall<T>(string name)
        where T : Delegate => Marshal.GetDelegateForFunctionPointer<T>(SDL_GL_GetProcAddress(name));

    /// <summary>To be called on the thread that draws.</summary>
    public static GraphicsInfo DescribeGraphics()
    {
        const uint Renderer = 0x1F01;
        const uint Version = 0x1F02;
        if (!IsRunning || SDL_GL_GetCurrentContext() == 0 || SDL_GetCurrentDisplayMode(0, out var mode) != 0)
        {
            return new GraphicsInfo();
        }

        var ask = GraphicsCall<GetString>("glGetString");
        return new GraphicsInfo($"{Marshal.PtrToStringUTF8(ask(Renderer))}", "OpenGL", $"{Marshal.PtrToStringUTF8(ask(Version))}", mode.Width, mode.Height, mode.Rate);
    }

    [DllImport(Library, EntryPoint = "SDL_AddEventWatch")]
    public static extern void AddEventWatch(EventWatch watch, nint user = 0);

    [DllImport(Library, EntryPoint = "SDL_DelEventWatch")]
    public static extern void RemoveEventWatch(EventWatch watch, nint user = 0);

    [DllImport(Library, EntryPoint = "SDL_SetWindowMinimumSize")]
    public static extern void SetSmallestSize(nint window, int width, int height);

    [DllImport(Library, EntryPoint = "SDL_GetWindowFlags")]
    public static extern WindowState StateOf(nint window);

    [DllImport(Library, EntryPoint = "SDL_MaximizeWindow")]
    public static extern void Maximize(nint window);

    [DllImport(Library, EntryPoint = "SDL_RestoreWindow")]
    public static extern void Restore(nint window);

    [DllImport(Library, EntryPoint = "SDL_SetHint")]
    public static extern int SetHint([MarshalAs(UnmanagedType.LPUTF8Str)] string name, [MarshalAs(UnmanagedType.LPUTF8Str)] string value);

    private static nint Resolve(string name, Assembly assembly, DllImportSearchPath? path) =>
        name != Library || OperatingSystem.IsLinux() ? 0
        : NativeLibrary.Load(OperatingSystem.IsWindows() ? "SDL2.dll" : "libSDL2-2.0.0.dylib", assembly, path);

    [DllImport(Library)]
    private static extern uint SDL_WasInit(uint systems);

    [DllImport(Library)]
    private static extern int SDL_InitSubSystem(uint systems);

    [DllImport(Library)]
    private static extern nint SDL_GetCurrentVideoDriver();

    [DllImport(Library)]
    private static extern int SDL_setenv([MarshalAs(UnmanagedType.LPUTF8Str)] string name, [MarshalAs(UnmanagedType.LPUTF8Str)] string value, int overwrite);

    [DllImport(Library)]
    private static extern nint SDL_GetPreferredLocales();

    [DllImport(Library)]
    private static extern int SDL_GetWindowBordersSize(nint window, out int top, out int left, out int bottom, out int right);

    [DllImport(Library)]
    private static extern nint SDL_GetClipboardText();

    [DllImport(Library)]
    private static extern int SDL_SetClipboardText([MarshalAs(UnmanagedType.LPUTF8Str)] string text);

    [DllImport(Library)]
    private static extern void SDL_free(nint memory);

    [DllImport(Library)]
    private static extern nint SDL_CreateRGBSurfaceFrom(nint pixels, int width, int height, int depth, int pitch, uint red, uint green, uint blue, uint alpha);

    [DllImport(Library)]
    private static extern void SDL_SetWindowIcon(nint window, nint surface);

    [DllImport(Library)]
    private static extern void SDL_FreeSurface(nint surface);

    [DllImport(Library)]
    private static extern int SDL_ShowSimpleMessageBox(
        uint kind, [MarshalAs(UnmanagedType.LPUTF8Str)] string title, [MarshalAs(UnmanagedType.LPUTF8Str)] string text, nint window);

    [DllImport(Library)]
    private static extern int SDL_GetDisplayUsableBounds(int screen, out Rectangle bounds);

    [DllImport(Library)]
    private static extern int SDL_GetDisplayDPI(int screen, out float diagonal, out float across, out float down);

    [DllImport(Library)]
    private static extern int SDL_GetCurrentDisplayMode(int screen, out DisplayMode mode);

    [DllImport(Library)]
    private static extern int SDL_WaitEventTimeout(nint sdlEvent, int milliseconds);

    [DllImport(Library)]
    private static extern nint SDL_GL_GetCurrentContext();

    [DllImport(Library)]
    private static extern nint SDL_GL_GetProcAddress([MarshalAs(UnmanagedType.LPUTF8Str)] string name);

    private readonly record struct DisplayMode(uint Format, int Width, int Height, int Rate, nint DriverData);
}
