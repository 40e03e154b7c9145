/*
 * Runs the visual effects on one scene object and reads the result from its transform, colour or
 * events. Time advances only through game.Run, where 60 frames make a second, so each expected
 * value belongs to an exact moment. xUnit builds a new instance of the class for every case, so no
 * effect meets the traces of another.
 */
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Tests;
using Fennow.Toolkit.Effects;

namespace Fennow.Toolkit.Tests.Effects;

public sealed class EffectTests : IDisposable
{
    private readonly TestGame game = new();

    private readonly SceneObject thing;

    public EffectTests() => thing = game.Platform.Scenes.Lasting.Create("thing");

    [Fact]
    public void A_chain_bolt_stretches_along_the_ground_and_tells_when_it_is_there()
    {
        var bolt = thing.Add<ChainBolt>();
        var arrivals = 0;
        bolt.OnDestinationReached += _ => arrivals++;

        // Both heights are dropped: the bolt runs from (1, 0, 1) to (4, 0, 5). The object is
        // stretched so that its local unit Z lands on the target, which the distance below checks.
        bolt.SpawnOnTarget(new Vector3(1, 5, 1), new Vector3(4, 2, 5));
        game.Run(frames: 20);

        Assert.Equal(1, arrivals);
        Assert.Equal(0, Vector3.Distance(new Vector3(4, 0, 5), thing.Transform.ToWorld(Vector3.UnitZ)), tolerance: 0.001);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 0.5)]
    [InlineData(6, 1)]
    public void A_fuse_rests_on_each_stretch_until_its_last_second(double seconds, double burnt)
    {
        var rope = game.Platform.Scenes.Lasting.Create("rope", isInterface: true).Add<Image>();
        // The second stretch has no length and no change of fill, so the spark stays at X = 1 once
        // the first is burnt, however far the countdown has gone.
        Vector3[] way = [Vector3.Zero, Vector3.UnitX, Vector3.UnitX];
        thing.Add(new BombTimerFx { SparkObject = thing.Transform, TimerRope = rope, SparkPositions = way, RopeFills = [1, 0, 0] }).StartCountDown();

        game.Run(frames: (int)(seconds * 60));

        Assert.Equal(burnt, thing.Transform.LocalPosition.X, tolerance: 0.03);
        Assert.Equal(1 - burnt, rope.FillAmount, tolerance: 0.03);
    }

    /// <summary>
    /// The first and the last case lie exactly one period of two seconds apart and so must give the
    /// same values.
    /// </summary>
    [Theory]
    [InlineData(0.5, 0.5, 0.4)]
    [InlineData(1.5, 1, 0)]
    [InlineData(2.5, 0.5, 0.4)]
    public void A_pulse_rises_and_fades_every_two_seconds(double seconds, double height, double alpha)
    {
        var mesh = thing.Add<MeshRenderer>();
        thing.Add<PulseSelectedFx>();

        game.Run(frames: (int)(seconds * 60));

        Assert.Equal(height, thing.Transform.Position.Y, tolerance: 0.05);
        Assert.Equal(alpha, mesh.Color.A, tolerance: 0.05);
    }

    [Fact]
    public void A_damage_effect_holds_its_place_and_is_done_higher_up()
    {
        var isDone = false;
        thing.Add(new DamageFX { Duration = 1, Distance = 2 }).OnFXDone += _ => isDone = true;

        // 55 frames stop just short of the duration of one second and 65 lie just past it, so the
        // jump to the full distance and the event fall between the two runs.
        game.Run(frames: 55);
        Assert.Equal((false, 0), (isDone, thing.Transform.Position.Y));
        game.Run(frames: 10);
        Assert.Equal((true, 2), (isDone, thing.Transform.Position.Y));
    }

    public void Dispose() => game.Dispose();
}
