using System.Collections;
using Fennow.Desktop;
using Fennow.Engine;
using Fennow.Game.Core;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Samples.Matches;
using Fennow.Game.StartUp;
using Microsoft.Xna.Framework.Graphics;
using GraphicsDeviceManager = Microsoft.Xna.Framework.GraphicsDeviceManager;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Fennow.Bench;

/// <summary>
/// Draws the end of a match for every hero, once as the winner and once as the loser, by the last blow and through the portal, by day and
/// by night, wide and upright. Each row of a sheet is one ending, with its moments. Words choose: <c>./bench endings kill night upright</c>.
/// </summary>
internal sealed class EndingsBench
{
    private const double FrameTime = 1 / 60d;

    /// <summary>Seconds after the order for the last step or blow.</summary>
    private static readonly double[] killMoments = [0.9, 1.5, 2.5, 3.5], rushMoments = [1.6, 2.4, 3.2, 4];

    private readonly ManualClock clock = new();
    private readonly Platform platform;
    private readonly FrameRenderer renderer;
    private readonly LocalMatch match;

    private EndingsBench(GraphicsDevice device, string folder)
    {
        platform = new Platform(clock, Installation.Device with { PersistentFolder = folder });
        platform.Log.Written += static entry => Console.Error.Write(entry.Level >= LogLevel.Warning ? $"{entry.Message} {entry.Error}\n" : "");
        platform.MakeCurrent();
        BuiltIn.AddTo(platform);
        match = LocalMatch.OnShippedContent(LocalMatch.First);
        Await(match.Initialize());
        renderer = new FrameRenderer(device, platform);
    }

    public static void Run(string[] words)
    {
        using var game = new Microsoft.Xna.Framework.Game();
        using var graphics = new GraphicsDeviceManager(game) { GraphicsProfile = GraphicsProfile.HiDef };
        game.RunOneFrame();
        var folder = Directory.CreateTempSubdirectory("fennow-bench-");
        var bench = new EndingsBench(game.GraphicsDevice, folder.FullName);
        foreach (var ending in Choose("kill", "portal"))
        {
            foreach (var hour in Choose("day", "night"))
            {
                foreach (var shape in Choose("wide", "upright"))
                {
                    bench.Draw($"endings-{ending}-{hour}-{shape}", ending == "portal", hour == "night", shape == "wide");
                }
            }
        }

        bench.renderer.Dispose();
        Console.WriteLine($"The contact sheets are in {ContactSheets.Folder}.");
        folder.Delete(recursive: true);

        string[] Choose(string first, string second) => words.Contains(first) == words.Contains(second) ? [first, second] : words.Contains(first) ? [first] : [second];
    }

    private void Draw(string name, bool isRush, bool isNight, bool isWide)
    {
        var frame = isWide ? new Rectangle(0, 0, 800, 450) : new Rectangle(0, 0, 360, 640);
        platform.Screen.Resize(frame.Width, frame.Height);
        var (stage, heroes, moments) = (new EndingStage(match, isRush), EndingStage.Heroes, isRush ? rushMoments : killMoments);
        var map = GameEngine.Module<IDatabasesModule>().Maps.Keys.First();
        using var sheets = new ContactSheets(renderer, name, frame, moments.Length, rows: isWide ? 4 : 2);
        for (var round = 0; round < 2 * heroes.Count; round++)
        {
            Await(stage.Prepare(map, isNight ? LocalRoom.DayLength / 2 : 0, heroes[round / 2], heroes[((round / 2) + 1) % heroes.Count], isWon: round % 2 == 0));
            renderer.Compose();
            var playing = platform.Tasks.Start(stage.Play());
            var seconds = 0d;
            foreach (var moment in moments)
            {
                for (; seconds < moment; seconds += FrameTime)
                {
                    Frame();
                }

                sheets.AddFrame();
            }

            while (!playing.IsOver)
            {
                Frame();
            }
        }
    }

    private void Await(IEnumerator procedure)
    {
        for (var task = platform.Tasks.Start(procedure); !task.IsOver;)
        {
            Frame();
        }
    }

    private void Frame()
    {
        clock.Move(FrameTime);
        platform.RunFrame();
    }
}
