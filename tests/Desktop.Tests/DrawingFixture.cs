using System.Diagnostics;
using Fennow.Desktop.StartUp;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Game.Core;
using Fennow.Game.Samples;
using Fennow.Game.StartUp;
using Fennow.Game.Tests;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace Fennow.Desktop.Tests;

/// <summary>A platform with the game's built content whose frames are drawn, at half the reference size.</summary>
internal sealed class DrawingFixture : IDisposable
{
    private readonly ManualClock clock = new();
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("fennow-test-");
    private readonly Action<Action<GraphicsDevice>> onDevice;
    private readonly Action<GraphicsDevice> drawFrame;

    /// <summary>For whoever is on the device's thread already.</summary>
    public DrawingFixture(GraphicsDevice device)
        : this(action => action(device))
    {
    }

    /// <summary>Only what is drawn waits for the device; all else runs beside other tests.</summary>
    public DrawingFixture(GraphicsFixture graphics)
        : this(graphics.Run)
    {
    }

    private DrawingFixture(Action<Action<GraphicsDevice>> onDevice)
    {
        this.onDevice = onDevice;
        Platform = new Platform(clock, Installation.Device with { PersistentFolder = folder.FullName });
        Platform.Log.Written += entry =>
        {
            if (entry.Level >= LogLevel.Error)
            {
                Errors.Add($"{entry.Message} {entry.Error}".Trim());
            }
        };
        Platform.Screen.Resize(540, 960);
        BuiltIn.AddTo(Platform);
        FrameRenderer? renderer = null;
        onDevice(device => renderer = new FrameRenderer(device, Platform, new SharedAtlasReader(Platform)));
        Renderer = renderer!;
        Action compose = () => HasDrawnAnew = Renderer.Compose();
        drawFrame = _ => Platform.RunFrame(compose);
    }

    public Platform Platform { get; }

    public FrameRenderer Renderer { get; }

    public bool HasDrawnAnew { get; private set; }

    public List<string> Errors { get; } = [];

    /// <summary>Draws a sample screen when it has settled.</summary>
    public void Open(string sample)
    {
        var opening = SampleScreens.Open(Platform, sample);
        while (!opening.IsOver)
        {
            Assert.True(clock.RealTime < 120, $"The sample \"{sample}\" does not open.");
            Run(frames: 1);
        }

        Run(frames: 60);
        Draw();
    }

    /// <summary>Starts the whole game, and draws one of its screens with sample data.</summary>
    /// <param name="then">Is done before the game ends.</param>
    public void OpenInGame(string screen, Action? then = null)
    {
        using var profile = Profile.Temporary();
        using var game = new GameRun(profile, server: null, screen);
        var opening = Platform.Tasks.Start(game.Open(Platform));

        // The services start in real time.
        for (var waited = Stopwatch.StartNew(); !opening.IsOver; Run(frames: 1))
        {
            Assert.True(waited.Elapsed.TotalSeconds < 60, $"{screen} does not open.");
        }

        Run(frames: 60);
        Draw();
        then?.Invoke();
    }

    /// <summary>Draws a screen that holds these elements.</summary>
    public SceneObject Show(string elements) => Show("Screen", elements);

    /// <summary>Draws a world that holds these elements.</summary>
    public SceneObject ShowWorld(string elements) => Show("Object", elements);

    public void Run(int frames)
    {
        for (var frame = 0; frame < frames; frame++)
        {
            Platform.Answers.WaitForExpected(TimeSpan.FromSeconds(30));
            clock.Move(1 / 60d);
            Platform.RunFrame();
        }
    }

    public void Draw()
    {
        clock.Move(1 / 60d);
        onDevice(drawFrame);
    }

    /// <summary>Row by row from the top.</summary>
    public Color[] Pixels()
    {
        var pixels = new Color[Renderer.Frame.Width * Renderer.Frame.Height];
        onDevice(_ => Renderer.Frame.GetData(pixels));
        return pixels;
    }

    /// <inheritdoc cref="GraphicsFixture.Save"/>
    /// <returns>Its pixels.</returns>
    public Color[] SaveScreenshot(string name)
    {
        var pixels = Pixels();
        GraphicsFixture.Save(pixels, Renderer.Frame.Width, name);
        return pixels;
    }

    /// <summary>The colour at a place that is counted in reference pixels from the screen's middle, to the right and up.</summary>
    public Color At(int x, int y) => Pixels()[((480 - (y / 2)) * 540) + 270 + (x / 2)];

    public void Dispose()
    {
        Platform.Application.Quit();
        onDevice(device =>
        {
            Renderer.Dispose();

            // Only then does the device let go of disposed textures and buffers.
            device.Present();
        });
        folder.Delete(recursive: true);
    }

    private SceneObject Show(string root, string elements)
    {
        Platform.Assets.Add(new TextFiles(($"{root}.xml", $"<{root}>{elements}</{root}>")));
        var shown = Platform.Assets.Get<Template>(root).Instantiate(Platform);
        Draw();
        return shown;
    }
}
