using Fennow.Engine.Objects;

namespace Fennow.Game.UI.Framework.Buttons;

/// <summary>Keeps at most one of its toggle buttons on.</summary>
public class UToggleGroup : Component
{
    private readonly List<UToggleButton> toggles = [];

    /// <summary>Whether a tap may switch off the one that is on.</summary>
    public virtual bool AllowSwitchOff { get; set; }

    public virtual void NotifyToggleOn(UToggleButton notifier)
    {
        // A copy: a listener may take toggles out of the group.
        foreach (var toggle in toggles.ToArray())
        {
            if (toggle != notifier)
            {
                toggle.SetToggleValue(false);
            }
        }
    }

    public virtual void RegisterToggle(UToggleButton toggle)
    {
        if (!toggles.Contains(toggle))
        {
            toggles.Add(toggle);
        }
    }

    public virtual void UnregisterToggle(UToggleButton toggle) => toggles.Remove(toggle);

    public int ActiveToggleCount() => toggles.Count(static toggle => toggle.ToggledOn);

    public bool AnyTogglesOn() => toggles.Exists(static toggle => toggle.ToggledOn);

    public void ClearAllToggles(bool triggerEvents)
    {
        foreach (var toggle in toggles.ToArray())
        {
            toggle.SetToggleValue(false, triggerEvents);
        }
    }
}
