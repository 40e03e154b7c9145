using Fennow.Game.Match.Entities;

namespace Fennow.Game.Meta.Collection.Widgets;

/// <summary>One stat of a unit by day and by night, and what the next level adds to each.</summary>
public sealed record StatVisualData
{
    public ECharacterInfoType Stat { get; init; }

    public int DayValue { get; init; }

    public int NightValue { get; init; }

    public int DayUpgradeValue { get; init; }

    public int NightUpgradeValue { get; init; }

    /// <summary>What the hero is known for.</summary>
    public bool IsMainStat { get; init; }
}
