using System.Collections.Frozen;
using System.Globalization;

namespace Fennow.Engine.Localisation;

/// <summary>
/// How a language writes numbers and sorts names. It stands here, and not in the runtime's cultures, because those need
/// ICU, which not every machine has, and would have two games of one match sort by different rules.
/// </summary>
/// <param name="Code">Two letters.</param>
/// <param name="Thousands">Between groups of three digits.</param>
/// <param name="Percent">The sign with the space that belongs before it.</param>
/// <param name="OwnLetters">Accented ones that come after the plain letter, as a letter of their own.</param>
internal sealed record Locale(string Code, string Thousands, string Decimals, string Percent, string OwnLetters = "") : IComparer<string>
{
    private const char NoBreakSpace = '\u00A0';

    /// <summary>After every letter.</summary>
    private const char Last = '\uFFFF';

    private static readonly FrozenDictionary<char, string> plainLetters = PlainLetters(
        "a àáâãäåāăą", "ae æ", "c çćĉċč", "d ďđð", "e èéêëēĕėęě", "g ĝğġģ", "h ĥħ", "i ìíîïĩīĭįıİ", "j ĵ", "k ķ", "l ĺļľŀł", "n ñńņňŋ",
        "o òóôõöøōŏő", "oe œ", "r ŕŗř", "s śŝşšș", "ss ß", "t ţťŧț", "u ùúûüũūŭůűų", "w ŵ", "y ýÿŷ", "z źżž");

    /// <summary>The first one stands in for what another language lacks.</summary>
    public static IReadOnlyList<Locale> All { get; } =
    [
        new("en", ",", ".", "%"),
        new("fr", $"{NoBreakSpace}", ",", $"{NoBreakSpace}%"),
        new("de", ".", ",", $"{NoBreakSpace}%"),
        new("es", ".", ",", $"{NoBreakSpace}%", OwnLetters: "ñ"),
    ];

    public NumberFormatInfo Numbers { get; } = NumberFormatInfo.ReadOnly(new NumberFormatInfo
    {
        NumberGroupSeparator = Thousands,
        NumberDecimalSeparator = Decimals,
        PercentSymbol = Percent,
    });

    /// <summary>As a dictionary does: accents, and then small letters before capitals, count only between names that are otherwise alike.</summary>
    public int Compare(string? first, string? second)
    {
        var order = string.CompareOrdinal(Plain(first), Plain(second));
        order = order == 0 ? string.Compare(first, second, StringComparison.OrdinalIgnoreCase) : order;
        return order == 0 ? string.CompareOrdinal(second, first) : order;
    }

    private static FrozenDictionary<char, string> PlainLetters(params string[] letters) => letters
        .Select(static line => line.Split(' '))
        .SelectMany(static line => line[1].Select(accented => KeyValuePair.Create(accented, line[0])))
        .ToFrozenDictionary();

    private string Plain(string? name) => string.Concat((name ?? "").ToLowerInvariant().Select(letter =>
        plainLetters.TryGetValue(letter, out var plain) ? OwnLetters.Contains(letter) ? $"{plain}{Last}" : plain : $"{letter}"));
}
