using Fennow.Desktop;
using Fennow.Engine.Objects;
using Fennow.Game.Tests;
using Fennow.Game.Tests.Match.Flow;
using Microsoft.Xna.Framework.Graphics;
using GraphicsDeviceManager = Microsoft.Xna.Framework.GraphicsDeviceManager;

namespace Fennow.Bench;

/// <summary>
/// Whether the game grows or slows down while it is played: many matches against the bot in one run, from the hub to the hub,
/// first without a window and then drawn: <c>./bench match 30</c>.
/// </summary>
internal sealed class EveningBench : IDisposable
{
    /// <summary>By then everything has been used once.</summary>
    private const int WarmUps = 3;
    private const int Frames = 90;
    private const int MostNamed = 12;

    /// <summary>Of the frames that nobody measures.</summary>
    private const int DrawnOneIn = 30;

    // Without trophies the player stays in the first tier, and the hub has nothing to announce.
    private readonly RunningServices services = new("""{"result": {"trophyWin": 0, "trophyLoss": 0}}""", roomsInMemory: true);
    private readonly MatchDriver player;
    private readonly GraphicsDevice? device;
    private readonly FrameRenderer? renderer;
    private readonly uint[] pixel = new uint[1];
    private bool isMeasuring;
    private int frame;

    private EveningBench(GraphicsDevice? device)
    {
        player = new MatchDriver(services.AddPlayerInMenu());
        this.device = device;
        if (device is not null)
        {
            player.Game.Platform.Screen.Resize(540, 960);
            player.Game.Run();
            renderer = new FrameRenderer(device, player.Game.Platform);
            player.Game.Draw = Draw;
        }
    }

    public static void Run(int matches)
    {
        using var window = new Microsoft.Xna.Framework.Game();
        using var graphics = new GraphicsDeviceManager(window) { GraphicsProfile = GraphicsProfile.HiDef, SynchronizeWithVerticalRetrace = false };
        window.RunOneFrame();
        foreach (var device in new[] { null, window.GraphicsDevice })
        {
            using var evening = new EveningBench(device);
            evening.Play(matches);
        }
    }

    public void Dispose()
    {
        renderer?.Dispose();
        services.Dispose();
    }

    private void Play(int matches)
    {
        Console.WriteLine($"{(device is null ? "Without a window" : "Drawn at 540 x 960"),-22} {"hub ms",8} {"match ms",9} {"managed MB",11} {"process MB",11} {"objects",9} {"components",10}");
        Census? earlier = null;
        for (var match = 1; match <= matches; match++)
        {
            var isMeasured = match == WarmUps || match == matches / 2 || match == matches;
            player.ClickBattle();
            player.RunUntilMayAct();
            var inMatch = isMeasured ? MedianFrame() : 0;
            player.EndTurn();
            player.RunUntilMayAct();
            player.KillEnemyHero();
            player.RunToHub();
            if (!isMeasured)
            {
                continue;
            }

            var inHub = MedianFrame();
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            var (managed, process) = (GC.GetTotalMemory(forceFullCollection: true), Environment.WorkingSet);
            var census = new Census(player.Game.Platform, typeof(RunningGame));
            var objects = player.Game.Platform.Scenes.FindAll<Component>(includeInactive: true).Count;
            Console.WriteLine($"  after match {match,-8} {inHub,8:0.000} {inMatch,9:0.000} {managed / 1e6,11:0.0} {process / 1e6,11:0.0} {census.Total,9} {objects,10}");
            foreach (var (type, more) in earlier is null ? [] : census.GrownSince(earlier).Take(MostNamed))
            {
                Console.WriteLine($"    {more} more {type}");
            }

            earlier = census;
        }
    }

    private double MedianFrame()
    {
        player.Game.Run(seconds: 2);
        isMeasuring = true;
        var times = new double[Frames];
        for (var i = 0; i < Frames; i++)
        {
            player.Game.Run();
            times[i] = player.Game.TimeOfLastFrame.TotalMilliseconds;
        }

        isMeasuring = false;
        return Measure.Median(times);
    }

    private void Draw()
    {
        if (isMeasuring || frame++ % DrawnOneIn == 0)
        {
            renderer!.Compose();
            renderer.Textures.Sharpen();

            // The driver draws on threads of its own; reading a pixel waits until they are done.
            renderer.Frame.GetData(0, new Microsoft.Xna.Framework.Rectangle(0, 0, 1, 1), pixel, 0, 1);

            // Only then does the device let go of disposed textures and buffers.
            device!.Present();
        }
    }
}
