/*
 * Holds a colour as four floats and converts it to and from hex text and packed 32-bit numbers.
 * Reading goes through the private FromBytes, which divides bytes by 255; writing goes through
 * Byte, which clamps and rounds. Fractions outside 0 to 1 can be held and are cut off only on
 * writing.
 */
using System.Globalization;
using System.Numerics;

namespace Fennow.Engine;

/// <summary>Red, green, blue and alpha from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);

    public static Color Black => new(0, 0, 0);

    public static Color Clear => new(0, 0, 0, 0);

    public Vector3 Rgb => new(R, G, B);

    /// <summary>Reads #RGB, #RRGGBB and #RRGGBBAA.</summary>
    public static Color FromHex(string text) =>
        TryFromHex(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour: write #RRGGBB or #RRGGBBAA.");

    /// <summary>
    /// The lengths count the #. On failure color is left at default, which is transparent black.
    /// </summary>
    public static bool TryFromHex(ReadOnlySpan<char> text, out Color color)
    {
        color = default;
        if (text.Length is not (4 or 7 or 9) || text[0] != '#'
            || !uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value))
        {
            return false;
        }

        // A short digit is doubled by 17, as 0xF * 17 = 0xFF: #F80 gives 255, 136, 0. The longer
        // forms need no mask, since FromBytes keeps the lowest byte: for #112233, value >> 8 is
        // 0x1122 and green becomes 0x22.
        color = text.Length switch
        {
            4 => FromBytes((value >> 8 & 15) * 17, (value >> 4 & 15) * 17, (value & 15) * 17, 255),
            7 => FromBytes(value >> 16, value >> 8, value, 255),
            _ => FromBytes(value >> 24, value >> 16, value >> 8, value),
        };
        return true;
    }

    /// <summary>Reads what <see cref="ToBytes"/> gives.</summary>
    public static Color FromBytes(uint bytes) => FromBytes(bytes, bytes >> 8, bytes >> 16, bytes >> 24);

    /// <summary>
    /// The fraction is not clamped: 0 gives from, 1 gives to, and 1.5 goes half the way beyond.
    /// </summary>
    public static Color Lerp(Color from, Color to, float fraction) => new(
        from.R + ((to.R - from.R) * fraction),
        from.G + ((to.G - from.G) * fraction),
        from.B + ((to.B - from.B) * fraction),
        from.A + ((to.A - from.A) * fraction));

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Multiplies red, green and blue; below 1 it gets darker.</summary>
    public Color Brighter(float factor) => new(MathF.Min(1, R * factor), MathF.Min(1, G * factor), MathF.Min(1, B * factor), A);

    /// <summary>A byte for each fraction, red the lowest: as a graphics card reads a colour.</summary>
    public uint ToBytes() => (uint)(Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24);

    /// <summary>
    /// Alpha is written even when opaque, so White gives #FFFFFFFF.
    /// </summary>
    public string ToHex() => $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{Byte(A):X2}";

    /// <summary>
    /// Clamping comes first, as a cast of 256 or more would not fit a byte. 0.5 becomes 127.5 and
    /// rounds to 128.
    /// </summary>
    private static byte Byte(float fraction) => (byte)MathF.Round(Math.Clamp(fraction, 0, 1) * 255);

    private static Color FromBytes(uint r, uint g, uint b, uint a) =>
        new((byte)r / 255f, (byte)g / 255f, (byte)b / 255f, (byte)a / 255f);
}
