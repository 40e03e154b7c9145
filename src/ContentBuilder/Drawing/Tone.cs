/*
 * A colour value of three bytes and an opacity, made implicitly from text or from an engine colour
 * by way of its hex form.
 */
using System.Globalization;
using Fennow.Engine;

namespace Fennow.ContentBuilder.Drawing;

/// <summary>A colour as painters write it: "#RRGGBB", thinned out by <see cref="At"/>.</summary>
public readonly record struct Tone(byte Red, byte Green, byte Blue, float Opacity = 1)
{
    public static implicit operator Tone(string hex)
    {
        // The length is checked first, so an empty text fails here before its first character is
        // read.
        if (hex.Length != 7 || hex[0] != '#' || !int.TryParse(hex.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var value))
        {
            throw new FormatException($"\"{hex}\" is no colour: write it as #RRGGBB.");
        }

        return new Tone((byte)(value >> 16), (byte)(value >> 8), (byte)value);
    }

    /// <summary>
    /// The cut leaves seven characters, as the conversion demands; further digits are lost and the
    /// opacity becomes 1.
    /// </summary>
    public static Tone Of(Color color) => color.ToHex()[..7];

    public Tone At(float opacity) => this with { Opacity = opacity };
}
