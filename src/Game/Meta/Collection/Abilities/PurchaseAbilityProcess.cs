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
    private static readonly PerGame<Action?> purchaseEndHandlers = new(() => null);

    private readonly HeroId heroId;

    public PurchaseAbilityProcess(HeroId heroId, int ability)
    {
        this.heroId = heroId;
        var request = new LearnHeroAbilityRequest { heroId = heroId.Number(), abilityPosition = ability };
        Start(WebServiceURL.PurchaseAbilities.With(request), needsInternet: true);
    }

    /// <summary>An ability was learned and paid for.</summary>
    public static event Action? purchaseEnd
    {
        add => purchaseEndHandlers.Value += value;
        remove => purchaseEndHandlers.Value -= value;
    }

    internal static void ForgetListeners() => purchaseEndHandlers.Value = null;

    protected override bool IsComplete(LearnHeroAbilityResponse answer) => answer.learnedSkills.Length > 0;

    protected override void Apply(LearnHeroAbilityResponse answer)
    {
        GameEngine.Module<IAbilityOrbModule>().UpdateAbilityOrb(answer.abilityOrbsDelta, replaceValue: false);
        GameEngine.Module<IAbilityModule>().UpdateAbilitiesForHero(heroId, answer.learnedSkills);
        purchaseEndHandlers.Value?.Invoke();
    }
}
