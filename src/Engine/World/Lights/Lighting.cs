using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>All the light of a place at one time of day.</summary>
public readonly record struct Lighting()
{
    /// <summary>For figures that stand by themselves, seen along the z axis.</summary>
    public static Lighting Studio { get; } = new();

    /// <summary>The direction towards the sun or the moon.</summary>
    public Vector3 From { get; init; } = new(-0.42f, 0.9f, -0.95f);

    /// <summary>Of the sun or the moon.</summary>
    public Color Key { get; init; } = Color.FromHex("#FFE2B8");

    /// <summary>Falls on what faces up.</summary>
    public Color Sky { get; init; } = Color.FromHex("#8B93C4");

    /// <summary>Falls on what faces down.</summary>
    public Color Bounce { get; init; } = Color.FromHex("#8A6F88");

    /// <summary>Shines on the edges of things.</summary>
    public Color Rim { get; init; } = Color.FromHex("#8FA2EE");

    /// <summary>What lies far behind the board fades into it.</summary>
    public Color Haze { get; init; } = Color.FromHex("#453A66");

    /// <summary>The distances behind the board at which the haze begins and is complete.</summary>
    public Vector2 HazeRange { get; init; } = new(5000, 6000);

    /// <summary>The heights at which the mist in the valley begins and is complete.</summary>
    public Vector2 Mist { get; init; } = new(-5000, -6000);

    public Color MistColour { get; init; } = Color.FromHex("#444466");

    /// <summary>The land sinks into it with its distance from the board, in the end as far as its alpha says.</summary>
    public Color Surround { get; init; }

    /// <summary>The ground takes this colour in place of its own, as far as its alpha says: grass is not green by moonlight.</summary>
    public Color GroundTint { get; init; }

    public Color Shadow { get; init; } = Color.FromHex("#120C22");

    public float ShadowPower { get; init; } = 0.6f;

    /// <summary>How bright what shines by itself is.</summary>
    public float Glow { get; init; } = 1;

    /// <summary>How bright the pools of light on the ground are.</summary>
    public float Lamps { get; init; }

    /// <summary>How much brighter than the land figures are lit.</summary>
    public float Units { get; init; } = 1;

    public static Lighting Lerp(in Lighting from, in Lighting to, float fraction) => new()
    {
        From = Vector3.Lerp(from.From, to.From, fraction),
        Key = Color.Lerp(from.Key, to.Key, fraction),
        Sky = Color.Lerp(from.Sky, to.Sky, fraction),
        Bounce = Color.Lerp(from.Bounce, to.Bounce, fraction),
        Rim = Color.Lerp(from.Rim, to.Rim, fraction),
        Haze = Color.Lerp(from.Haze, to.Haze, fraction),
        HazeRange = Vector2.Lerp(from.HazeRange, to.HazeRange, fraction),
        Mist = Vector2.Lerp(from.Mist, to.Mist, fraction),
        MistColour = Color.Lerp(from.MistColour, to.MistColour, fraction),
        Surround = Color.Lerp(from.Surround, to.Surround, fraction),
        GroundTint = Color.Lerp(from.GroundTint, to.GroundTint, fraction),
        Shadow = Color.Lerp(from.Shadow, to.Shadow, fraction),
        ShadowPower = float.Lerp(from.ShadowPower, to.ShadowPower, fraction),
        Glow = float.Lerp(from.Glow, to.Glow, fraction),
        Lamps = float.Lerp(from.Lamps, to.Lamps, fraction),
        Units = float.Lerp(from.Units, to.Units, fraction),
    };
}
