using System.Numerics;
using Fennow.Engine.Animation;

namespace Fennow.Engine.World;

/// <summary>A movement, made ready for the bones of one figure.</summary>
public sealed class FigureClip
{
    private readonly ClipFile file;
    private readonly BonePose[][] poses;

    internal FigureClip(ClipFile file, Skeleton skeleton)
    {
        this.file = file;
        poses = [.. file.Poses.Select(pose => skeleton.Names.Select(bone => Read(pose.Bones.GetValueOrDefault(bone, []))).ToArray())];
    }

    /// <summary>In seconds.</summary>
    public float Length => file.Length;

    public bool Loops => file.Loop;

    /// <summary>The moments that the game waits for, in seconds.</summary>
    public IReadOnlyDictionary<string, float> Marks => file.Marks;

    /// <summary>All that happens in one pass, in order of time: the marks, and what components are called to do.</summary>
    internal IEnumerable<TimedCall> Calls => file.Marks.Select(static mark => new TimedCall(mark.Value, mark.Key)).Concat(file.Calls).OrderBy(static call => call.At);

    internal void Sample(float time, Span<BonePose> bones)
    {
        time = Loops ? time % Length : time;
        var next = 0;
        while (next < poses.Length - 1 && file.Poses[next].At < time)
        {
            next++;
        }

        var last = Math.Max(0, next - 1);
        var (from, to) = (file.Poses[last], file.Poses[next]);
        var fraction = Eased(to.Ease, Math.Clamp((time - from.At) / MathF.Max(to.At - from.At, 0.001f), 0, 1));
        for (var i = 0; i < bones.Length; i++)
        {
            bones[i] = BonePose.Lerp(poses[last][i], poses[next][i], fraction);
        }
    }

    /// <summary>The figure is mirrored in x, and so are its movements.</summary>
    private static BonePose Read(float[] written)
    {
        float At(int index) => written.ElementAtOrDefault(index);
        return new BonePose(new Vector3(At(0), -At(1), -At(2)), new Vector3(-At(3), At(4), At(5)), new Vector3(At(6), At(7), At(8)));
    }

    /// <summary>Limbs start and stop more softly than the interface does.</summary>
    private static float Eased(PoseEase ease, float fraction)
    {
        var rest = 1 - fraction;
        return ease switch
        {
            PoseEase.In => fraction * fraction,
            PoseEase.Out => 1 - (rest * rest),
            PoseEase.Line => fraction,
            PoseEase.Back => Ease.Back(fraction, 1.7f),
            _ => Ease.Smooth(fraction),
        };
    }
}
