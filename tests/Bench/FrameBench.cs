using System.Diagnostics;
using System.Numerics;
using Fennow.Desktop;
using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Core;
using Fennow.Game.Presentation.Camera;
using Fennow.Game.StartUp;
using Microsoft.Xna.Framework.Graphics;
using GraphicsDeviceManager = Microsoft.Xna.Framework.GraphicsDeviceManager;

namespace Fennow.Bench;

/// <summary>What a frame costs in an upright and in a wide window: on a board as a match has it, and on one that is fuller than any match.</summary>
internal sealed class FrameBench
{
    private const int Frames = 120;

    /// <summary>As large as the first window on a screen of 1920 x 1080, upright and wide.</summary>
    public static readonly (int Width, int Height)[] Sizes = [(540, 960), (1728, 972)];

    private static readonly string[] models = ["rodezuzuday", "MadGnome", "PlushDoll", "pestipewday", "SprayerSkunk", "WhiteBeaver", "RukGolem", "Nymph"];
    private static readonly string[] clips = ["idle", "walk", "win"];

    private readonly ManualClock clock = new();
    private readonly Platform platform;
    private readonly Scene scene;
    private readonly Camera camera;

    private FrameBench((int Width, int Height) frame, int columns, int rows, int figures)
    {
        platform = new Platform(clock, new Device { ContentFolder = Installation.BuiltContent });
        platform.Log.Written += static entry => Console.Error.WriteLine(entry.Message);
        BuiltIn.AddTo(platform);
        platform.Assets.Add(new FolderSource(Installation.AuthoredContent));
        platform.Screen.Resize(frame.Width, frame.Height);
        scene = platform.Scenes.Add("bench");

        var blocked = "..#".PadRight(columns, '.');
        scene.Create("land").Add(new Scenery { Scene = "MapMeadow", Rows = [.. Enumerable.Range(0, rows).Select(row => row % 4 == 0 ? blocked : new string('.', columns))] });
        camera = scene.Create("camera").Add<Camera>();
        var framing = BoardFraming.Of(platform);
        var wholeBoard = framing with { Upright = framing.Upright with { Columns = columns } };
        camera.Transform.Position = new Vector3(columns / 2f, 0, rows / 2f) + wholeBoard.Frame(camera, new Vector2(columns, rows)).Offset;
        for (var i = 0; i < figures; i++)
        {
            var figure = scene.Create("unit").Add(new Figure { Model = models[i % models.Length], Stance = Stance.Unit, Base = "board/base-ally", OutlineColor = Color.White });
            var tile = i * columns * rows / figures;
            figure.Transform.Position = new Vector3((tile % columns) + 0.5f, 0, (tile / columns) + 0.5f);
            figure.Transform.Rotation = Rotations.Look(Vector3.UnitX);
            figure.Play(clips[i % clips.Length]);
        }
    }

    public static void Run()
    {
        using var game = new Microsoft.Xna.Framework.Game();
        using var graphics = new GraphicsDeviceManager(game) { GraphicsProfile = GraphicsProfile.HiDef };
        game.RunOneFrame();

        foreach (var size in Sizes)
        {
            Console.WriteLine($"A board of 9 x 7 tiles with its land and 12 animated figures at {size.Width} x {size.Height}");
            new FrameBench(size, 9, 7, figures: 12).Print(game.GraphicsDevice);

            var full = new FrameBench(size, 10, 14, figures: 30);
            full.AddParticles(emitters: 10, each: 30);
            full.AddWidgets(400);
            Console.WriteLine("10 x 14 tiles, 30 animated figures, 300 particles, 400 widgets");
            full.Print(game.GraphicsDevice);

            ReplayBench.Print(game.GraphicsDevice, size);
        }
    }

    private void AddParticles(int emitters, int each)
    {
        for (var i = 0; i < emitters; i++)
        {
            var emitter = scene.Create("sparks").Add(new ParticleEmitter { Rate = each, Loops = true, Texture = i % 2 == 0 ? "spark" : "blob" });
            emitter.Transform.Position = new Vector3(i + 0.5f, 1, i + 2);
        }
    }

    /// <summary>Small plates with a number each, above and below the board.</summary>
    private void AddWidgets(int count)
    {
        const int Across = 20;
        var screen = scene.Create("hud", isInterface: true);
        screen.Add<Canvas>();
        for (var i = 0; i < count / 2; i++)
        {
            var (column, row) = (i % Across, i / Across);
            var place = new Vector2((column * 54) - 513, (row % 2 == 0 ? 1 : -1) * (930 - (row / 2 * 54)));
            AddWidget(screen, place).Add<Image>().Sprite = "tray";
            AddWidget(screen, place).Add(new Text { FontSize = 26 }).Value = $"{i}";
        }
    }

    private SceneObject AddWidget(SceneObject screen, Vector2 place)
    {
        var widget = new SceneObject(platform, "widget", isInterface: true);
        var area = (RectTransform)widget.Transform;
        (area.SizeDelta, area.AnchoredPosition) = (new Vector2(50), place);
        widget.SetParent(screen, keepsWorldPlacement: false);
        return widget;
    }

    private void Print(GraphicsDevice device)
    {
        using var frameRenderer = new FrameRenderer(device, platform);
        Action compose = () => frameRenderer.Compose();
        using var fence = new Fence(device);
        void Draw()
        {
            Frame(compose);
            fence.Await(frameRenderer.Frame);
        }

        var first = Stopwatch.StartNew();
        Draw();
        Console.WriteLine($"{"  first frame, which builds the land",-40} {first.ElapsedMilliseconds,10} ms");
        Measure.Print("  without drawing", () => Frame(null));
        Measure.PrintFrames("  with drawing, camera at rest", Draw);

        var (calls, bytes) = (device.Metrics.DrawCount, GC.GetAllocatedBytesForCurrentThread());
        for (var i = 0; i < Frames; i++)
        {
            Frame(compose);
        }

        (calls, bytes) = (device.Metrics.DrawCount - calls, GC.GetAllocatedBytesForCurrentThread() - bytes);
        Console.WriteLine($"{"  in each of those frames",-40} {calls / Frames,10} draw calls, {bytes / Frames} bytes");
        Measure.PrintFrames("  with drawing, camera moving", () =>
        {
            camera.Transform.Position += new Vector3(0.02f, 0, 0);
            Draw();
        });
        Measure.PrintFrames("  with drawing, frame shaking", () =>
        {
            camera.Shift = new Vector2(camera.Shift.X > 0 ? -0.01f : 0.01f);
            Draw();
        });

        camera.Shift = Vector2.Zero;
        var scenery = platform.Scenes.FindAll<Scenery>().Single();
        Measure.PrintFrames("  with drawing, light changing", () =>
        {
            if (!scenery.IsLightChanging)
            {
                platform.World.Globals.SetFloat(Scenery.DayNight, 1 - platform.World.Globals.GetFloat(Scenery.DayNight));
            }

            Draw();
        });
    }

    private void Frame(Action? draw)
    {
        clock.Move(1 / 60d);
        platform.RunFrame(draw);
    }
}
