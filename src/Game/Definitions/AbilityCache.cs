using Fennow.Protocol.Identifiers;
using AbilityEntry = Fennow.Game.Definitions.AbilityDatabase.AbilityEntry;

namespace Fennow.Game.Definitions;

/// <summary>Abilities by identifier and by hero.</summary>
public interface IAbilityCache : IDatabaseCaching<AbilityId, AbilityEntry>
{
    /// <summary>The hero's abilities in their order. The array is shared: leave it as it is.</summary>
    AbilityEntry[] GetAbilitiesforHero(EntityDefinitionId heroId);
}

/// <summary>Sorts the abilities of each hero once.</summary>
public sealed class AbilityCache : DatabaseCaching<AbilityId, AbilityEntry>, IAbilityCache
{
    private readonly Dictionary<EntityDefinitionId, AbilityEntry[]> abilityByEntityDefinition;

    public AbilityCache(AbilityDatabase database) : base(database) =>
        abilityByEntityDefinition = Values
            .GroupBy(entry => entry.Ability.HeroId)
            .ToDictionary(hero => hero.Key, hero => hero.OrderBy(entry => entry.Ability.Order).ToArray());

    public AbilityEntry[] GetAbilitiesforHero(EntityDefinitionId heroId) => abilityByEntityDefinition.GetValueOrDefault(heroId, []);
}
