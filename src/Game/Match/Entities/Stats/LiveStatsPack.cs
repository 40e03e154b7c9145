/*
 * Holds the live stats of one piece beside the definition that they came from. The live stats
 * belong to this pack alone, so changing them leaves the definition as it is. The movement is read
 * straight from the definition and changes with it in SwitchTo.
 */
using Fennow.Game.Match.Board;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Stats;

/// <summary>The stats of one piece in a match. They change only through the <see cref="IStatsModule"/>.</summary>
public sealed class LiveStatsPack
{
    private readonly List<LiveStat> stats;
    private StatsPack definition;

    internal LiveStatsPack(StatsPack definition)
    {
        this.definition = definition;
        stats = [.. definition.Stats.Select(stat => new LiveStat(stat))];
    }

    public GridPatternId MovePatternId => definition.MovePatternId;

    public EMovementType MovementType => definition.MovementType;

    internal IReadOnlyList<LiveStat> Stats => stats;

    public override string ToString() => string.Concat(stats.Select(stat => $"{stat}\n"));

    /// <summary>
    /// Null means that the pack lacks the stat: SwitchTo then adds it, and StatsModule reads it as
    /// 0.
    /// </summary>
    internal LiveStat? Find(EStat type)
    {
        foreach (var stat in stats)
        {
            if (stat.StatType == type)
            {
                return stat;
            }
        }

        return null;
    }

    /// <summary>A stat that the other definition lacks stays as it is.</summary>
    internal void SwitchTo(StatsPack other)
    {
        definition = other;
        foreach (var stat in other.Stats)
        {
            if (Find(stat.StatType) is { } live)
            {
                live.TakeDefaultsOf(stat);
            }
            else
            {
                // An added stat is not taken out again, so it is still there after a switch back.
                stats.Add(new LiveStat(stat));
            }
        }
    }
}
