using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.UI.Hub.Settings;

/// <summary>The list of languages, with the current one marked.</summary>
public sealed class SettingsLanguageSelectionPromptView : ScreenView
{
    /// <summary>Tells the language's code, and whether its button went on or off.</summary>
    public event Action<string, bool>? LanguageButtonClicked;

    public required Repeater Languages { get; set; }

    public required UToggleGroup ToggleGroup { get; set; }

    public void SetLanguageDatas(IEnumerable<string> codes, string selectedCode) =>
        Languages.Show<SettingsLanguageSelectionSlot, string>(codes, (slot, code) =>
        {
            slot.SetLanguageData(LanguageNames.Of(code), ToggleGroup);
            slot.SetClickCallback(isOn => LanguageButtonClicked?.Invoke(code, isOn));
            slot.SetSelected(code == selectedCode);
        });
}
