namespace Fennow.Game.Match.Entities.Stats;

/// <summary>A number of a unit as its definition gives it.</summary>
public sealed class Stat
{
    public EStat StatType { get; init; }

    public EStatRangeType RangeType { get; init; }

    public int DefaultValue { get; init; }

    public int DefaultMax { get; init; }

    public int DefaultMin { get; init; }

    public IReadOnlyList<StatModifier> Modifiers { get; init; } = [];
}
