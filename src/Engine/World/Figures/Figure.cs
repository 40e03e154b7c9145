using System.Numerics;
using Fennow.Engine.Animation;

namespace Fennow.Engine.World;

/// <summary>
/// Shows a character or a thing. The <see cref="Animator"/> on its object keeps the time and sends the marks; the figure
/// takes the pose of the clip that has the name of that state, or of its tag, and only for who asks for it.
/// </summary>
public sealed class Figure : Renderer
{
    /// <summary>From how far above units and things seem to be seen, in radians, however steeply the camera looks down.</summary>
    private const float UnitViewAngle = 0.46f, ThingViewAngle = 0.4f;

    /// <summary>The fraction of its object's turn from the viewer that a unit shows.</summary>
    private const float TurnAtRest = 0.24f, TurnInAction = 0.5f;

    /// <summary>A unit is shown so much larger than it is built, unless that would hide what lies on the tiles behind and beside it.</summary>
    private const float UnitGrowth = 1.12f, TallestUnit = 1.36f, WidestUnit = 1.28f;

    /// <summary>For the same reason what leans stands before the middle of its tile: so far for each radian.</summary>
    private const float UnitStep = 0.24f, ThingStep = 0.22f;

    private const float BlinkPeriod = 3.4f, BlinkSeconds = 0.2f;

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

    /// <summary>The sprite that it stands on, above all other marks on the ground; empty for none.</summary>
    public string Base { get; set; } = "";

    /// <summary>Of a bold line around its silhouette; while clear, it has a fine dark one around each part.</summary>
    public Color OutlineColor { get; set; }

    public bool CastsShadow { get; set; } = true;

    /// <summary>Null until it stands in a scene, and while it names no model that can be built.</summary>
    public FigureModel? Shown { get; private set; }

    /// <summary>Plays <see cref="FigureModel.Machine"/> unless it was given another one.</summary>
    public Animator Animator => field ??= Get<Animator>() ?? Object.Add<Animator>();

    /// <summary>How large it was when it was last posed: its object's scale, less while a clip lets it appear or vanish.</summary>
    public float Presence => Transform.WorldScale.X * Math.Clamp(1 + MathF.Max(poses[0].Growth.X, poses[0].Growth.Y), 0, 1);

    /// <summary>How far its clip had carried it when it was last posed: a unit is shown half turned, but lunges straight at what it faces.</summary>
    public Vector3 Step { get; private set; }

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

            var (yaw, lean, size, at) = (0f, 0f, 1f, world.Translation);
            if (Stance == Stance.Unit)
            {
                // Who looks straight away from the viewer shows always the same side, whatever the rounding.
                yaw = MathF.Atan2(world.M31 - (1e-4f * world.M33), -world.M33) * float.Lerp(TurnInAction, TurnAtRest, RestFraction);
                lean = LeanFor(UnitViewAngle);
                size = Shown?.MeshAt(MeshDetail.Coarse) is { } mesh ? MathF.Min(UnitGrowth, MathF.Min(TallestUnit / mesh.Max.Y, WidestUnit / (mesh.Max.X - mesh.Min.X))) : 1;
                at.Z -= lean * UnitStep;
            }
            else if (Stance == Stance.Thing)
            {
                lean = LeanFor(ThingViewAngle);
                at.Z -= lean * ThingStep;
            }

            return Matrix4x4.CreateScale(Transform.WorldScale * size) * Matrix4x4.CreateRotationY(MathF.PI - yaw)
                * Matrix4x4.CreateRotationX(lean) * Matrix4x4.CreateTranslation(at);
        }
    }

    /// <summary>1 while it stands idle, 0 in any other clip, and between the two while one blends into the other.</summary>
    private float RestFraction
    {
        get
        {
            static float Of(AnimationState state) => state.Name == FigureStateMachine.Idle ? 1 : 0;
            return Animator.Layers is not [var layer, ..] ? 1
                : layer.Previous is var (left, _) ? float.Lerp(Of(left), Of(layer.State), layer.BlendFraction)
                : Of(layer.State);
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
                    now[i] = BonePose.Lerp(leftPoses[i], now[i], layer.BlendFraction);
                }
            }
        }

        if (model.Eyes >= 0 && Animator.Speed > 0)
        {
            // Eyes that are half shut by the clip do not open for it.
            var blink = Blink(Platform.Clock.GameTime + (BlinkPeriod * Noise.Hash(Object.InstanceId, 1)));
            now[model.Eyes] = new BonePose(default, default, new Vector3(0, MathF.Min(now[model.Eyes].Growth.Y, -blink), 0));
        }

        model.HideUnworn(now, Animator);
        var placement = Placement;
        if (Stance == Stance.Unit)
        {
            Step = Transform.Forward * now[0].Move.Z;
            now[0] = now[0] with { Move = now[0].Move with { Z = 0 } };
            placement.Translation += Step;
        }

        model.Skeleton.Place(now, placement, bones);
        return bones.AsSpan(0, now.Length);
    }

    protected override void OnCreated() => TakeModel();

    /// <summary>How far the eyes are shut: once in each period, at a moment of its own, and never so far that no line is left.</summary>
    private static float Blink(double time)
    {
        var since = (float)(time % BlinkPeriod) - (Noise.Hash((int)(time / BlinkPeriod), 2) * (BlinkPeriod - BlinkSeconds));
        return since is > 0 and < BlinkSeconds ? 0.9f * MathF.Min(1, 1.3f * float.SinPi(since / BlinkSeconds)) : 0;
    }

    private float LeanFor(float viewAngle) =>
        Platform.World.MainCamera is { } camera ? MathF.Max(0, MathF.Asin(Math.Clamp(-camera.Transform.Forward.Y, -1, 1)) - viewAngle) : 0;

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
