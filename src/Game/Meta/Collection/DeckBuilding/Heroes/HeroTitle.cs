/*
 * Puts the name object built by the hero module into its container and writes the role beneath it.
 * The last hero shown is remembered, so repeated calls for the same one cost nothing.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.Heroes;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Heroes;

/// <summary>A hero's name with its role below: <c>screens/deck/HeroTitle</c>.</summary>
public sealed class HeroTitle : Component
{
    private HeroDefinition? shown;
    private SceneObject? heroName;

    public required SceneObject HeroNameContainer { get; set; }

    public required Text HeroDescriptionLabel { get; set; }

    public void Show(HeroDefinition hero)
    {
        if (hero == shown)
        {
            return;
        }

        shown = hero;
        // The old name goes first, so that two never share the container.
        heroName?.DestroyNow();
        heroName = GameEngine.Module<IHeroModule>().HeroNameFactory(hero.HeroId, HeroNameContainer, HeroNameAlignment.UpperLeft);
        HeroDescriptionLabel.Term = hero.HeroArchetype;
    }
}
