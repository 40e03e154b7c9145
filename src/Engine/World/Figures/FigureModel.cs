using System.Numerics;
using Fennow.Engine.Animation;

namespace Fennow.Engine.World;

/// <summary>
/// What all figures of one kind share. It stands in the world's space and looks along its forward axis; its mesh is
/// only built when somebody wants to see or measure it.
/// </summary>
public sealed class FigureModel
{
    /// <summary>A trace is left, so that its surface keeps a direction to be lit from.</summary>
    private static readonly Vector3 hidden = new(-0.999f);

    private readonly FigureFile file;
    private readonly Vector3 toWorld;
    private readonly Lazy<ColoredMesh> coarse;
    private readonly Lazy<ColoredMesh> fine;
    private bool isPreparing;

    internal FigureModel(FigureFile file, Dictionary<string, ClipFile> rig)
    {
        this.file = file;
        var scale = file.Scale == 0 ? 1 : file.Scale;
        toWorld = new Vector3(-scale, scale, scale);
        coarse = new Lazy<ColoredMesh>(() => Build(MeshDetail.Coarse));
        fine = new Lazy<ColoredMesh>(() => Build(MeshDetail.Fine));
        Skeleton = new Skeleton(file, toWorld);
        Eyes = Skeleton.NumberOf("eyes");
        Worn = [.. file.Bones.Where(static bone => bone.Value.WornWhile is not null).Select(bone => (Skeleton.NumberOf(bone.Key), bone.Value.WornWhile!))];
        Shadow = file.Shadow * scale;
        Clips = rig.Keys.Union(file.Clips.Keys).ToDictionary(
            static name => name, name => new FigureClip(rig[file.Clips.GetValueOrDefault(name, name)], Skeleton), StringComparer.OrdinalIgnoreCase);
        Machine = rig.Count > 0 ? FigureStateMachine.Create(Clips, rig) : null;
        Points = file.Points.ToDictionary(static point => point.Key, point => (Skeleton.NumberOf(point.Value.Bone), point.Value.At * toWorld));
        Lamps =
        [
            .. file.Glows.Select(glow => (
                Skeleton.NumberOf(glow.Bone),
                new Lamp(glow.At * toWorld, glow.Size * scale, file.FindColor(glow.Colour).GetValueOrDefault(), glow.Power, glow.Pool * scale, glow.Flame * scale))),
        ];
    }

    public string Id => file.Id;

    /// <summary>The one colour that returns in its card, its portrait and its effects.</summary>
    public Color Accent => file.FindColor(file.Accent ?? "") ?? Color.White;

    /// <summary>The name of its file of movements; null for what never moves.</summary>
    public string? Rig => file.Rig;

    /// <summary>The radius of its round shadow.</summary>
    public float Shadow { get; }

    public Skeleton Skeleton { get; }

    /// <summary>What it plays for each name.</summary>
    public IReadOnlyDictionary<string, FigureClip> Clips { get; }

    /// <summary>Plays those clips; null for what never moves.</summary>
    public StateMachine? Machine { get; }

    /// <summary>Places to attach effects and bars to.</summary>
    public IReadOnlyDictionary<string, (int Bone, Vector3 At)> Points { get; }

    public (int Bone, Lamp Lamp)[] Lamps { get; }

    /// <summary>The bone that is squeezed to blink; -1 when it has none.</summary>
    internal int Eyes { get; }

    /// <summary>The bones of what it does not always wear, and the animator's parameters that put that on.</summary>
    internal (int Bone, string Parameter)[] Worn { get; }

    /// <summary>The room that it takes in a scene, before its own scale.</summary>
    internal float Footprint => file.Shadow;

    /// <summary>For each bone the way into the world at one moment of a clip; at rest when it has no such clip.</summary>
    public Matrix4x4[] PoseAt(string clip, float time, in Matrix4x4 placement)
    {
        var (poses, bones) = (new BonePose[Skeleton.Names.Count], new Matrix4x4[Skeleton.Names.Count]);
        Clips.GetValueOrDefault(clip)?.Sample(time, poses);
        HideUnworn(poses, wearer: null);
        Skeleton.Place(poses, placement, bones);
        return bones;
    }

    /// <param name="wearer">Null for a figure as it comes.</param>
    internal void HideUnworn(Span<BonePose> poses, Animator? wearer)
    {
        foreach (var (bone, parameter) in Worn)
        {
            if (wearer?.GetBool(parameter) != true)
            {
                poses[bone] = new BonePose(default, default, hidden);
            }
        }
    }

    /// <summary>Any thread may ask; a mesh is built for the first who does.</summary>
    public ColoredMesh MeshAt(MeshDetail detail) => (detail == MeshDetail.Fine ? fine : coarse).Value;

    /// <summary>The fine one; the coarse one while that is still being built, on another thread, because it takes longer than a frame may.</summary>
    public ColoredMesh FinestMesh()
    {
        if (fine.IsValueCreated)
        {
            return fine.Value;
        }

        if (!isPreparing)
        {
            isPreparing = true;
            _ = Task.Run(() => fine.Value);
        }

        return coarse.Value;
    }

    private ColoredMesh Build(MeshDetail detail) => new FigureMesher(file, Skeleton, detail, toWorld).Build();
}
