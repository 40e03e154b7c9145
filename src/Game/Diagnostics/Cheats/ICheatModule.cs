namespace Fennow.Game.Diagnostics.Cheats;

/// <summary>
/// Keeps the developers' cheats by category and shows them in a panel. Each way to add one gives what
/// <see cref="RemoveCheat"/> takes. A second cheat of one name in a category is refused, and so is any while the panel is open.
/// </summary>
public interface ICheatModule
{
    event Action? OnCheatPanelOpened;

    event Action? OnCheatPanelClosed;

    CheatData AddCheatNoInput(string name, string category, Action action);

    CheatData AddCheatBoolInput(string name, string category, Action<bool> action, Func<bool> getCheatDefaultValue);

    CheatData AddCheatStringInput(string name, string category, Action<string> action, Func<string> getStringDefaultValue);

    CheatData AddCheatDropdownInput(
        string name, string category, Action<string> action, Func<IReadOnlyList<string>> getDropdownValues, Func<string> getDropdownDefaultValue);

    CheatData AddCheatSliderInput(
        string name,
        string category,
        Action<float> action,
        Func<float> getSliderDefaultValue,
        float sliderMinValue,
        float sliderMaxValue,
        float sliderSnapValue,
        bool useWholeNumbers);

    void RemoveCheat(CheatData cheatData);

    void ToggleCheatPanel();

    bool IsCheatPanelDisplayed();
}
