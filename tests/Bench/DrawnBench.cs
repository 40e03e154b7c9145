using System.Collections;
using Fennow.Desktop;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Core;
using Fennow.Game.StartUp;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Bench;

/// <summary>Plays scenes of a match frame by frame, on a clock of its own, and draws the frames that it wants to show.</summary>
internal abstract class DrawnBench : IDisposable
{
    protected const double FrameTime = 1 / 60d;

    /// <summary>So many frames draw the land that a resting camera sees.</summary>
    private const int FramesOfLand = 20;

    private readonly Microsoft.Xna.Framework.Game window = new();
    private readonly GraphicsDeviceManager graphics;
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("fennow-bench-");
    private readonly ManualClock clock = new();

    protected DrawnBench()
    {
        graphics = new GraphicsDeviceManager(window) { GraphicsProfile = GraphicsProfile.HiDef };
        window.RunOneFrame();
        Platform = new Platform(clock, Installation.Device with { PersistentFolder = folder.FullName });
        Platform.Log.Written += static entry => Console.Error.Write(entry.Level >= LogLevel.Warning ? $"{entry.Message} {entry.Error}\n" : "");
        Platform.MakeCurrent();
        BuiltIn.AddTo(Platform);
        Renderer = new FrameRenderer(window.GraphicsDevice, Platform);
    }

    protected Platform Platform { get; }

    protected FrameRenderer Renderer { get; }

    public void Dispose()
    {
        Renderer.Dispose();
        graphics.Dispose();
        window.Dispose();
        folder.Delete(recursive: true);
    }

    protected void Await(IEnumerator procedure) => Await(Platform.Tasks.Start(procedure));

    /// <param name="moments">In seconds from the beginning of the scene, which then plays to its end.</param>
    protected void DrawMoments(IEnumerator scene, IEnumerable<double> moments, ContactSheets sheets)
    {
        var playing = Platform.Tasks.Start(scene);
        var seconds = 0d;
        foreach (var moment in moments)
        {
            for (; seconds < moment; seconds += FrameTime)
            {
                Frame();
            }

            for (var frame = 0; frame < FramesOfLand; frame++)
            {
                Renderer.Compose();
            }

            sheets.AddFrame();
        }

        Await(playing);
    }

    protected void Frame()
    {
        clock.Move(FrameTime);
        Platform.RunFrame();
    }

    private void Await(FrameTask task)
    {
        while (!task.IsOver)
        {
            Frame();
        }
    }
}
