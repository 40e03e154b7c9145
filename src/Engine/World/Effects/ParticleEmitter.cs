using System.Numerics;
using System.Runtime.InteropServices;
using Fennow.Engine.Assets;
using Fennow.Engine.Objects;

namespace Fennow.Engine.World;

/// <summary>
/// Throws out small sprites that fly, change and end. It begins when it is shown and loses them all when it is hidden.
/// A pair of numbers is the range from which each particle draws its own; lengths grow with the object's scale.
/// </summary>
public sealed class ParticleEmitter : Renderer, IAnimated
{
    private const int MostParticles = 1000;

    private readonly List<Particle> particles = [];
    private Random? random;
    private float played;
    private float owed;

    public ParticleEmitter() => (Texture, Blend) = (SoftTextures.Blob, Blend.Glow);

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; }

    /// <summary>Particles at the beginning of each pass.</summary>
    public int Burst { get; set; }

    /// <summary>Seconds of one pass.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>Seconds before the first pass.</summary>
    public float Delay { get; set; }

    public bool Loops { get; set; }

    public bool PlaysWhenShown { get; set; } = true;

    /// <summary>In seconds.</summary>
    public Vector2 Life { get; set; } = Vector2.One;

    /// <summary>The width of a particle.</summary>
    public Vector2 Size { get; set; } = new(0.2f);

    /// <summary>The height of a particle for each unit of its width.</summary>
    public float Aspect { get; set; } = 1;

    public Vector2 Speed { get; set; } = Vector2.One;

    /// <summary>Degrees a second.</summary>
    public Vector2 Spin { get; set; }

    /// <summary>Degrees at which they begin. Without it, those that spin begin at any angle and the others upright.</summary>
    public Vector2? Angle { get; set; }

    /// <summary>Degrees a second at which they circle the object's upright axis.</summary>
    public float Orbit { get; set; }

    /// <summary>Where they fly, in the object's space.</summary>
    public Vector3 Direction { get; set; } = Vector3.UnitY;

    /// <summary>By how many degrees they may miss that direction; 180 is everywhere.</summary>
    public float Spread { get; set; } = 180;

    /// <summary>Of the egg inside which they appear, along each axis.</summary>
    public Vector3 Radius { get; set; }

    /// <summary>Whether they miss the direction by exactly the spread, evenly all round, and begin as far out as the radius says.</summary>
    public bool FansOut { get; set; }

    /// <summary>The fraction of gravity that pulls them; below 0 they rise.</summary>
    public float Weight { get; set; }

    /// <summary>How quickly the air slows them: after 1 / drag seconds a third of the speed is left.</summary>
    public float Drag { get; set; }

    /// <summary>Draws each one as long as its way in so many seconds, like a spark.</summary>
    public float Stretch { get; set; }

    /// <summary>Whether the top of each points where it flies.</summary>
    public bool PointsAhead { get; set; }

    /// <summary>Whether each has its foot at its place, not its middle, and so grows out of it.</summary>
    public bool Stands { get; set; }

    /// <summary>Whether they lie on the ground instead of facing the camera.</summary>
    public bool IsFlat { get; set; }

    /// <summary>Whether they go along when the object moves; otherwise they stay behind.</summary>
    public bool CarriesParticles { get; set; }

    public Gradient ColorOverLife { get; set; } = new([new GradientStop(0.5f, Color.White), new GradientStop(1, Color.White.WithAlpha(0))]);

    public Curve SizeOverLife { get; set; } = Curve.Constant(1);

    public bool IsEmitting { get; private set; }

    public int LiveCount => particles.Count;

    /// <summary>The oldest first.</summary>
    public ReadOnlySpan<Particle> Particles => CollectionsMarshal.AsSpan(particles);

    /// <summary>From where particles say they are to where they are in the world.</summary>
    public Vector3 Origin => CarriesParticles ? Transform.Position : Vector3.Zero;

    /// <summary>Begins a pass. Its burst comes in this frame's turn, when whoever spawned the effect has placed it.</summary>
    public void Play()
    {
        (IsEmitting, played, owed) = (true, -Delay, Burst);

        // Room for all that can live at once: otherwise the list grows seconds later, in frames that should allocate nothing.
        var bursts = Loops && Duration > 0 ? MathF.Ceiling(Life.Y / Duration) : 1;
        particles.EnsureCapacity((int)MathF.Min(MostParticles, (Burst * bursts) + (Rate * Life.Y) + 1));
    }

    /// <summary>Throws out no more; those that live go on to their end.</summary>
    public void Stop() => IsEmitting = false;

    public void Animate()
    {
        var seconds = (float)Platform.Clock.FrameTime;
        Move(seconds);
        if (!IsEmitting)
        {
            return;
        }

        if (played < 0)
        {
            played = MathF.Min(0, played + seconds);
            return;
        }

        owed += Rate * (Loops ? seconds : MathF.Min(seconds, Duration - played));
        played += seconds;
        if (played >= Duration && Loops)
        {
            (played, owed) = (Duration > 0 ? played % Duration : 0, owed + Burst);
        }

        Emit(Math.Min((int)owed, MostParticles - particles.Count));
        owed %= 1;
        IsEmitting = Loops || played < Duration;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (PlaysWhenShown)
        {
            Play();
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Stop();
        particles.Clear();
    }

    private static float Draw(Random random, Vector2 range) => float.Lerp(range.X, range.Y, random.NextSingle());

    /// <summary>Evenly among those that lie within an angle of the forward axis.</summary>
    private static Vector3 DrawDirection(Random random, float degrees) =>
        Around(Draw(random, new Vector2(1, float.CosPi(degrees / 180))), random.NextSingle());

    /// <summary>The direction that leads so far along the forward axis, at a fraction of the way round it.</summary>
    private static Vector3 Around(float ahead, float fraction)
    {
        var (sin, cos) = MathF.SinCos(fraction * MathF.Tau);
        return new Vector3(new Vector2(cos, sin) * MathF.Sqrt(MathF.Max(0, 1 - (ahead * ahead))), ahead);
    }

    private void Move(float seconds)
    {
        var pull = WorldState.Gravity * (Weight * Transform.WorldScale.Y * seconds);
        var kept = MathF.Exp(-Drag * seconds);
        var (turn, axis) = (Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(Orbit * seconds)), Transform.Position - Origin);
        var all = CollectionsMarshal.AsSpan(particles);
        var living = 0;
        foreach (ref var particle in all)
        {
            particle.Age += seconds / particle.Life;
            particle.Velocity = (particle.Velocity + pull) * kept;
            particle.Position += particle.Velocity * seconds;
            particle.Angle += particle.Spin * seconds;
            if (Orbit != 0)
            {
                (particle.Position, particle.Velocity) = (axis + Vector3.Transform(particle.Position - axis, turn), Vector3.Transform(particle.Velocity, turn));
            }

            if (particle.Age < 1)
            {
                all[living++] = particle;
            }
        }

        CollectionsMarshal.SetCount(particles, living);
    }

    private void Emit(int count)
    {
        // Its own generator: what is only seen must not change what the game draws from the platform's.
        random ??= new Random(Object.InstanceId);
        var (aim, world, scale) = (Rotations.Look(Direction), Transform.WorldMatrix, Transform.WorldScale.X);
        var first = random.NextSingle();
        for (var i = 0; i < count; i++)
        {
            var way = Vector3.Transform(FansOut ? Around(float.CosPi(Spread / 180), first + ((float)i / count)) : DrawDirection(random, Spread), aim);
            var place = FansOut ? way : DrawDirection(random, 180) * MathF.Cbrt(random.NextSingle());
            particles.Add(new Particle
            {
                Position = Vector3.Transform(place * Radius, world) - Origin,
                Velocity = Vector3.TransformNormal(way, world) * Draw(random, Speed),
                Life = Draw(random, Life),
                Size = Draw(random, Size) * scale,
                Angle = Angle is { } degrees ? float.DegreesToRadians(Draw(random, degrees)) : Spin == Vector2.Zero ? 0 : random.NextSingle() * MathF.Tau,
                Spin = float.DegreesToRadians(Draw(random, Spin)),
            });
        }
    }
}

/// <summary>One sprite of an emitter on its way.</summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;

    /// <summary>The fraction of its life that is over.</summary>
    public float Age;

    /// <summary>In seconds.</summary>
    public float Life;
    public float Size;

    /// <summary>In radians, like the spin.</summary>
    public float Angle;
    public float Spin;
}
