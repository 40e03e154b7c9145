/*
 * Holds a colour as three bytes and a separate opacity, and converts to it implicitly from text,
 * so painters can pass a literal wherever a colour is expected.
 */
using System.Globalization;
using Fennow.Engine;

namespace Fennow.ContentBuilder.Drawing;

/// <summary>A colour as painters write it: "#RRGGBB", thinned out by <see cref="At"/>.</summary>
public readonly record struct HexColor(byte Red, byte Green, byte Blue, float Opacity = 1)
{
    public static implicit operator HexColor(string hex)
    {
        if (hex.Length != 7 || hex[0] != '#' || !int.TryParse(hex.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var value))
        {
            throw new FormatException($"\"{hex}\" is no colour: write it as #RRGGBB.");
        }

        // Each cast keeps only the lowest byte: "#FFB880" shifted by 8 is FFB8, which leaves B8 as
        // green.
        return new HexColor((byte)(value >> 16), (byte)(value >> 8), (byte)value);
    }

    /// <summary>
    /// Keeps "#" and six digits; anything after them is dropped, so the opacity is always 1.
    /// </summary>
    public static HexColor Of(Color color) => color.ToHex()[..7];

    public static HexColor Mix(HexColor from, HexColor to, float fraction)
    {
        // Lerp does not clamp, so a fraction outside 0 to 1 can push a channel out of a byte's
        // range.
        byte Between(byte a, byte b) => (byte)MathF.Round(float.Lerp(a, b, fraction));
        return new HexColor(Between(from.Red, to.Red), Between(from.Green, to.Green), Between(from.Blue, to.Blue), float.Lerp(from.Opacity, to.Opacity, fraction));
    }

    public HexColor At(float opacity) => this with { Opacity = opacity };
}
