using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>The bones of a figure, each behind its parent.</summary>
public sealed class Skeleton
{
    /// <summary>As many as the drawing has room for.</summary>
    public const int MostBones = 32;

    private readonly List<string> names = [FigureFile.RootBone];
    private readonly List<int> parents = [-1];
    private readonly Vector3[] pivots;

    /// <summary>A bone whose parents do not lead to the root is left out.</summary>
    internal Skeleton(FigureFile figure, Vector3 toWorld)
    {
        for (var parent = 0; parent < names.Count; parent++)
        {
            foreach (var (name, bone) in figure.Bones)
            {
                if (bone.Parent == names[parent] && name != FigureFile.RootBone)
                {
                    names.Add(name);
                    parents.Add(parent);
                }
            }
        }

        pivots = [.. names.Select(name => (figure.Bones.GetValueOrDefault(name)?.At ?? Vector3.Zero) * toWorld)];
    }

    public IReadOnlyList<string> Names => names;

    /// <summary>-1 when it has no such bone.</summary>
    public int NumberOf(string name) => names.IndexOf(name);

    /// <summary>Works out for each bone the way from the figure at rest into the world.</summary>
    internal void Place(ReadOnlySpan<BonePose> poses, in Matrix4x4 world, Span<Matrix4x4> placed)
    {
        for (var i = 0; i < pivots.Length; i++)
        {
            var local = Matrix4x4.CreateScale(Vector3.One + poses[i].Growth) * PartShapes.Turn(poses[i].Turn);
            local.Translation = pivots[i] + poses[i].Move - Vector3.TransformNormal(pivots[i], local);
            placed[i] = local * (i == 0 ? world : placed[parents[i]]);
        }
    }
}

/// <summary>How far a bone is from rest.</summary>
/// <param name="Turn">In degrees.</param>
/// <param name="Growth">What is added to its scale of 1.</param>
internal readonly record struct BonePose(Vector3 Turn, Vector3 Move, Vector3 Growth)
{
    public static BonePose Lerp(in BonePose from, in BonePose to, float fraction) => new(
        Vector3.Lerp(from.Turn, to.Turn, fraction), Vector3.Lerp(from.Move, to.Move, fraction), Vector3.Lerp(from.Growth, to.Growth, fraction));
}
