using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Navigation;

/// <summary>The tabs above hero, hirelings and spells, with their badges and the choice of presets.</summary>
public sealed class DeckBuildingNavigationAuxiliaryView : ScreenView
{
    public const int HeroTab = 0;
    public const int HirelingTab = 2;
    public const int SpellTab = 3;

    public event Action<int>? NavigationButtonClicked;

    public event Action<int>? PresetSelected;

    /// <summary>The second one is hidden and leads nowhere.</summary>
    public List<UToggleButton> Toggles { get; } = [];

    public required DeckBuildingPresetSelector PresetSelector { get; set; }

    public required Badge SpellNotification { get; set; }

    public required Badge HirelingNotification { get; set; }

    /// <summary>As if the player had chosen it.</summary>
    public void SetSelectedTab(int index) => Toggles.ElementAtOrDefault(index)?.SetToggleValue(true);

    public void OnNavigationButtonClick(int index)
    {
        PresetSelector.ClosePanel();
        NavigationButtonClicked?.Invoke(index);
    }

    public void OnPresetChosen(int index)
    {
        PresetSelector.ClosePanel();
        PresetSelected?.Invoke(index);
    }
}
