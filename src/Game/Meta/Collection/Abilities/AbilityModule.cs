/*
 * Keeps the abilities that each hero has learned, as the services report them. LoadAbilities
 * replaces the whole dictionary at the start and on every reload, while UpdateAbilitiesForHero
 * swaps the list of a single hero, as after a purchase.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.Abilities;

/// <inheritdoc cref="IAbilityModule"/>
public sealed class AbilityModule : BackendModule, IAbilityModule, IAccountRelativeModule
{
    private Dictionary<HeroId, int[]> abilitiesByHero = [];

    public AbilityModule() => AddDepedency<IHeroModule>();

    public override string Id => nameof(IAbilityModule);

    public bool IsOwned(HeroId heroId, int ability) => LearnedBy(heroId).Contains(ability);

    public PurchaseAbilityProcess PurchaseAbility(HeroId heroId, int ability) => new(heroId, ability);

    public void UpdateAbilitiesForHero(HeroId heroId, int[] abilities) => abilitiesByHero[heroId] = abilities;

    public int AbilityCountForHero(HeroId heroId) => LearnedBy(heroId).Length;

    public FrameTask GetAbilities() => StartCoroutine(LoadAbilities());

    public FrameTask ReloadAccountData() => GetAbilities();

    protected override IEnumerator Initialize_Internal() => LoadAbilities();

    /// <summary>
    /// A hero without an entry, as before the first load, counts as having learned nothing.
    /// </summary>
    private int[] LearnedBy(HeroId heroId) => abilitiesByHero.GetValueOrDefault(heroId, []);

    /// <summary>
    /// The hero module decides which heroes get an entry, hence the dependency on it. One that the
    /// answer leaves out gets an empty list.
    /// </summary>
    private IEnumerator LoadAbilities() => Load(WebServiceURL.HeroesAbilitiesFull, answer =>
        abilitiesByHero = GameEngine.Module<IHeroModule>().Heroes.Keys.ToDictionary(
            id => id, id => Array.Find(answer.heroes, hero => hero.heroId == id.Number())?.learnedSkills ?? []));
}
