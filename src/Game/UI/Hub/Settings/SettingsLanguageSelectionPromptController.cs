/*
 * Fills the list with the languages the texts offer, marks the one in the settings, and takes a
 * click as the final choice: it stores the code and closes the prompt.
 */
using System.Collections;
using Fennow.Engine.Localisation;
using Fennow.Game.Core.Modules;
using Fennow.Game.Services.Settings;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Hub.Settings;

/// <summary>Lets the player choose the game's language, which holds and is saved at once.</summary>
public sealed class SettingsLanguageSelectionPromptController : ScreenController<SettingsLanguageSelectionPromptView>
{
    private readonly ISettingModule settings = GameEngine.Module<ISettingModule>();

    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        Screen.LanguageButtonClicked += ScreenOnLanguageButtonClicked;
        Screen.SetLanguageDatas(Texts.Languages, settings.Language);
        yield break;
    }

    protected override void OnBack() => CloseSelf();

    private void ScreenOnLanguageButtonClicked(string code, bool isOn)
    {
        // The event also reports a button that goes off; acting on that would store the language
        // being left.
        if (isOn)
        {
            Platform.Log.Info($"On Language clicked : {code}");
            settings.Language = code;
            CloseSelf();
        }
    }
}
