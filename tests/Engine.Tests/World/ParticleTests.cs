/*
 * Checks how many particles an emitter keeps alive, where they are and whether it still emits
 * after a given time. The tests build an emitter from markup through WorldFixture, move the world
 * on with Run and then read the emitter. xUnit makes a new instance of the class for each case, so
 * no world is shared between them.
 */
using System.Numerics;
using Fennow.Engine.World;
using static Fennow.Engine.Tests.World.WorldFixture;

namespace Fennow.Engine.Tests.World;

public class ParticleTests
{
    private readonly WorldFixture stage = new();

    /// <summary>
    /// A life of 9 outlasts the second, so the live count equals the number emitted. The first case
    /// gives 5 + 8 * 0.5 = 9 and is over; a loop of 0.4 bursts at 0, 0.4 and 0.8, which makes 15;
    /// the huge rate stops at 1000. During a delay there are no particles yet, but the emitter
    /// already counts as emitting.
    /// </summary>
    [Theory]
    [InlineData("""burst="5" rate="8" duration="0.5" """, 9, false)]
    [InlineData("""burst="5" duration="0.4" loops="true" """, 15, true)]
    [InlineData("""rate="100000" loops="true" """, 1000, true)]
    [InlineData("""burst="5" rate="8" duration="0.5" delay="1.5" """, 0, true)]
    [InlineData("""burst="5" rate="8" duration="0.5" delay="0.25" """, 9, false)]
    [InlineData("""burst="5" playsWhenShown="false" """, 0, false)]
    public void After_a_second_there_are_as_many_as_rate_and_burst_say(string settings, int count, bool isEmitting)
    {
        var emitter = stage.Build<ParticleEmitter>($"""<Particles life="9" {settings}/>""");

        stage.Run(1);

        Assert.Equal((count, isEmitting), (emitter.LiveCount, emitter.IsEmitting));
    }

    [Fact]
    public void A_fan_is_an_even_ring_which_an_orbit_turns()
    {
        var emitter = stage.Build<ParticleEmitter>("""<Particles burst="3" life="9" speed="0" fansOut="true" spread="90" radius="2" orbit="180"/>""");
        stage.Run(0.25);
        var before = emitter.Particles.ToArray().Select(static particle => particle.Position).ToList();

        stage.Run(1);

        Assert.All(before, place => Assert.Equal(2, place.Length(), tolerance: 0.01));
        // Places spread evenly round the centre cancel out, so a sum of zero shows that the ring
        // has no gap.
        Assert.Equal(0, before.Aggregate(Vector3.Add).Length(), tolerance: 0.01);
        // One second at 180 degrees a second is half a turn, so the particle is now opposite its
        // old place and the two add up to zero.
        Assert.Equal(0, (emitter.Particles[0].Position + before[0]).Length(), tolerance: 0.01);
    }

    [Fact]
    public void After_a_stop_the_live_ones_go_on_until_none_is_left_and_showing_it_again_begins_anew()
    {
        var emitter = stage.Build<ParticleEmitter>("""<Particles rate="16" loops="true" life="1"/>""");
        stage.Run(0.5);

        emitter.Stop();
        stage.Run(0.25);
        // Half a second at 16 a second made 8. The oldest is now about 0.75 old, under its life of
        // 1; after 0.8 more even the youngest is past it.
        Assert.Equal(8, emitter.LiveCount);
        stage.Run(0.8);
        Assert.Equal(0, emitter.LiveCount);

        emitter.Object.SetActive(false);
        emitter.Object.SetActive(true);
        stage.Run(0.25);
        Assert.Equal(4, emitter.LiveCount);
    }

    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 7)]
    public void They_begin_where_the_effect_was_put_and_stay_behind_unless_it_carries_them(bool carries, float x)
    {
        var emitter = stage.Build<ParticleEmitter>($"""<Particles burst="1" life="9" spread="0" direction="0 0 1" scale="2" carriesParticles="{carries}"/>""");
        emitter.Transform.Position = new Vector3(3, 0, 0);
        stage.Run(0.01);

        emitter.Transform.Position = new Vector3(7, 0, 0);
        stage.Run(1);

        // Particle positions are relative to Origin, so only the sum can be compared with a place
        // in the world.
        AssertNear(new Vector3(x, 0, 2), emitter.Origin + emitter.Particles[0].Position);
    }
}
