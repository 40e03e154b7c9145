using Fennow.Game.Match.Board;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Stats;

/// <summary>All numbers of a unit at one level, by day or by night, and how it moves.</summary>
public sealed class StatsPack
{
    public IReadOnlyList<Stat> Stats { get; init; } = [];

    public GridPatternId MovePatternId { get; init; } = GridPatternId.Invalid;

    public EMovementType MovementType { get; init; }

    public bool HasStat(EStat type) => Stats.Any(stat => stat.StatType == type);
}
