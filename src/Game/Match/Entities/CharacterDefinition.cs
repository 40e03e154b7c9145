using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities;

/// <summary>A hero or a hireling.</summary>
public sealed class CharacterDefinition : EntityDefinition
{
    /// <summary>By which the game's reports name a hero; a new hireling needs none.</summary>
    public ECharacter CharacterId { get; init; }

    public EUnitType UnitType { get; init; } = EUnitType.HERO;

    public EUnitFamily UnitFamily { get; init; }

    [IdFromDatabase(typeof(SpellDatabase))]
    public SpellId MeleeBasicAttackDay { get; init; } = SpellId.Invalid;

    [IdFromDatabase(typeof(SpellDatabase))]
    public SpellId RangedBasicAttackDay { get; init; } = SpellId.Invalid;

    [IdFromDatabase(typeof(SpellDatabase))]
    public SpellId MeleeBasicAttackNight { get; init; } = SpellId.Invalid;

    [IdFromDatabase(typeof(SpellDatabase))]
    public SpellId RangedBasicAttackNight { get; init; } = SpellId.Invalid;

    /// <summary>Level 1 first.</summary>
    [IdFromDatabase(typeof(StatsDatabase))]
    public IReadOnlyList<StatsPackId> StatsPackDayIds { get; init; } = [];

    /// <summary>As long as the list for the day.</summary>
    [IdFromDatabase(typeof(StatsDatabase))]
    public IReadOnlyList<StatsPackId> StatsPackNightIds { get; init; } = [];

    /// <summary>A note of who balances the game, which itself reads <see cref="StatsPackDayIds"/> and <see cref="StatsPackNightIds"/>.</summary>
    [IdFromDatabase(typeof(StatsDatabase))]
    public StatsPackId DefaultStatsPackDayId { get; init; } = StatsPackId.Invalid;

    /// <inheritdoc cref="DefaultStatsPackDayId"/>
    [IdFromDatabase(typeof(StatsDatabase))]
    public StatsPackId DefaultStatsPackNightId { get; init; } = StatsPackId.Invalid;

    /// <summary>What its weight sounds like on each tile of a walk; the ground adds to it.</summary>
    public SoundId StepSound { get; init; } = SoundId.Invalid;

    /// <summary>What it is made of, heard when something hits it.</summary>
    public SoundId BodySound { get; init; } = SoundId.Invalid;

    public IReadOnlyList<ECharacterInfoType> MainStat { get; init; } = [];

    /// <summary>By ascending level.</summary>
    public IReadOnlyList<StatusOnSpawnEntry> StatusOnSpawn { get; init; } = [];

    public float LifeBarAnchorY { get; init; }

    public float LifeBarDisplayOffset { get; init; }

    public float StunFxOffsetY { get; init; } = 1;

    public float BurnFxOffsetY { get; init; } = 1;

    public float StatusFxScale { get; init; } = 1;

    /// <summary>A level without a pack gets that of the first level by day.</summary>
    public override StatsPackId GetStatsPackId(EClockCycle clockCycle, int level)
    {
        var packs = clockCycle switch
        {
            EClockCycle.Day => StatsPackDayIds,
            EClockCycle.Night => StatsPackNightIds,
            _ => [],
        };
        if (packs.Count == 0)
        {
            return StatsPackId.Invalid;
        }

        return level >= 1 && level <= packs.Count ? packs[level - 1]
            : StatsPackDayIds.Count > 0 ? StatsPackDayIds[0]
            : StatsPackId.Invalid;
    }

    /// <summary>The statuses that the unit brings along at a level; null for none.</summary>
    public IReadOnlyList<StatusDataId>? GetStatusOnSpawn(sbyte level) =>
        (StatusOnSpawn.LastOrDefault(entry => entry.EntityLevel <= level) ?? StatusOnSpawn.FirstOrDefault())?.StatusToApplyOnSpawn;
}

/// <summary>The statuses that a unit brings along from a level on.</summary>
public sealed class StatusOnSpawnEntry
{
    public int EntityLevel { get; init; }

    public IReadOnlyList<StatusDataId> StatusToApplyOnSpawn { get; init; } = [];
}
