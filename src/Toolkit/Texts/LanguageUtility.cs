using Fennow.Game.Core.Values;

namespace Fennow.Toolkit.Texts;

/// <summary>Finds a language by the name under which lists show it.</summary>
public static class LanguageUtility
{
    /// <summary>"Portuguese (Brazil)" is Portuguese; what is not known is English.</summary>
    public static SystemLanguage GetSystemLanguageFromLanguageName(string? languageName) => languageName switch
    {
        "Chinese (Simplified)" => SystemLanguage.ChineseSimplified,
        "Chinese (Traditional)" => SystemLanguage.ChineseTraditional,
        not null when EnumUtility.TryParse(languageName.Split(' ')[0], isCaseSensitive: true, out SystemLanguage language) => language,
        _ => SystemLanguage.English,
    };
}
