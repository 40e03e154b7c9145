using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>What an hour makes of a scenery's own light, so that every land keeps its mood. A new one changes nothing.</summary>
public readonly record struct HourLight()
{
    /// <summary>Is added to the direction towards the sun or the moon.</summary>
    public Vector3 Offset { get; init; }

    /// <summary>Multiplies their colour, and by its alpha the strength of the shadows.</summary>
    public Color Key { get; init; } = Color.White;

    /// <summary>Multiplies the light of the sky.</summary>
    public Color Ambient { get; init; } = Color.White;

    /// <summary>Multiplies the haze.</summary>
    public Color Fog { get; init; } = Color.White;

    internal Lighting Change(in Lighting own) => own with
    {
        From = own.From + Offset,
        Key = own.Key * Key.WithAlpha(1),
        ShadowPower = own.ShadowPower * Key.A,
        Sky = own.Sky * Ambient,
        Haze = own.Haze * Fog,
    };
}
