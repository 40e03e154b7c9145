using Fennow.Engine;
using Fennow.Game.Core.Modules;
using Fennow.Game.Services.Settings;
using Fennow.Game.UI.Framework.Reading;

namespace Fennow.Game.Backend.Legal;

/// <summary>Opens the legal texts in the player's language: on the game's web site if it has one, otherwise in the game.</summary>
public static class LegalPages
{
    public static void OpenTermsOfUse() => Open("terms", "General/Terms/");

    public static void OpenPrivacyPolicy() => Open("privacy", "General/Privacy/");

    private static void Open(string page, string textGroup)
    {
        var (platform, site) = (GameEngine.Platform, WebAddresses.Current.Site.TrimEnd('/'));
        if (site.Length == 0 || !UrlOpener.Open(platform, $"{site}/{platform.Texts.Language}/{page}"))
        {
            SettingsPrivacyPolicyPromptController.Show(textGroup);
        }
    }
}
