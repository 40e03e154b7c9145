using System.Numerics;

namespace Fennow.Engine.Animation;

/// <summary>
/// Moves properties of an object during a state. Each property lists the values it passes through, evenly spread over
/// the tween's time; a single value simply holds. Places, turns and scales count from how the object stands at rest.
/// </summary>
public sealed class Tween
{
    /// <summary>Only so many objects wait for the one before them: the rest of a long list comes together.</summary>
    private const int MostStaggered = 10;

    /// <summary>The name of an object below the animator; the animator's own object without this and a tag.</summary>
    public string? Target { get; init; }

    /// <summary>All objects below the animator that have this tag, which may be none.</summary>
    public string? Tag { get; init; }

    /// <summary>Seconds from the state's start. Until then the first values hold, unless an earlier tween moves them.</summary>
    public float Delay { get; init; }

    /// <summary>Seconds by which each tagged object follows the one before.</summary>
    public float Stagger { get; init; }

    /// <summary>In seconds; until the state's end without one.</summary>
    public float? Length { get; init; }

    /// <summary>The way from each value to the next.</summary>
    public Easing Ease { get; init; }

    public float[]? X { get; init; }

    public float[]? Y { get; init; }

    public float[]? Z { get; init; }

    public float[]? Scale { get; init; }

    /// <summary>A scale for each axis, in place of <see cref="Scale"/>.</summary>
    public Vector3[]? Stretch { get; init; }

    /// <summary>Degrees about <see cref="Axis"/>.</summary>
    public float[]? Rotation { get; init; }

    public Vector3 Axis { get; init; } = Vector3.UnitZ;

    public Color[]? Color { get; init; }

    /// <summary>In the interface it fades all below the object too.</summary>
    public float[]? Alpha { get; init; }

    public float[]? Fill { get; init; }

    /// <summary>Jumps from value to value, as does <see cref="Sprite"/>.</summary>
    public bool[]? Active { get; init; }

    public string[]? Sprite { get; init; }

    internal float StartOf(int targetIndex) => Delay + (Stagger * Math.Min(targetIndex, MostStaggered - 1));

    /// <summary>How far it has got, from 0 to 1, for a target that starts at the given second.</summary>
    internal float ShareAt(float time, float start, AnimationState state)
    {
        var length = Length ?? state.Length - start;
        return time < start ? 0 : length > 0 ? Math.Min((time - start) / length, 1) : 1;
    }

    internal T Between<T>(T[] values, float fraction, Func<T, T, float, T> blend)
    {
        var place = fraction * (values.Length - 1);
        var from = (int)place;
        return from == values.Length - 1 ? values[from] : blend(values[from], values[from + 1], Eased(place - from));
    }

    internal float Between(float[] values, float fraction) => Between(values, fraction, float.Lerp);

    internal static T Step<T>(T[] values, float fraction) => values[(int)(fraction * (values.Length - 1))];

    private float Eased(float fraction) => Ease switch
    {
        Easing.In => Engine.Ease.In(fraction),
        Easing.Out => Engine.Ease.Out(fraction),
        Easing.Back => Engine.Ease.Back(fraction),
        Easing.Smooth => Engine.Ease.Smooth(fraction),
        _ => fraction,
    };
}

/// <summary>The ways of <see cref="Ease"/>, and the straight one.</summary>
public enum Easing
{
    Smooth,
    Linear,
    In,
    Out,
    Back,
}
