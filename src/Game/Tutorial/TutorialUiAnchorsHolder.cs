using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.Tutorial;

/// <summary>On a screen's root: finds the parts of that screen which the tutorial points at, shows or hides.</summary>
public sealed class TutorialUiAnchorsHolder : Component
{
    /// <summary>Also those that are hidden.</summary>
    public List<TutorialUiAnchorEntry> Focus
    {
        get
        {
            List<TutorialUiAnchorEntry> entries = [];
            Object.GetAll(entries, includeInactive: true);
            return entries;
        }
    }

    /// <summary>The first one that is marked so, if any.</summary>
    public RectTransform? GetAnchor(ETutorialUiAnchor anchorType) => Focus.Find(entry => entry.AnchorTag == anchorType)?.Area;
}

/// <summary>Marks its element for the tutorial: <c>&lt;Area class="TutorialUiAnchorEntry" anchorTag="Hud_Mana"&gt;</c>.</summary>
public sealed class TutorialUiAnchorEntry : InterfaceComponent
{
    public ETutorialUiAnchor AnchorTag { get; set; }
}
