/*
 * Builds a table of named white textures whose shape lies wholly in their alpha. Each entry hands
 * a formula to Shape, which shifts places from the texture's 0 to 1 into -1 to 1 around the middle
 * and clamps the result. The formula runs when a pixel is asked for, not here.
 */
using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>The white, soft shapes that shadows, glows and effects are made of.</summary>
public static class SoftTextures
{
    public const string Blob = "blob";
    public const string Glow = "glow";
    public const string Tongue = "tongue";
    public const string Streak = "streak";

    private const int Size = 128;

    internal static IReadOnlyDictionary<string, Texture> All { get; } = new Dictionary<string, Texture>
    {
        [Blob] = Shape(static at => Ease.Smooth(1 - at.Length())),
        [Glow] = Shape(static at => MathF.Pow(Ease.Smooth(1 - at.Length()), 2)),
        [Tongue] = Shape(Flame.CoverAt),
        ["ring"] = Shape(static at => RingAt(at.Length())),
        // As strong all along its length, so that it can be stretched.
        [Streak] = Shape(static at => Ease.Smooth(1 - MathF.Abs(at.Y))),
        ["dot"] = Shape(static at => Ease.Step(0.95f, 0.8f, at.Length())),
        ["spark"] = Shape(static at => MathF.Max(
            Ease.Step(1, 0.7f, MathF.Sqrt(MathF.Abs(at.X)) + MathF.Sqrt(MathF.Abs(at.Y))),
            0.6f * Ease.Step(0.6f, 0, at.Length()))),
        ["smoke"] = Shape(static at => Ease.Step(0.95f, 0.35f, at.Length() + (0.4f * Noise.At((at.X * 2.5f) + 9, (at.Y * 2.5f) + 4)))),
    };

    /// <param name="alphaAt">Is given places from -1 to 1.</param>
    private static Texture Shape(Func<Vector2, float> alphaAt) =>
        Texture.Paint(Size, Size, place => Color.White.WithAlpha(Math.Clamp(alphaAt((place * 2) - Vector2.One), 0, 1)));

    /// <summary>
    /// A faint fill climbs with the fourth power to 0.55 and stops at 0.78; on it lies a bright
    /// line, 1 at 0.86 and gone 0.09 to either side, so nothing is left from 0.95 on.
    /// </summary>
    private static float RingAt(float radius) =>
        (radius < 0.78f ? MathF.Pow(radius / 0.78f, 4) * 0.55f : 0) + MathF.Max(0, 1 - (MathF.Abs(radius - 0.86f) / 0.09f));
}
