using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.Heroes;

/// <summary>The heroes of the game for the menus: which the player owns, which is equipped, their numbers and names.</summary>
public interface IHeroModule : IBaseModule
{
    HeroModuleConfig Config { get; }

    HeroData EquippedHero { get; }

    /// <summary>In the services' order, after the hero "0", which stands in for none and is not enabled.</summary>
    IReadOnlyDictionary<HeroId, HeroData> Heroes { get; }

    HeroId EntityDefinitionToHeroId(EntityDefinitionId entityDefinitionId);

    EntityDefinitionId HeroIdToEntityDefinition(HeroId heroId);

    /// <summary>For the presets, through which everybody else changes the hero.</summary>
    void EquipHero(HeroId heroId);

    /// <summary>Asks the inventory which heroes are owned, as after each of its changes.</summary>
    void SyncHeroData();

    bool IsMainStat(HeroId heroId, ECharacterInfoType stat);

    bool IsOwned(HeroId heroId);

    /// <summary>0 when the hero lacks this stat, -1 when it has no numbers at all for this time of day.</summary>
    int GetHeroStatValue(HeroId heroId, int level, EStat stat, EClockCycle clockCycle);

    /// <summary>Health, movement, range and damage, in this order.</summary>
    IReadOnlyDictionary<ECharacterInfoType, int> GetHeroInfo(HeroId heroId, int level, EClockCycle cycle);

    /// <summary>The hero's role in the player's language. A text that stays on screen takes the term of its definition instead.</summary>
    string HeroArchetypeDescription(HeroId heroId);

    /// <summary>As <see cref="HeroArchetypeDescription"/>, the hero's story.</summary>
    string HeroDescription(HeroId heroId);

    /// <summary>Makes the hero's name as a title that fills <paramref name="parent"/>.</summary>
    SceneObject HeroNameFactory(HeroId heroId, SceneObject parent, HeroNameAlignment alignment);
}
