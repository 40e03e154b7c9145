namespace Fennow.Engine.World;

/// <summary>A light on its way into another. Who knows both ends can draw each once and blend the two images.</summary>
public readonly record struct LightFade(Lighting From, Lighting To, float Fraction)
{
    public Lighting Now => Fraction < 1 ? Lighting.Lerp(From, To, Fraction) : To;

    public static LightFade None(in Lighting lighting) => new(lighting, lighting, 1);
}
