using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Meta.Collection.Abilities;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Abilities;

/// <summary>Has a hero learn an ability for orbs.</summary>
public static class AbilityUnlock
{
    /// <summary>The price of any ability that the hero has yet to learn: it goes by how many it knows.</summary>
    public static Price GetUnlockCost(HeroId heroId) =>
        Price.Orbs(GameEngine.Module<IGameBalancingModule>().GetAbilityCostForAbilityCount(GameEngine.Module<IAbilityModule>().AbilityCountForHero(heroId)));

    /// <summary>Asks the player first. <see cref="PurchaseAbilityProcess.purchaseEnd"/> tells that it is learned.</summary>
    public static void PurchaseAbility(AbilityDefinition ability)
    {
        var heroId = GameEngine.Module<IHeroModule>().EntityDefinitionToHeroId(ability.HeroId);
        new Payment<LearnHeroAbilityResponse>(GetUnlockCost(heroId), $"PurchaseAbility: {ability.AbilityName}", Learn)
        {
            QuestionTerm = "Screens/PopupPrompt/titleUnlockAbility",
            Goods = ("ability", ability.AbilityName),
            ConfirmSound = new SoundId("SFX_Button_Ability_Unlock"),
            Failure = EServerError.AbilityPurchaseError,
        }.Ask();

        PurchaseAbilityProcess Learn()
        {
            GameEngine.Module<IAnalyticsModule>().TrackEvent(new AnalyticDeckEventEvent(AnalyticDeckEventEvent.EDeckEvent.AbilityUnlock, ability.AbilityName));
            return GameEngine.Module<IAbilityModule>().PurchaseAbility(heroId, ability.Order);
        }
    }
}
