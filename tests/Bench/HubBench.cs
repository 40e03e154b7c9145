using System.Numerics;
using Fennow.Desktop;
using Fennow.Engine;
using Fennow.Engine.UI;
using Fennow.Game.Backend.Legal;
using Fennow.Game.Core;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.DeckBuilding.Navigation;
using Fennow.Game.Presentation.HeroStage;
using Fennow.Game.StartUp;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Hub.Main;
using Fennow.Server.Hosting;
using Microsoft.Xna.Framework.Graphics;
using GraphicsDeviceManager = Microsoft.Xna.Framework.GraphicsDeviceManager;

namespace Fennow.Bench;

/// <summary>What a frame of the menus costs a new player, in an upright and in a wide window.</summary>
internal static class HubBench
{
    private const double FrameSeconds = 1 / 60d;
    private const int WarmingFrames = 300;
    private const int StepFrames = 60;
    private const int ScrollFrames = 120;

    private static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    public static void Run()
    {
        using var window = new Microsoft.Xna.Framework.Game();
        using var graphics = new GraphicsDeviceManager(window) { GraphicsProfile = GraphicsProfile.HiDef };
        window.RunOneFrame();
        foreach (var size in FrameBench.Sizes)
        {
            Console.WriteLine($"At {size.Width} x {size.Height}");
            Run(window.GraphicsDevice, size);
        }
    }

    private static void Run(GraphicsDevice device, (int Width, int Height) frame)
    {
        var folder = Directory.CreateTempSubdirectory("fennow-bench-").FullName;
        var options = new ServicesOptions(Path.Combine(folder, "services")) { Port = 0, HasOffers = false, SkipsTutorial = true };
        var services = Task.Run(() => ServicesHost.StartAsync(options)).GetAwaiter().GetResult();
        try
        {
            Play(device, frame, folder, services.Root);
        }
        finally
        {
            Task.Run(() => services.DisposeAsync().AsTask()).GetAwaiter().GetResult();
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void Play(GraphicsDevice device, (int Width, int Height) frame, string folder, string services)
    {
        var clock = new ManualClock();
        var platform = new Platform(clock, Installation.Device with { PersistentFolder = folder });
        platform.Log.Written += static entry => Console.Error.Write(entry.Level >= LogLevel.Error ? entry.Message + "\n" : "");
        platform.Screen.Resize(frame.Width, frame.Height);
        BuiltIn.AddTo(platform);
        LegalValidation.Accept(platform.Preferences);
        using var game = new FennowGame(platform);
        using var frameRenderer = new FrameRenderer(device, platform);
        using var fence = new Fence(device);

        game.Launch(services);
        Pass(seconds: 8);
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
        MeasureDeckBuilding(Draw);
        GameEngine.Module<IUIModule>().ShowView(EScreen.MainHubScreen, EViewLayer.Main);
        Pass(seconds: 2);

        View<MainHubScreenView>(EScreen.MainHubScreen).FreeChestButton.OnChestButtonClick();
        Pass(seconds: 4);
        Measure.PrintFrames("a chest's first reward", Draw);

        void Pass(double seconds)
        {
            for (var end = clock.RealTime + seconds; clock.RealTime < end;)
            {
                platform.Answers.WaitForExpected(patience);
                Frame(null);
            }
        }

        void Draw()
        {
            Frame(() => frameRenderer.Compose());
            fence.Await(frameRenderer.Frame);

            // As the window does after each frame.
            frameRenderer.Textures.Sharpen();
        }

        void Frame(Action? draw)
        {
            clock.Move(FrameSeconds);
            platform.RunFrame(draw);
        }
    }

    /// <summary>With every card found. Each step is taken for the first time, as a player takes it.</summary>
    private static void MeasureDeckBuilding(Action draw)
    {
        foreach (var card in GameEngine.Module<ICardModule>().Cards.Keys)
        {
            GameEngine.Module<IInventoryModule>().AddCardOwned(card.Number(), count: 3);
        }

        MeasureStep("opening the deck", static () => GameEngine.Module<IUIModule>().ShowView(EScreen.DeckBuildingHeroScreen, EViewLayer.Main));
        var tabs = View<DeckBuildingNavigationAuxiliaryView>(EScreen.DeckBuildingNavigationAuxiliary);
        MeasureStep("changing to the hirelings", () => tabs.SetSelectedTab(2));
        MeasureStep("changing to the spells", () => tabs.SetSelectedTab(3));

        var list = View<ScreenView>(EScreen.DeckBuildingSpellsScreen).Object.GetInChildren<ScrollView>()!;
        Measure.PrintLongestFrame("scrolling through all spells", ScrollFrames, index =>
        {
            list.NormalizedPosition = new Vector2(0, 1 - ((index + 1f) / ScrollFrames));
            draw();
        });
        MeasureStep("changing to the hero", () => tabs.SetSelectedTab(0));
        UIScreenHack.CloseDeckBuilidngScreens();

        void MeasureStep(string name, Action step) => Measure.PrintLongestFrame(name, StepFrames, index =>
        {
            if (index == 0)
            {
                step();
            }

            draw();
        });
    }

    private static T View<T>(EScreen screen)
        where T : class => GameEngine.Module<IUIModule>().GetView<T>(screen) ?? throw new TimeoutException($"{screen} has not come.");
}
