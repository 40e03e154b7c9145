using System.Collections.Immutable;

namespace Fennow.Game.Toolkit.Texts;

/// <summary>Sorts names under their first letters.</summary>
public static class CharUtility
{
    // Each letter with its accented forms. The game runs without the system's language data, and so the runtime cannot take a
    // letter apart.
    private static readonly ImmutableArray<string> letters =
    [
        "AÀÁÂÃÄÅĀĂĄǍǞǠǺȀȂȦḀẠẢẤẦẨẪẬẮẰẲẴẶ", "BḂḄḆ", "CÇĆĈĊČḈ", "DĎḊḌḎḐḒ", "EÈÉÊËĒĔĖĘĚȄȆȨḔḖḘḚḜẸẺẼẾỀỂỄỆ", "FḞ", "GĜĞĠĢǦǴḠ", "HĤȞḢḤḦḨḪ",
        "IÌÍÎÏĨĪĬĮİǏȈȊḬḮỈỊ", "JĴ", "KĶǨḰḲḴ", "LĹĻĽḶḸḺḼ", "MḾṀṂ", "NÑŃŅŇǸṄṆṈṊ", "OÒÓÔÕÖŌŎŐƠǑǪǬȌȎȪȬȮȰṌṎṐṒỌỎỐỒỔỖỘỚỜỞỠỢ", "PṔṖ",
        "RŔŖŘȐȒṘṚṜṞ", "SŚŜŞŠȘṠṢṤṦṨ", "TŢŤȚṪṬṮṰ", "UÙÚÛÜŨŪŬŮŰŲƯǓǕǗǙǛȔȖṲṴṶṸṺỤỦỨỪỬỮỰ", "VṼṾ", "WŴẀẂẄẆẈ", "XẊẌ", "YÝŶŸȲẎỲỴỶỸ", "ZŹŻŽẐẒẔ",
    ];

    /// <summary>The first letter in upper case; a Latin one without its accents.</summary>
    public static char GetFirstCharacterWithoutDiacritics(string inputString)
    {
        var first = char.ToUpperInvariant(inputString[0]);
        return letters.FirstOrDefault(forms => forms.Contains(first))?[0] ?? first;
    }
}
