using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;
using System.Runtime.InteropServices;
using Fennow.Game.Core;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Fennow.Desktop.Tests;

/// <summary>
/// The one graphics device of all drawing tests: put <c>[Collection(GraphicsFixture.Name)]</c> on the class and take a
/// <c>GraphicsFixture</c> in its constructor. It has a thread of its own, because the device only answers the thread that made
/// it, and a second one in the same process crashes. Where only a part of a test draws, the class needs no collection and
/// makes a fixture of its own.
/// </summary>
public sealed class GraphicsFixture
{
    public const string Name = "Drawing";

    private static readonly Lazy<BlockingCollection<Action<GraphicsDevice>>> work = new(Open);

    /// <summary>Runs on the device's thread and comes back when it is done; its errors come out here.</summary>
    public void Run(Action<GraphicsDevice> action)
    {
        using var done = new ManualResetEventSlim();
        ExceptionDispatchInfo? error = null;
        work.Value.Add(device =>
        {
            try { action(device); }
            catch (Exception exception) { error = ExceptionDispatchInfo.Capture(exception); }
            finally { done.Set(); }
        });
        done.Wait();
        error?.Throw();
    }

    /// <summary>Leaves the screenshot in <c>artifacts/pictures</c>, where anyone can look at it after a run.</summary>
    public static void Save(Color[] pixels, int width, string name)
    {
        var folder = Path.Combine(Installation.Root, "artifacts", "pictures");
        Directory.CreateDirectory(folder);
        var format = new SKImageInfo(width, pixels.Length / width, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var screenshot = SKImage.FromPixelCopy(format, MemoryMarshal.AsBytes(pixels.AsSpan()));
        using var file = File.Create(Path.Combine(folder, name + ".png"));
        using var packed = screenshot.Encode(SKEncodedImageFormat.Png, 100);
        packed.SaveTo(file);
    }

    private static BlockingCollection<Action<GraphicsDevice>> Open()
    {
        var queue = new BlockingCollection<Action<GraphicsDevice>>();
        new Thread(() =>
        {
            using var game = new Microsoft.Xna.Framework.Game();
            using var graphics = new GraphicsDeviceManager(game) { GraphicsProfile = GraphicsProfile.HiDef, SynchronizeWithVerticalRetrace = false };
            game.RunOneFrame();
            foreach (var action in queue.GetConsumingEnumerable())
            {
                action(game.GraphicsDevice);
            }
        })
        { IsBackground = true, Name = "Drawing" }.Start();
        return queue;
    }
}

[CollectionDefinition(GraphicsFixture.Name)]
public sealed class GraphicsCollection : ICollectionFixture<GraphicsFixture>;
