using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Buttons;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Navigation;

/// <summary>The number of the current preset, on a button that folds out the others.</summary>
public sealed class DeckBuildingPresetSelector : Component, IUpdated
{
    public required Text ActivePresetTxt { get; set; }

    public required UToggleButton PanelToggle { get; set; }

    public required SceneObject PresetPanel { get; set; }

    public List<UToggleButton> PresetToggles { get; } = [];

    /// <summary>Shows the choice without making it again.</summary>
    public void SetPreset(int index)
    {
        ActivePresetTxt.Value = $"{index + 1}";
        PresetToggles[index].SetToggleValue(true, triggerEvents: false, forceState: true);
    }

    public void ClosePanel() => PanelToggle.SetToggleValue(false);

    public void OnPanelToggled(bool isOpen) => PresetPanel.SetActive(isOpen);

    public void Update()
    {
        if (Platform.Interface.Focus.IsBackPressed)
        {
            ClosePanel();
        }
    }
}
