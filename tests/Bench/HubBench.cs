using Fennow.Desktop;
using Fennow.Engine;
using Fennow.Game.Backend.Legal;
using Fennow.Game.Core;
using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.HeroStage;
using Fennow.Game.StartUp;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Hub.Main;
using Fennow.Server.Hosting;
using Microsoft.Xna.Framework.Graphics;
using GraphicsDeviceManager = Microsoft.Xna.Framework.GraphicsDeviceManager;

namespace Fennow.Bench;

/// <summary>What a frame of the menus costs a new player, at 540 x 960.</summary>
internal static class HubBench
{
    private const double FrameSeconds = 1 / 60d;
    private const int WarmingFrames = 300;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("fennow-bench-").FullName;
        var services = Task.Run(() => ServicesHost.StartAsync(new ServicesOptions(Path.Combine(folder, "services")) { Port = 0 })).GetAwaiter().GetResult();
        try
        {
            Play(folder, services.Root);
        }
        finally
        {
            Task.Run(() => services.DisposeAsync().AsTask()).GetAwaiter().GetResult();
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void Play(string folder, string services)
    {
        using var window = new Microsoft.Xna.Framework.Game();
        using var graphics = new GraphicsDeviceManager(window) { GraphicsProfile = GraphicsProfile.HiDef };
        window.RunOneFrame();

        var clock = new ManualClock();
        var platform = new Platform(clock, Installation.Device with { PersistentFolder = folder });
        platform.Log.Written += static entry => Console.Error.Write(entry.Level >= LogLevel.Error ? entry.Message + "\n" : "");
        platform.Screen.Resize(540, 960);
        BuiltIn.AddTo(platform);
        LegalValidation.Accept(platform.Preferences);
        using var game = new FennowGame(platform);
        using var frameRenderer = new FrameRenderer(window.GraphicsDevice, platform);
        var pixel = new uint[1];

        game.Launch(services);
        Pass(seconds: 8);
        var hub = GameEngine.Module<IUIModule>().GetView<MainHubScreenView>(EScreen.MainHubScreen) ?? throw new TimeoutException("The hub has not come.");
        var stage = GameEngine.Module<IUIModelRendererModule>();

        // The runtime compiles anew what is called often, on a thread whose work would count for the first figure.
        for (var i = 0; i < WarmingFrames; i++)
        {
            Draw();
        }

        Measure.PrintFrames("the hub", Draw);
        stage.DisableRendering(destroyModel: false);
        Measure.PrintFrames("the hub without its hero", Draw);
        stage.EnableRendering();
        hub.FreeChestButton.OnChestButtonClick();
        Pass(seconds: 4);
        Measure.PrintFrames("a chest's first reward", Draw);

        void Pass(double seconds)
        {
            for (var end = clock.RealTime + seconds; clock.RealTime < end;)
            {
                platform.Answers.WaitForExpected(Patience);
                Frame(null);
            }
        }

        void Draw()
        {
            Frame(() => frameRenderer.Compose());
            // The driver draws on threads of its own; reading a pixel waits until they are done.
            frameRenderer.Frame.GetData(0, new Microsoft.Xna.Framework.Rectangle(0, 0, 1, 1), pixel, 0, 1);
        }

        void Frame(Action? draw)
        {
            clock.Move(FrameSeconds);
            platform.RunFrame(draw);
        }
    }
}
