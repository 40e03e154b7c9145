/*
 * Gathers the figures shown for a character at one level and time of day, taking most from its
 * stats pack and the range from the cast pattern of its ranged basic attack.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Entities.Stats;

namespace Fennow.Game.Match.Entities;

/// <summary>The numbers by which screens describe a hero or a hireling.</summary>
public static class CharacterInfo
{
    /// <summary>Health, movement, range, damage and guard zone, in this order.</summary>
    public static IReadOnlyDictionary<ECharacterInfoType, int> Of(CharacterDefinition character, int level, EClockCycle cycle)
    {
        var databases = GameEngine.Module<IDatabasesModule>();
        // Any cycle other than Day is read as Night, for the pack and the attack alike.
        var isDay = cycle == EClockCycle.Day;
        var stats = databases.Stats[character.GetStatsPackId(isDay ? EClockCycle.Day : EClockCycle.Night, level)].Stats;
        var attack = databases.Spells[isDay ? character.RangedBasicAttackDay : character.RangedBasicAttackNight];
        // An ordered dictionary, so that enumerating it keeps the order written here.
        return new OrderedDictionary<ECharacterInfoType, int>
        {
            [ECharacterInfoType.Health] = Find(EStat.HitPoints)?.DefaultMax ?? 0,
            [ECharacterInfoType.Movement] = Find(EStat.MoveRange)?.DefaultValue ?? 0,
            [ECharacterInfoType.Range] = databases.GridPaterns[attack.CastPattern].RangeInfo,
            [ECharacterInfoType.Damage] = Find(EStat.AttackDamage)?.DefaultValue ?? 0,
            [ECharacterInfoType.GuardZone] = Find(EStat.GuardRange)?.DefaultValue ?? 0,
        };

        // The first entry of a type wins; a stat that the pack lacks gives null, which becomes 0
        // above.
        Stat? Find(EStat type) => stats.FirstOrDefault(stat => stat.StatType == type);
    }
}
