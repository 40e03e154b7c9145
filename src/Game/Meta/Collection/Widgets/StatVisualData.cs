using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Entities;

namespace Fennow.Game.Meta.Collection.Widgets;

/// <summary>One stat of a unit by day and by night, and what the next level adds to each.</summary>
public sealed record StatVisualData
{
    public ECharacterInfoType Stat { get; init; }

    public int DayValue { get; init; }

    public int NightValue { get; init; }

    /// <summary>Of the health of a unit on the board.</summary>
    public int? Left { get; init; }

    public int DayUpgradeValue { get; init; }

    public int NightUpgradeValue { get; init; }

    /// <summary>What the hero is known for.</summary>
    public bool IsMainStat { get; init; }

    public bool IsSameByDayAndNight => (DayValue, DayUpgradeValue) == (NightValue, NightUpgradeValue);

    /// <summary>All stats of a unit as it is, without what a level would add.</summary>
    public static IEnumerable<StatVisualData> Of(Func<EClockCycle, IReadOnlyDictionary<ECharacterInfoType, int>> statsBy, Predicate<ECharacterInfoType> isMainStat)
    {
        var night = statsBy(EClockCycle.Night);
        return statsBy(EClockCycle.Day).Select(day =>
            new StatVisualData { Stat = day.Key, DayValue = day.Value, NightValue = night[day.Key], IsMainStat = isMainStat(day.Key) });
    }
}
