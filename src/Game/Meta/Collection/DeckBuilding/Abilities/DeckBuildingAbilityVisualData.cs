/*
 * Puts together what several modules know of an ability: its hero, whether that hero has learned
 * it, whether the current preset uses it, and the price. The record is a snapshot, so extract a
 * new one after a purchase or a change of preset.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Meta.Collection.Abilities;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.Meta.Shop.Paying;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Abilities;

/// <summary>An ability, whose it is, and how the player stands to it.</summary>
/// <param name="UnlockCost">Of the hero's next ability.</param>
public sealed record DeckBuildingAbilityVisualData(AbilityDefinition Ability, HeroDefinition Hero, bool IsUnlocked, bool IsEquipped, Price UnlockCost)
{
    public bool IsActive => Ability.ActivationType == ESpellActivationType.Active;

    public static DeckBuildingAbilityVisualData ExtractData(AbilityDefinition ability)
    {
        var presets = GameEngine.Module<IPresetModule>();
        var hero = GameEngine.Module<IHeroModule>().Config.GetHeroDefinitionForEntityDefitionId(ability.HeroId)
            ?? throw new InvalidOperationException($"{ability.AbilityName} belongs to {ability.HeroId}, who is no hero.");
        // Ownership goes by the hero and the ability's Order, the same pair with which it is
        // bought. The price ignores the ability: for a hero that knows three, it is the cost for a
        // count of three.
        return new DeckBuildingAbilityVisualData(
            ability,
            hero,
            IsUnlocked: GameEngine.Module<IAbilityModule>().IsOwned(hero.HeroId, ability.Order),
            IsEquipped: ability == presets.CurrentActiveAbility() || ability == presets.CurrentPassiveAbility(),
            AbilityUnlock.GetUnlockCost(hero.HeroId));
    }
}
