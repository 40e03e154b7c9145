using System.Numerics;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Content;
using Fennow.Game.Content.Pools;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Effects.Instancers;
using Fennow.Game.Toolkit.Effects;

namespace Fennow.Game.Tests.Presentation.Effects;

/// <summary>The components of effects that need no match.</summary>
public sealed class ComponentTests : IDisposable
{
    private readonly TestGame game = TestGame.WithBundles(
        ("config/Vfx.json", """{ "vfxDatabase": "effects/All" }"""),
        ("effects/All.json", """{ "vfxdatas": [{ "vfxId": "Puff", "vfxAsset": "effects/Puff" }] }"""),
        ("effects/Puff.xml", "<Object/>"));

    private readonly SceneObject thing;

    public ComponentTests()
    {
        game.Add<IPoolModule, PoolModule>(new PoolModule());
        game.Add<IVfxModule, VfxModule>(new VfxModule(AssetPath.Of("config/Vfx")));
        game.Start();
        thing = game.Platform.Scenes.Lasting.Create("thing");
    }

    /// <summary>The state lasts 2 s and is left after 5; the effect comes 0.5 s into it.</summary>
    [Theory]
    [InlineData(false, false, 9, -1, 3, 3)]
    [InlineData(true, false, 9, -1, 1, 1)]
    [InlineData(false, false, 9, 0.3f, 3, 0)]
    [InlineData(true, true, 1, -1, 5, 0)]
    public void An_instancer_spawns_while_its_state_lasts(bool playOnce, bool loop, float duration, float destroyAfter, int spawned, int left)
    {
        thing.Add(new VfxInstancer
        {
            StateName = "Work",
            Options = new() { VfxId = new("Puff"), Parent = true, Delay = 0.5f, PlayOnce = playOnce, Loop = loop, Duration = duration, DestroyAfter = destroyAfter },
        });
        var animator = thing.Add<Animator>();
        animator.Machine = new StateMachine { States = { new() { Name = "Work", Length = 2, Loops = true }, new() { Name = "Rest" } } };
        HashSet<SceneObject> seen = [];

        for (var frame = 0; frame < 7 * 60; frame++)
        {
            game.Run();
            seen.UnionWith(thing.Children);
            if (frame == 5 * 60)
            {
                animator.SetTrigger("Rest");
            }
        }

        Assert.Equal((spawned, left), (seen.Count, thing.Children.Count));
    }

    [Fact]
    public void A_chain_bolt_stretches_along_the_ground_and_tells_when_it_is_there()
    {
        var bolt = thing.Add<ChainBolt>();
        var arrivals = 0;
        bolt.OnDestinationReached += _ => arrivals++;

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
        Vector3[] way = [Vector3.Zero, Vector3.UnitX, Vector3.UnitX];
        thing.Add(new BombTimerFx { SparkObject = thing.Transform, TimerRope = rope, SparkPositions = way, RopeFills = [1, 0, 0] }).StartCountDown();

        game.Run(frames: (int)(seconds * 60));

        Assert.Equal(burnt, thing.Transform.LocalPosition.X, tolerance: 0.03);
        Assert.Equal(1 - burnt, rope.FillAmount, tolerance: 0.03);
    }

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

        game.Run(frames: 55);
        Assert.Equal((false, 0), (isDone, thing.Transform.Position.Y));
        game.Run(frames: 10);
        Assert.Equal((true, 2), (isDone, thing.Transform.Position.Y));
    }

    public void Dispose() => game.Dispose();
}
