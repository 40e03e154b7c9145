/*
 * Writes the hero's name, icon and orb count, and deals the abilities that are not equipped into
 * two lists of tiles. The controller fills the two buttons for the equipped abilities directly,
 * not through a method here.
 */
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Abilities;

/// <summary>The hero's two equipped abilities, each above the others of its kind.</summary>
public sealed class DeckBuildingAbilitiesScreenView : ScreenView
{
    public required Text TitleTxt { get; set; }

    public required TextureItem HeroIcon { get; set; }

    public required Text OrbCountTxt { get; set; }

    public required DeckBuildingAbilityButton ActiveAbility { get; set; }

    public required DeckBuildingAbilityButton PassiveAbility { get; set; }

    public required Repeater ActiveAbilitiesContainer { get; set; }

    public required Repeater PassiveAbilitiesContainer { get; set; }

    public void SetCurrentHero(HeroDefinition hero)
    {
        // The hero's name is itself a term, so it is looked up first and then put into the title's
        // text.
        TitleTxt.Compose(texts => texts.Get("Screens/DeckBuildingAbilities/titleHero", ("hero", texts[hero.HeroName])));
        HeroIcon.UpdateTextureIfValid(hero.IconDeckBuilding);
    }

    public void SetOrbCount(int orbs) => OrbCountTxt.Write($"x{orbs:n0}");

    /// <param name="others">Active and passive ones, in their order.</param>
    public void SetAbilities(IReadOnlyList<DeckBuildingAbilityVisualData> others)
    {
        // The two filters are opposites, so an ability lands in exactly one list, and both lists
        // keep the order in which it came.
        ActiveAbilitiesContainer.Show<DeckBuildingAbilitySelection, DeckBuildingAbilityVisualData>(others.Where(static data => data.IsActive), static (tile, data) => tile.Init(data));
        PassiveAbilitiesContainer.Show<DeckBuildingAbilitySelection, DeckBuildingAbilityVisualData>(others.Where(static data => !data.IsActive), static (tile, data) => tile.Init(data));
    }
}
