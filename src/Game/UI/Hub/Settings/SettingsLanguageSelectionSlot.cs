/*
 * Shows one language's name on a toggle and passes the toggle's changes to the callback the list
 * has set.
 */
using Fennow.Engine.Objects;
using Fennow.Game.UI.Framework.Buttons;

namespace Fennow.Game.UI.Hub.Settings;

/// <summary>One language to choose.</summary>
public sealed class SettingsLanguageSelectionSlot : Component
{
    private Action<bool>? onClick;

    public required UToggleButton Toggle { get; set; }

    public void SetLanguageData(string language, UToggleGroup toggleGroup)
    {
        Toggle.Label?.Value = language;
        Toggle.SetToggleGroup(toggleGroup);
    }

    /// <summary>
    /// Silent, because an event from marking the current language would count as a choice and close
    /// the prompt.
    /// </summary>
    public void SetSelected(bool isSelected) => Toggle.SetToggleValue(isSelected, triggerEvents: false, forceState: true);

    public void SetClickCallback(Action<bool> callback) => onClick = callback;

    public void OnToggled(bool isOn) => onClick?.Invoke(isOn);
}
