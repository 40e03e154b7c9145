namespace Fennow.Game.Diagnostics.Cheats;

/// <summary>A named action for developers. Its kind decides which control the panel shows for it.</summary>
public abstract record CheatData(string Name, string Category);

public sealed record CheatDataNoInput(string Name, string Category, Action Action) : CheatData(Name, Category);

public sealed record CheatDataBoolInput(string Name, string Category, Action<bool> Action, Func<bool> GetCheatDefaultValue) : CheatData(Name, Category);

public sealed record CheatDataStringInput(string Name, string Category, Action<string> Action, Func<string> GetStringDefaultValue) : CheatData(Name, Category);

public sealed record CheatDataDropdownInput(
    string Name,
    string Category,
    Action<string> Action,
    Func<IReadOnlyList<string>> GetDropdownValues,
    Func<string> GetDropdownDefaultValue) : CheatData(Name, Category);

/// <param name="SliderSnapValue">The step to which values are rounded; 0 for none.</param>
public sealed record CheatDataSliderInput(
    string Name,
    string Category,
    Action<float> Action,
    Func<float> GetSliderDefaultValue,
    float SliderMinValue,
    float SliderMaxValue,
    float SliderSnapValue,
    bool UseWholeNumbers) : CheatData(Name, Category);
