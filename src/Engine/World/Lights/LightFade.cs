using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>A light on its way into another. Who knows both ends can draw each once and blend the two images.</summary>
/// <param name="Wave">Null while it changes everywhere at once.</param>
public readonly record struct LightFade(Lighting From, Lighting To, float Fraction, LightWave? Wave = null)
{
    public Lighting Now => At(Fraction);

    public static LightFade None(in Lighting lighting) => new(lighting, lighting, 1);

    /// <summary>The light in which something stands.</summary>
    public Lighting At(Vector3 place) => At(FractionAt(place));

    /// <summary>How far a place of the world is on its way.</summary>
    public float FractionAt(Vector3 place) => Wave is { } wave && Fraction < 1 ? wave.FractionAt(place, Fraction) : Fraction;

    private Lighting At(float fraction) => fraction < 1 ? Lighting.Lerp(From, To, fraction) : To;
}
