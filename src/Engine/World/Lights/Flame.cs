using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>The fire of a <see cref="Lamp"/>, for all who draw it: soft tongues that face the viewer, from a deep rim to a white heart.</summary>
public static class Flame
{
    public const int Tongues = Licks + Layers + Sparks;

    private const int Licks = 4, Layers = 4, Sparks = 3;

    /// <summary>How much of a tongue there is, at a place from (-1, -1) to (1, 1): a drop whose tip curls.</summary>
    public static float CoverAt(Vector2 place)
    {
        const float Belly = 0.27f;
        var height = (place.Y + 1) / 2;
        var (below, above) = (MathF.Max(0, 1 - (height / Belly)), Math.Clamp((height - Belly) / (1 - Belly), 0, 1));
        var width = 0.96f * float.Lerp(1 - Ease.Smooth(above), 1 - (above * above), 0.3f);
        var across = MathF.Abs(place.X - (0.42f * above * MathF.Sin(above * 5.2f))) + (0.96f - width);
        return Ease.Step(0.98f, 0.76f, MathF.Sqrt((across * across) + (below * below)));
    }

    /// <param name="number">In the order in which they are drawn.</param>
    /// <param name="time">In seconds.</param>
    public static Tongue TongueOf(in Lamp lamp, int number, float time)
    {
        var (deep, bright) = (lamp.Color * Color.Lerp(lamp.Color, Color.White, 0.15f), lamp.Color.Brighter(1.6f));
        var (side, sway) = (number % 2 == 0 ? 1 : -1, Noise.At(time * 2.6f, 3) - 0.5f);
        Tongue tongue;
        if (number < Licks)
        {
            // A lick leaves the belly, climbs along one side and dies away.
            var age = ((time * 1.5f) + (number * 0.27f) + 0.2f) % 1;
            var size = MathF.Sin(MathF.PI * MathF.Sqrt(age));
            tongue = new(new Vector2(side * (0.1f + (0.07f * size)), -0.14f + (0.62f * age)), new Vector2(side * 0.14f, 0.58f) * size, (side * 0.1f * size) + (0.1f * sway), deep.WithAlpha(0.92f));
        }
        else if (number - Licks is var layer and < Layers)
        {
            var (size, flicker) = (1 - (0.2f * layer), 0.9f + (0.24f * Noise.At(time * 6.5f, 7 * layer)));
            var color = layer switch { 0 => deep, 1 => lamp.Color, 2 => bright, _ => Color.Lerp(bright, Color.White, 0.85f) };
            tongue = new(new Vector2(0, -0.27f + (0.03f * layer)), new Vector2(side * 0.3f, flicker) * size, 0.36f * sway * size, color);
        }
        else
        {
            var flight = (time * 0.8f) + (number * 0.37f);
            var (age, drift) = (flight % 1, Noise.Hash((int)flight, number) - 0.5f);
            tongue = new(new Vector2(drift * (0.3f + (0.5f * age)), 0.4f + (0.7f * age)), new Vector2(0.03f, 0.1f) * (1 - age), 0, bright);
        }

        return new Tongue(tongue.Foot * lamp.Flame, tongue.Size * lamp.Flame, tongue.Lean * lamp.Flame, tongue.Color.WithAlpha(tongue.Color.A * MathF.Min(1, 2 * lamp.Power)));
    }
}

/// <summary>One image of <see cref="Flame.CoverAt"/>, measured from its lamp to the viewer's right and up.</summary>
/// <param name="Size">Half its width, below 0 when it is mirrored, and its height.</param>
/// <param name="Lean">How far its tip is shifted.</param>
public readonly record struct Tongue(Vector2 Foot, Vector2 Size, float Lean, Color Color)
{
    /// <summary>How much it takes away of what lies behind it; the rest shows through its light.</summary>
    public const float Opacity = 0.96f;
}
