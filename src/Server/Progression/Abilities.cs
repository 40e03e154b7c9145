/*
 * Sells a hero's abilities to a player. Learn checks in turn that the ability is enabled, that the
 * player has the hero, that it is not learned yet and that the orbs suffice. Only then does it
 * change anything, so a refusal costs nothing.
 */
using Fennow.Protocol.Backend.Inventory;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Settings;

namespace Fennow.Server.Progression;

/// <summary>Teaches heroes their abilities for orbs.</summary>
public sealed class Abilities(GameRules rules)
{
    public Answer<LearnHeroAbilityResponse> Learn(Player player, LearnHeroAbilityRequest wanted)
    {
        if (rules.Catalogue.Ability(wanted.heroId, wanted.abilityPosition) is not { enabled: true })
        {
            return Refusal.InvalidValue;
        }

        if (player.Abilities.Find(hero => hero.heroId == wanted.heroId) is not { } hero)
        {
            return Refusal.NotOwned;
        }

        if (hero.learnedSkills.Contains(wanted.abilityPosition))
        {
            return Refusal.AlreadyDone;
        }

        // Depends on how many abilities the hero has learned, not on which one is wanted.
        var price = rules.Tables.AbilityCosts.PriceOfNext(hero.learnedSkills.Length, rules.Catalogue.Content.totalFreeAbility);
        if (player.Orbs < price)
        {
            return Refusal.NotEnoughCurrency;
        }

        player.Orbs -= price;
        hero.learnedSkills = [.. hero.learnedSkills, wanted.abilityPosition];
        // The client gets the change, not the balance: a price of 3 is sent as -3.
        return new LearnHeroAbilityResponse { abilityOrbsDelta = -price, learnedSkills = hero.learnedSkills };
    }
}
