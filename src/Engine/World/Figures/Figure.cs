using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>Shows a character or a thing in the pose of its clip. The pose is only worked out for who asks for it.</summary>
public sealed class Figure : Renderer
{
    private const float UnitLean = 0.24f;
    private const float ThingLean = 0.5f;

    private readonly Matrix4x4[] bones = new Matrix4x4[Skeleton.MostBones];
    private readonly BonePose[] poses = new BonePose[Skeleton.MostBones];
    private FigureModel? shown;
    private bool isLookedUp;
    private string clip = "idle";
    private double clipBegan;

    /// <summary>The id of its file under <c>figures/</c>.</summary>
    public string Model
    {
        get;
        set
        {
            field = value;
            isLookedUp = false;
        }
    } = "";

    public Stance Stance { get; set; }

    /// <summary>Of the ring on the ground that tells its side; clear for none.</summary>
    public Color Ring { get; set; }

    public bool CastsShadow { get; set; } = true;

    /// <summary>Null while it names no model that can be built.</summary>
    public FigureModel? Shown
    {
        get
        {
            if (!isLookedUp)
            {
                (shown, isLookedUp) = (Model.Length == 0 ? null : Platform.World.Figures.Find(Model), true);
            }

            return shown;
        }
    }

    /// <summary>From the model into the world, with what its stance changes.</summary>
    private Matrix4x4 Placement
    {
        get
        {
            var world = Transform.WorldMatrix;
            if (Stance is Stance.Free or Stance.CloseUp)
            {
                return world;
            }

            // Who looks straight away from the viewer shows always the same side, whatever the rounding.
            var yaw = Stance == Stance.Unit ? MathF.Atan2(world.M31 - (1e-4f * world.M33), -world.M33) / 2 : 0;
            var lean = Stance switch { Stance.Unit => UnitLean, Stance.Thing => ThingLean, _ => 0 };
            return Matrix4x4.CreateScale(Transform.WorldScale) * Matrix4x4.CreateRotationY(MathF.PI - yaw)
                * Matrix4x4.CreateRotationX(lean) * Matrix4x4.CreateTranslation(world.Translation);
        }
    }

    /// <summary>Begins one of its clips: idle, walk, fly, land, attack, shoot, cast, hurt, death, spawn or win.</summary>
    public void Play(string name) => (clip, clipBegan) = (name, Platform.Clock.GameTime);

    /// <summary>Where "ground", "chest", "head", "hand" or "weapon" is now; its own position for a point that it lacks.</summary>
    public Vector3 Point(string name) =>
        Shown is { } model && model.Points.TryGetValue(name, out var point) ? Vector3.Transform(point.At, Pose()[point.Bone]) : Transform.Position;

    /// <summary>For each bone the way from the model at rest into the world, as it is now.</summary>
    public ReadOnlySpan<Matrix4x4> Pose()
    {
        if (Shown is not { } model)
        {
            return [];
        }

        var now = poses.AsSpan(0, model.Skeleton.Names.Count);
        now.Clear();
        model.Clips.GetValueOrDefault(clip)?.Sample((float)(Platform.Clock.GameTime - clipBegan), now);
        model.Skeleton.Place(now, Placement, bones);
        return bones.AsSpan(0, now.Length);
    }
}
