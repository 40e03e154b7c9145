/*
 * Finds hero definitions by hero or by entity, and converts one id into the other, by searching a
 * single list from its start. If several definitions match, the first one counts. Without a match
 * the two searches return null, which the two conversions turn into Invalid.
 */
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.Heroes;

/// <summary>All heroes, and the one with the number 0 that stands in for none. The content builder writes it.</summary>
public sealed class HeroModuleConfig
{
    public IReadOnlyList<HeroDefinition> HeroesDefinition { get; init; } = [];

    public HeroDefinition? GetHeroDefinitionForId(HeroId heroId) => HeroesDefinition.FirstOrDefault(hero => hero.HeroId == heroId);

    public HeroDefinition? GetHeroDefinitionForEntityDefitionId(EntityDefinitionId entityDefinitionId) =>
        HeroesDefinition.FirstOrDefault(hero => hero.EntityDefinitionId == entityDefinitionId);

    public HeroId EntityDefinitionToHeroId(EntityDefinitionId entityDefinitionId) =>
        GetHeroDefinitionForEntityDefitionId(entityDefinitionId)?.HeroId ?? HeroId.Invalid;

    public EntityDefinitionId HeroIdToEntityDefinition(HeroId heroId) =>
        GetHeroDefinitionForId(heroId)?.EntityDefinitionId ?? EntityDefinitionId.Invalid;
}
