using System.Globalization;
using System.Text;

namespace Fennow.Server.Players;

/// <summary>Tells names that can be read from those that look like nothing, or exactly like somebody else's.</summary>
internal static class VisibleText
{
    /// <summary>Something of it shows, and nothing but the plain blank does not.</summary>
    public static bool IsVisible(string text) => text.EnumerateRunes().All(rune => rune.Value == ' ' || !IsHidden(rune)) && HasLetters(text);

    /// <summary>Something of it shows.</summary>
    public static bool HasLetters(string text) =>
        text.EnumerateRunes().Any(rune => !IsHidden(rune) && Rune.GetUnicodeCategory(rune) != UnicodeCategory.NonSpacingMark);

    /// <summary>For what players write freely: it may be empty, but neither breaks or turns its line nor holds half a character.</summary>
    public static bool IsLine(string text, int longest) => text.Length <= longest && text.EnumerateRunes().All(rune =>
        rune != Rune.ReplacementChar && !TurnsLine(rune)
        && Rune.GetUnicodeCategory(rune) is not (UnicodeCategory.Control or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator));

    /// <summary>It would show what follows from right to left, or hide that it does.</summary>
    private static bool TurnsLine(Rune rune) => rune.Value is (>= 0x202A and <= 0x202E) or (>= 0x2066 and <= 0x2069);

    private static bool IsHidden(Rune rune) =>
        Rune.IsWhiteSpace(rune)
        || rune == Rune.ReplacementChar
        || Rune.GetUnicodeCategory(rune)
            is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned

        // Letters, marks and signs by their category, yet drawn as nothing: fillers, joiners, variation selectors, the empty Braille cell.
        || rune.Value is 0x034F or 0x115F or 0x1160 or 0x17B4 or 0x17B5 or (>= 0x180B and <= 0x180F) or 0x2800 or 0x3164
            or (>= 0xFE00 and <= 0xFE0F) or 0xFFA0 or (>= 0xE0100 and <= 0xE01EF);
}
