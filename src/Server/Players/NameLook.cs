using System.Collections.Frozen;
using System.Globalization;
using System.Text;

namespace Fennow.Server.Players;

/// <summary>
/// What a name looks like: the same for all that a reader could take for each other. The table stands here because the
/// runtime's own normalisation needs ICU, which not every machine has.
/// </summary>
internal static class NameLook
{
    /// <summary>What the full-width forms are away from the letters and signs that they repeat.</summary>
    private const int FullWidth = 0xFEE0;

    /// <summary>
    /// Each Latin letter with its accented forms and with the Cyrillic and Greek letters that are drawn like it. Small
    /// letters stand here only where their capitals look different. What is left of a small i is its dot.
    /// </summary>
    private static readonly FrozenDictionary<char, char> looks = new[]
    {
        "AÀÁÂÃÄÅĀĂĄАΑ", "BВΒ", "CÇĆĈĊČСϹ", "DĎĐ", "EÈÉÊËĒĔĖĘĚЕЀЁΕ", "GĜĞĠĢ", "HĤĦНΗ", "IÌÍÎÏĨĪĬĮİıІЇӀΙΪ|", "JĴЈ", "KĶКΚ", "LĹĻĽĿŁ", "MМΜ",
        "NÑŃŅŇΝпη", "OÒÓÔÕÖØŌŎŐОΟ", "PРΡ", "QԚ", "RŔŖŘг", "SŚŜŞŠȘЅ", "TŢŤŦȚТΤ", "UÙÚÛÜŨŪŬŮŰŲυ", "Vν", "WŴԜω", "XХΧ", "YÝŶŸУҮΥγ", "ZŹŻŽΖ", "3З",
    }.SelectMany(static row => row.Skip(1).Select(other => KeyValuePair.Create(other, row[0]))).ToFrozenDictionary();

    public static string Of(string name)
    {
        var look = new StringBuilder(name.Length);
        foreach (var sign in name.Trim())
        {
            // An accent that stands alone lies over the letter before it.
            if (char.GetUnicodeCategory(sign) is not (UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark))
            {
                var letter = sign is > (char)(FullWidth + ' ') and <= (char)(FullWidth + '~') ? (char)(sign - FullWidth) : sign;
                var capital = char.ToUpperInvariant(letter);
                var seen = looks.TryGetValue(letter, out var alike) || looks.TryGetValue(capital, out alike) ? alike : capital;
                look.Append((seen, char.IsLower(letter)) switch
                {
                    // Whoever writes a capital I for a small l gets the same name to look at, and with a small i another one.
                    ('L', true) => 'I',
                    ('I', true) => 'i',
                    _ => seen,
                });
            }
        }

        return look.ToString();
    }
}
