using System.Collections.Immutable;

namespace Fennow.Toolkit.Texts;

/// <summary>Sorts names under their first letters.</summary>
public static class CharUtility
{
    // Each Latin, Greek and Cyrillic letter with its accented forms. The game runs without the system's language data, and so the
    // runtime cannot take a letter apart.
    private static readonly ImmutableArray<string> letters =
    [
        "AÀÁÂÃÄÅĀĂĄǍǞǠǺȀȂȦḀẠẢẤẦẨẪẬẮẰẲẴẶ", "BḂḄḆ", "CÇĆĈĊČḈ", "DĎḊḌḎḐḒ", "EÈÉÊËĒĔĖĘĚȄȆȨḔḖḘḚḜẸẺẼẾỀỂỄỆ", "FḞ", "GĜĞĠĢǦǴḠ", "HĤȞḢḤḦḨḪẖ",
        "IÌÍÎÏĨĪĬĮİǏȈȊḬḮỈỊ", "JĴǰ", "KĶǨḰḲḴ", "LĹĻĽḶḸḺḼ", "MḾṀṂ", "NÑŃŅŇǸṄṆṈṊ", "OÒÓÔÕÖŌŎŐƠǑǪǬȌȎȪȬȮȰṌṎṐṒỌỎỐỒỔỖỘỚỜỞỠỢ", "PṔṖ",
        "RŔŖŘȐȒṘṚṜṞ", "SŚŜŞŠȘṠṢṤṦṨ", "TŢŤȚṪṬṮṰẗ", "UÙÚÛÜŨŪŬŮŰŲƯǓǕǗǙǛȔȖṲṴṶṸṺỤỦỨỪỬỮỰ", "VṼṾ", "WŴẀẂẄẆẈẘ", "XẊẌ", "YÝŶŸȲẎẙỲỴỶỸ", "ZŹŻŽẐẒẔ",
        "ÆǢǼ", "ØǾ", "ƷǮ", "ʹʹ", "ΑΆἈἉἊἋἌἍἎἏᾈᾉᾊᾋᾌᾍᾎᾏᾲᾴᾶᾷᾸᾹᾺΆᾼ", "ΕΈἘἙἚἛἜἝῈΈ", "ΗΉἨἩἪἫἬἭἮἯᾘᾙᾚᾛᾜᾝᾞᾟῂῄῆῇῊΉῌ", "ΙΊΐΪἸἹἺἻἼἽἾἿῒΐῖῗῘῙῚΊ",
        "ΟΌὈὉὊὋὌὍῸΌ", "ΡῤῬ", "ΥΎΫΰὐὒὔὖὙὛὝὟῢΰῦῧῨῩῪΎ", "ΩΏὨὩὪὫὬὭὮὯᾨᾩᾪᾫᾬᾭᾮᾯῲῴῶῷῺΏῼ", "ϒϓϔ", "ІЇ", "АӐӒ", "ГЃ", "ЕЀЁӖ", "ЖӁӜ", "ЗӞ", "ИЍЙӢӤ",
        "КЌ", "ОӦ", "УЎӮӰӲ", "ЧӴ", "ЫӸ", "ЭӬ", "ѴѶ", "ӘӚ", "ӨӪ",
    ];

    /// <summary>The first letter in upper case and without its accents.</summary>
    public static char GetFirstCharacterWithoutDiacritics(string inputString)
    {
        var first = char.ToUpperInvariant(inputString[0]);
        return letters.FirstOrDefault(forms => forms.Contains(first))?[0] ?? first;
    }
}
