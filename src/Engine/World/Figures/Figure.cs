using System.Numerics;
using Fennow.Engine.Animation;

namespace Fennow.Engine.World;

/// <summary>
/// Shows a character or a thing. The <see cref="Animator"/> on its object keeps the time and sends the marks; the figure
/// takes the pose of the clip that has the name of that state, or of its tag, and only for who asks for it.
/// </summary>
public sealed class Figure : Renderer
{
    private const float UnitLean = 0.24f;
    private const float ThingLean = 0.5f;

    private readonly Matrix4x4[] bones = new Matrix4x4[Skeleton.MostBones];
    private readonly BonePose[] poses = new BonePose[Skeleton.MostBones];
    private readonly BonePose[] leftPoses = new BonePose[Skeleton.MostBones];

    /// <summary>The id of its file under <c>figures/</c>.</summary>
    public string Model
    {
        get;
        set
        {
            field = value;
            if (IsCreated)
            {
                TakeModel();
            }
        }
    } = "";

    public Stance Stance { get; set; }

    /// <summary>Of the ring on the ground that tells its side; clear for none.</summary>
    public Color Ring { get; set; }

    public bool CastsShadow { get; set; } = true;

    /// <summary>Null until it stands in a scene, and while it names no model that can be built.</summary>
    public FigureModel? Shown { get; private set; }

    /// <summary>Plays <see cref="FigureModel.Machine"/> unless it was given another one.</summary>
    public Animator Animator => field ??= Get<Animator>() ?? Object.Add<Animator>();

    /// <summary>How large it was when it was last posed: its object's scale, less while a clip lets it appear or vanish.</summary>
    public float Presence => Transform.WorldScale.X * Math.Clamp(1 + MathF.Max(poses[0].Growth.X, poses[0].Growth.Y), 0, 1);

    /// <summary>From the model into the world, with what its stance changes.</summary>
    internal Matrix4x4 Placement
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
    public void Play(string name) => Animator.SetTrigger(name);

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
        if (Animator.Layers is [var layer, ..])
        {
            Sample(model, layer.State, layer.Time, now);
            if (layer.Previous is var (state, time))
            {
                Sample(model, state, time, leftPoses.AsSpan(0, now.Length));
                for (var i = 0; i < now.Length; i++)
                {
                    now[i] = BonePose.Lerp(leftPoses[i], now[i], layer.BlendShare);
                }
            }
        }

        model.Skeleton.Place(now, Placement, bones);
        return bones.AsSpan(0, now.Length);
    }

    protected override void OnCreated() => TakeModel();

    private void TakeModel()
    {
        var hasOwnMachine = Animator.Machine is { } machine && machine != Shown?.Machine;
        Shown = Model.Length == 0 ? null : Platform.World.Figures.Find(Model);
        Array.Clear(poses);
        if (!hasOwnMachine)
        {
            Animator.Machine = Shown?.Machine;
        }
    }

    private void Sample(FigureModel model, AnimationState state, float time, Span<BonePose> sampled)
    {
        if (!model.Clips.TryGetValue(state.Name, out var clip) && !model.Clips.TryGetValue(state.Tag, out clip))
        {
            sampled.Clear();
            return;
        }

        // Those that stand about do not breathe in step.
        clip.Sample(state.Name == FigureStateMachine.Idle ? time + (Noise.Hash(Object.InstanceId, 0) * clip.Length) : time, sampled);
    }
}
