/*
 * Sends the request to learn an ability as soon as it is created, and on a complete answer brings
 * the orbs and the hero's abilities up to date.
 */
using Fennow.Engine;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.Abilities;

/// <summary>Has a hero learn an ability for orbs.</summary>
public sealed class PurchaseAbilityProcess : BackendProcess<LearnHeroAbilityResponse>
{
    /// <summary>An ability was learned and paid for.</summary>
    public static readonly PerGameEvent<Action> purchaseEnd = new();

    private readonly HeroId heroId;

    public PurchaseAbilityProcess(HeroId heroId, int ability)
    {
        this.heroId = heroId;
        var request = new LearnHeroAbilityRequest { heroId = heroId.Number(), abilityPosition = ability };
        Start(WebServiceURL.PurchaseAbilities.With(request), needsInternet: true);
    }

    /// <summary>
    /// An answer without any learned skill counts as a purchase that did not happen.
    /// </summary>
    protected override bool IsComplete(LearnHeroAbilityResponse answer) => answer.learnedSkills.Length > 0;

    protected override void Apply(LearnHeroAbilityResponse answer)
    {
        // The answer carries a change and not a balance, so it is added.
        GameEngine.Module<IAbilityOrbModule>().UpdateAbilityOrb(answer.abilityOrbsDelta, replaceValue: false);
        GameEngine.Module<IAbilityModule>().UpdateAbilitiesForHero(heroId, answer.learnedSkills);
        // Comes last, so that listeners find both modules already up to date.
        purchaseEnd.Listeners?.Invoke();
    }
}
