using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>How strongly light falls on figures, for all who draw them: on the screen and in painted portraits they look alike.</summary>
public static class Shading
{
    public const float KeyStrength = 0.85f;
    public const float RimOfLand = 0.7f;
    public const float RimOfFigures = 1.6f;

    /// <summary>How many of its widths an outline lies behind its figure: where two parts merely touch, no line parts them.</summary>
    public const float LineSetback = 1.5f;

    /// <summary>Figures get darker towards the ground: the colour there, and the height at which it ends.</summary>
    public static Vector4 DarkFeet { get; } = new(0.74f, 0.7f, 0.84f, 0.55f);
}
