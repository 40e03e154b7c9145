using System.Diagnostics;
using Fennow.Desktop.Sound;
using Fennow.Engine;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.Windowing;

/// <summary>The game's window: runs the frames, feeds them with the player's input and shows their frames in a letterbox.</summary>
internal sealed class MainWindow : Microsoft.Xna.Framework.Game
{
    private const string Name = "Fennow";
    private const string WithoutScreen = "--screenshot and --headless work without one.";

    private readonly StartUpPreloader preloader;
    private readonly Platform platform;
    private readonly bool isTimed;
    private readonly WindowEvents events;
    private readonly SoundDevice sounds;
    private readonly Sdl.EventWatch watch;
    private readonly Action showFrame;
    private readonly Stopwatch sinceOpening = Stopwatch.StartNew();
    private readonly FramePacer? pacer;
    private readonly RestWatch rest;
    private readonly MemoryTrimmer memory;
    private readonly Lazy<FrameRenderer> frameRenderer;
    private readonly Lazy<SpriteBatch> presenter;
    private readonly Lazy<Surround> surround;
    private readonly Rectangle firstPlace;
    private readonly bool hasGivenSize;
    private bool isPlaced;
    private bool hasNewFrame;
    private bool wasDamaged;

    private MainWindow(StartUpPreloader preloader, Options options)
    {
        (this.preloader, platform, isTimed) = (preloader, preloader.Session.Platform, options.IsTimed);
        events = new WindowEvents(platform);
        pacer = options.IsHurried ? null : new FramePacer();
        rest = new RestWatch(platform);
        memory = new MemoryTrimmer(platform, rest);
        sounds = new SoundDevice(platform);
        watch = events.Take;
        showFrame = ShowFrame;
        frameRenderer = new Lazy<FrameRenderer>(() => new FrameRenderer(GraphicsDevice, platform, preloader.Finish()));
        presenter = new Lazy<SpriteBatch>(() => new SpriteBatch(GraphicsDevice));
        surround = new Lazy<Surround>(() => new Surround(GraphicsDevice, presenter.Value));
        hasGivenSize = options.Size is not null;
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
        (Window.Title, Window.AllowUserResizing) = (Name, true);
    }

    /// <summary>Comes back when the window is closed.</summary>
    /// <param name="complaint">Why there was no window; else empty.</param>
    /// <exception cref="NoSuitableGraphicsDeviceException">There is no OpenGL.</exception>
    public static int Show(Func<Session> makeSession, Options options, out string complaint)
    {
        complaint = "";
        Sdl.SetWindowClass(Name);
        using var preloader = new StartUpPreloader(makeSession);
        if (!Sdl.OpenScreen())
        {
            var display = Environment.GetEnvironmentVariable("DISPLAY");
            complaint = string.IsNullOrEmpty(display) ? $"There is no screen. {WithoutScreen}"
                : Sdl.MissingScreenLibrary is { } library ? $"The system lacks {library}, without which no window opens. Install its package. {WithoutScreen}"
                : $"There is no screen at DISPLAY={display}. {WithoutScreen}";
            return 1;
        }

        // The click that brings the window to the front also counts for the game.
        Sdl.SetHint("SDL_MOUSE_FOCUS_CLICKTHROUGH", "1");
        using var window = new MainWindow(preloader, options);
        window.Run();
        return preloader.Session.HasFailed ? 1 : 0;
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
        if (!isPlaced)
        {
            Place();
        }

        FitViewport(GraphicsDevice.PresentationParameters.Bounds);
        hasNewFrame = false;
        platform.RunFrame(showFrame);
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

        frameRenderer.Value.Textures.Sharpen();

        // Behind the frame, so that the next one begins with the freshest input.
        if (pacer is not null)
        {
            var hasFocus = Sdl.IsOffScreen || Sdl.StateOf(Window.Handle).HasFlag(WindowState.HasKeyboardFocus);
            rest.EndFrame();
            memory.EndFrame();
            Rest(pacer, pacer.RestAt(sinceOpening.Elapsed, Environment.CpuUsage.TotalTime, hasFocus, rest.IsAtRest, rest.FewestFrames));
        }
    }

    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        if (events.TakeClosing() && !platform.Application.IsQuitting)
        {
            args.Cancel = true;
            platform.Answers.Post(Close);
            return;
        }

        Sdl.RemoveEventWatch(watch);
        // A size that was only given for this start, and left alone, is not the player's own.
        if (!hasGivenSize || Window.ClientBounds.Size != firstPlace.Size)
        {
            WindowPlacement.Remember(platform.Preferences, Window.ClientBounds, Sdl.StateOf(Window.Handle));
        }

        // Now already: on Windows the library below has crashed while it took the window down.
        preloader.Session.SavePreferences();
        platform.Application.Quit();
        sounds.Dispose();
        base.OnExiting(sender, args);
    }

    /// <summary>The player closes the window, and the game may ask them something first.</summary>
    private void Close()
    {
        platform.Application.Close();
        if (platform.Application is { IsQuitting: false, IsPaused: true })
        {
            // Nobody would see the question.
            Sdl.Restore(Window.Handle);
        }
    }

    /// <summary>Again, now that it is shown: a window manager takes the place of a new window for that of its title bar.</summary>
    private void Place()
    {
        isPlaced = true;
        Window.Position = WindowPlacement.KeepOnScreen(firstPlace, Sdl.BordersOf(Window.Handle), Sdl.Screens());
        if (!hasGivenSize && WindowPlacement.WasMaximized(platform.Preferences))
        {
            Sdl.Maximize(Window.Handle);
        }
    }

    /// <summary>What the player does ends a rest at once, and with it the long pauses. In between, a moving mouse must not add frames.</summary>
    private void Rest(FramePacer pacer, TimeSpan pause)
    {
        if (!rest.IsAtRest)
        {
            Thread.Sleep(pause);
        }
        else if (Sdl.AwaitEvent(pause))
        {
            pacer.Wake(sinceOpening.Elapsed);
        }
    }

    private void FitViewport(Rectangle window)
    {
        events.Viewport = Letterbox.In(window.Width, window.Height);
        platform.Screen.Resize(events.Viewport.Width, events.Viewport.Height);
    }

    /// <summary>A sound does not wait until its frame is drawn.</summary>
    private void ShowFrame()
    {
        sounds.Update();
        if (!platform.Application.IsPaused)
        {
            DrawFrame();
        }
    }

    private void DrawFrame()
    {
        // The first frame in a window of another size may still be cut to the old one, so another follows.
        var isDamaged = events.TakeDamage();
        hasNewFrame = frameRenderer.Value.Compose() | isDamaged | wasDamaged;
        wasDamaged = isDamaged;
        if (!hasNewFrame)
        {
            return;
        }

        surround.Value.Draw(frameRenderer.Value.Frame, events.Viewport, GraphicsDevice.PresentationParameters.Bounds.Size);
        presenter.Value.Begin(blendState: BlendState.Opaque, samplerState: SamplerState.PointClamp);
        presenter.Value.Draw(frameRenderer.Value.Frame, new Vector2(events.Viewport.X, events.Viewport.Y), Microsoft.Xna.Framework.Color.White);
        presenter.Value.End();
    }
}
