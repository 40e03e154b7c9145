using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>The way of a new light over the land, from a point beyond one side of the board to one beyond the other.</summary>
public readonly record struct LightWave(Vector3 Start, Vector3 End)
{
    /// <summary>Of the dusk between the two lights, as a fraction of the way.</summary>
    private const float Width = 0.13f;

    /// <summary>Where its middle crosses the line from start to end.</summary>
    public Vector3 Front(float time) => Vector3.Lerp(Start, End, (time * (1 + Width)) - (Width / 2));

    public float FractionAt(Vector3 place, float time) =>
        Ease.Step(0, Width, (time * (1 + Width)) - (Vector3.Dot(place - Start, End - Start) / (End - Start).LengthSquared()));
}
