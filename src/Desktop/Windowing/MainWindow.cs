using System.Diagnostics;
using Fennow.Desktop.Sound;
using Fennow.Engine;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.Windowing;

/// <summary>The game's window: runs the frames, feeds them with the player's input and shows their pictures in a letterbox.</summary>
internal sealed class MainWindow : Microsoft.Xna.Framework.Game
{
    /// <summary>Where the screen does not set the pace, or nothing is shown, the frames must not eat a processor.</summary>
    private static readonly TimeSpan ShortestFrame = TimeSpan.FromSeconds(1 / 144d);
    private static readonly TimeSpan MinimizedFrame = TimeSpan.FromSeconds(1 / 20d);

    private readonly StartUpPreloader prelude;
    private readonly Platform platform;
    private readonly bool isTimed;
    private readonly WindowEvents events;
    private readonly SoundDevice sounds;
    private readonly Sdl.EventWatch watch;
    private readonly Action drawPicture;
    private readonly Stopwatch sinceFrame = new();
    private readonly Lazy<FrameRenderer> composer;
    private readonly Lazy<SpriteBatch> presenter;
    private readonly Rectangle firstPlace;
    private bool hasNewPicture;

    private MainWindow(StartUpPreloader prelude, Options options)
    {
        (this.prelude, platform, isTimed) = (prelude, prelude.Session.Platform, options.IsTimed);
        events = new WindowEvents(platform);
        sounds = new SoundDevice(platform);
        watch = events.Take;
        drawPicture = DrawPicture;
        composer = new Lazy<FrameRenderer>(() => new FrameRenderer(GraphicsDevice, platform, prelude.Finish()));
        presenter = new Lazy<SpriteBatch>(() => new SpriteBatch(GraphicsDevice));
        firstPlace = WindowPlacement.Choose(prelude.LastPlace, Sdl.Screens(), options.Size);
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

        using var prelude = new StartUpPreloader(makeSession);
        try
        {
            // The click that brings the window to the front also counts for the game.
            Sdl.SetHint("SDL_MOUSE_FOCUS_CLICKTHROUGH", "1");
            using var window = new MainWindow(prelude, options);
            window.Run();
            return prelude.Session.HasFailed ? 1 : 0;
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
        prelude.Finish();
        platform.Screen.Density = Sdl.Density() ?? platform.Screen.Density;
        FitPicture(firstPlace);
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
        FitPicture(GraphicsDevice.PresentationParameters.Bounds);
        hasNewPicture = false;
        platform.RunFrame(isMinimized ? null : drawPicture);
        sounds.Update();
        if (platform.Application.IsQuitting)
        {
            Exit();
        }
    }

    protected override void EndDraw()
    {
        if (hasNewPicture)
        {
            base.EndDraw();
        }

        if (isTimed && !platform.Application.IsQuitting)
        {
            Console.WriteLine("The first picture is shown.");
            platform.Application.Quit();
        }

        composer.Value.Textures.UploadAhead();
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

    private void FitPicture(Rectangle window)
    {
        events.Picture = Letterbox.In(window.Width, window.Height);
        platform.Screen.Resize(events.Picture.Width, events.Picture.Height);
    }

    private void DrawPicture()
    {
        hasNewPicture = composer.Value.Compose() | events.TakeDamage();
        if (!hasNewPicture)
        {
            return;
        }

        GraphicsDevice.Clear(FrameRenderer.Backdrop);
        presenter.Value.Begin(blendState: BlendState.Opaque, samplerState: SamplerState.PointClamp);
        presenter.Value.Draw(composer.Value.Picture, new Vector2(events.Picture.X, events.Picture.Y), Microsoft.Xna.Framework.Color.White);
        presenter.Value.End();
    }
}
