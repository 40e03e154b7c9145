namespace Fennow.Game.UI.Hub.Settings;

/// <summary>What each language calls itself: a player has to find their own, whichever the game speaks.</summary>
internal static class LanguageNames
{
    public static string Of(string code) => code switch
    {
        "en" => "English",
        "fr" => "Français",
        "de" => "Deutsch",
        "es" => "Español",
        _ => throw new ArgumentOutOfRangeException(nameof(code), code, "This language has no name."),
    };
}
