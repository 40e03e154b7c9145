using System.Diagnostics;
using Fennow.Desktop.Sound;
using Fennow.Engine;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.Windowing;

/// <summary>The game's window: runs the frames, feeds them with the player's input and shows their frames in a letterbox.</summary>
internal sealed class MainWindow : Microsoft.Xna.Framework.Game
{
    /// <summary>Where the screen does not set the pace, or nothing is shown, the frames must not eat a processor.</summary>
    private static readonly TimeSpan ShortestFrame = TimeSpan.FromSeconds(1 / 144d);
    private static readonly TimeSpan MinimizedFrame = TimeSpan.FromSeconds(1 / 20d);

    private readonly StartUpPreloader preloader;
    private readonly Platform platform;
    private readonly bool isTimed;
    private readonly WindowEvents events;
    private readonly SoundDevice sounds;
    private readonly Sdl.EventWatch watch;
    private readonly Action drawFrame;
    private readonly Stopwatch sinceFrame = new();
    private readonly Lazy<FrameRenderer> frameRenderer;
    private readonly Lazy<SpriteBatch> presenter;
    private readonly Rectangle firstPlace;
    private bool hasNewFrame;

    private MainWindow(StartUpPreloader preloader, Options options)
    {
        (this.preloader, platform, isTimed) = (preloader, preloader.Session.Platform, options.IsTimed);
        events = new WindowEvents(platform);
        sounds = new SoundDevice(platform);
        watch = events.Take;
        drawFrame = DrawFrame;
        frameRenderer = new Lazy<FrameRenderer>(() => new FrameRenderer(GraphicsDevice, platform, preloader.Finish()));
        presenter = new Lazy<SpriteBatch>(() => new SpriteBatch(GraphicsDevice));
        firstPlace = WindowPlacement.Choose(preloader.LastPlace, Sdl.Screens(), options.Size);
        _ = new GraphicsDeviceManager(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredBackBufferWidth = firstPlace.Width,
            PreferredBackBufferHeight = firstPlace.Height,
            PreferredDepthStencilFormat = DepthFormat.None,
            HardwareModeSwitch = false,
        };
        (IsFixedTimeStep, IsMouseVisible, InactiveSleepTime) = (false, true, TimeSpan.Zero);
        (Window.Title, Window.AllowUserResizing) = ("Fennow", true);
    }

    /// <summary>Comes back when the window is closed.</summary>
    public static int Show(Func<Session> makeSession, Options options)
    {
        if (Machine.HasNoScreen)
        {
            return Refuse();
        }

        using var preloader = new StartUpPreloader(makeSession);
        try
        {
            // The click that brings the window to the front also counts for the game.
            Sdl.SetHint("SDL_MOUSE_FOCUS_CLICKTHROUGH", "1");
            using var window = new MainWindow(preloader, options);
            window.Run();
            return preloader.Session.HasFailed ? 1 : 0;
        }
        catch (NoSuitableGraphicsDeviceException)
        {
            return Refuse();
        }
    }

    protected override void Initialize()
    {
        base.Initialize();
        Window.Position = firstPlace.Location;
        Sdl.SetSmallestSize(Window.Handle, WindowPlacement.SmallestWidth, WindowPlacement.SmallestHeight);
        WindowIcon.Show(Window.Handle, platform.Device.ContentFolder);
        preloader.Finish();
        platform.Screen.Density = Sdl.Density() ?? platform.Screen.Density;
        FitViewport(firstPlace);
        Sdl.AddEventWatch(watch);
    }

    protected override void Draw(GameTime gameTime)
    {
        var isMinimized = platform.Application.IsPaused;
        var early = (isMinimized ? MinimizedFrame : ShortestFrame) - sinceFrame.Elapsed;
        if (sinceFrame.IsRunning && early > TimeSpan.Zero)
        {
            Thread.Sleep(early);
        }

        sinceFrame.Restart();
        FitViewport(GraphicsDevice.PresentationParameters.Bounds);
        hasNewFrame = false;
        platform.RunFrame(isMinimized ? null : drawFrame);
        sounds.Update();
        if (platform.Application.IsQuitting)
        {
            Exit();
        }
    }

    protected override void EndDraw()
    {
        if (hasNewFrame)
        {
            base.EndDraw();
        }

        if (isTimed && !platform.Application.IsQuitting)
        {
            Console.WriteLine("The first frame is shown.");
            platform.Application.Quit();
        }

        frameRenderer.Value.Textures.UploadAhead();
    }

    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        Sdl.RemoveEventWatch(watch);
        WindowPlacement.Remember(platform.Preferences, Window.ClientBounds);
        platform.Application.Quit();
        sounds.Dispose();
        base.OnExiting(sender, args);
    }

    private static int Refuse()
    {
        Console.Error.WriteLine("Fennow cannot open its window here: it needs a screen and OpenGL. --screenshot and --headless work without a screen.");
        return 1;
    }

    private void FitViewport(Rectangle window)
    {
        events.Viewport = Letterbox.In(window.Width, window.Height);
        platform.Screen.Resize(events.Viewport.Width, events.Viewport.Height);
    }

    private void DrawFrame()
    {
        hasNewFrame = frameRenderer.Value.Compose() | events.TakeDamage();
        if (!hasNewFrame)
        {
            return;
        }

        GraphicsDevice.Clear(FrameRenderer.Backdrop);
        presenter.Value.Begin(blendState: BlendState.Opaque, samplerState: SamplerState.PointClamp);
        presenter.Value.Draw(frameRenderer.Value.Frame, new Vector2(events.Viewport.X, events.Viewport.Y), Microsoft.Xna.Framework.Color.White);
        presenter.Value.End();
    }
}
