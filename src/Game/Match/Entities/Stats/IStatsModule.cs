using Fennow.Game.Match.Flow.Clock;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Stats;

/// <summary>
/// Owns the live stats of the match's pieces, each pack under the <see cref="Entity.StatsPackId"/> of its piece. An
/// unknown pack reads 0 and takes no change; so does a stat that a pack lacks, and reading one is worth a warning.
/// </summary>
public interface IStatsModule : IBaseGameplayModule
{
    /// <summary>Makes a live pack from a definition; invalid when there is no such definition.</summary>
    StatsPackId CreateStatsPack(StatsPackId definitionId);

    /// <summary>Gives a live pack the defaults of another definition. Modifiers and hit points stay.</summary>
    void SwitchStatsPack(StatsPackId pack, StatsPackId definitionId);

    LiveStatsPack? GetStatsPack(StatsPackId pack);

    int GetStatValue(StatsPackId pack, EStat stat);

    StatInfo GetStatInfo(StatsPackId pack, EStat stat);

    void SetStatValue(StatsPackId pack, EStat stat, int value);

    void AddToStatValue(StatsPackId pack, EStat stat, int amount);

    /// <returns>What takes it off again: the same modifier may be added many times.</returns>
    StatModifierId AddModifier(StatsPackId pack, EStat stat, StatModifier modifier);

    void RemoveModifier(StatsPackId pack, StatModifierId modifierId);

    /// <summary>Applies the regenerating modifiers once.</summary>
    void ApplyRegen(StatsPackId pack);

    void RegisterStatModifiedEvent(StatsPackId pack, EStat stat, OnStatModified callback);

    void UnregisterStatModifiedEvent(StatsPackId pack, EStat stat, OnStatModified callback);

    /// <summary>Dusk or dawn: each unit gets the stats of the new half.</summary>
    void BeginHalf(IClockState clock);

    /// <summary>Logs the pack as a table.</summary>
    void PrintStatsInfo(StatsPackId pack);
}
