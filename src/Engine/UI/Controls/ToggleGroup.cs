namespace Fennow.Engine.UI;

/// <summary>Keeps at most one of its toggles on.</summary>
public sealed class ToggleGroup : InterfaceComponent
{
    private readonly List<Toggle> toggles = [];

    /// <summary>Whether the one that is on can be switched off by a click.</summary>
    public bool AllowsNone { get; set; }

    public IReadOnlyList<Toggle> Toggles => toggles;

    public Toggle? Chosen => toggles.Find(static toggle => toggle.IsOn);

    internal void Add(Toggle toggle)
    {
        toggles.Add(toggle);
        if (toggle.IsOn)
        {
            SwitchOthersOff(toggle);
        }
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    internal void SwitchOthersOff(Toggle chosen)
    {
        foreach (var toggle in toggles.ToArray())
        {
            if (toggle != chosen)
            {
                toggle.Set(false);
            }
        }
    }
}
