/*
 * Remembers the ability last given to Show, so that a press can open the details prompt for just
 * that one. The equipped slots and the tiles of the other abilities both use it.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Abilities;

/// <summary>An ability with its name, which opens its details when pressed.</summary>
public sealed class DeckBuildingAbilityButton : Component
{
    private AbilityDefinition? shown;

    public required HeroAbilitySlot Slot { get; set; }

    public required Text NameTxt { get; set; }

    public void Show(AbilityDefinition ability)
    {
        shown = ability;
        Slot.Show(ability);
        NameTxt.Term = ability.AbilityName;
    }

    public void OnPressed()
    {
        // Until Show has been called there is nothing to open, and a press does nothing.
        if (shown is not null)
        {
            GameEngine.Module<IUIModule>().ShowView(
                EScreen.DeckBuildingAbilityDetailsPrompt, EViewLayer.Prompt, new DeckBuildingAbilityDetailsPromptControllerInfo(shown));
        }
    }
}
