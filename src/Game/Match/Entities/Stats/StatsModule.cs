/*
 * Hands out ids for live stats packs and passes reads and changes on to the stat that they
 * concern. Callers name a pack by its StatsPackId, and the private helpers turn an unknown pack or
 * stat into null or an empty list, so an operation on it falls through instead of throwing. A pack
 * begins with CreateStatsPack, BeginHalf later exchanges the defaults of units, and a resync
 * writes the room's hit points over the local ones.
 */
using System.Collections;
using System.Globalization;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Protocol;
using Fennow.Game.Match.Protocol.Properties;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Stats;

/// <inheritdoc cref="IStatsModule"/>
public sealed class StatsModule : BaseGameplayModule, IStatsModule
{
    /// <summary>A pack outlives its piece: a status of the dead may still take its modifier off.</summary>
    private readonly Dictionary<StatsPackId, LiveStatsPack> statsPacks = [];
    private readonly HashSet<(StatsPackId, EStat)> missedStats = [];
    /// <summary>
    /// OnDisable does not set the counters back, so an id from before it never points to a newer
    /// pack or modifier.
    /// </summary>
    private int lastPackId;
    private int lastModifierId;

    public override string Id => nameof(IStatsModule);

    public StatsPackId CreateStatsPack(StatsPackId definitionId)
    {
        if (!Databases.Stats.TryGetValue(definitionId, out var definition))
        {
            return StatsPackId.Invalid;
        }

        var id = new StatsPackId(++lastPackId);
        statsPacks.Add(id, new LiveStatsPack(definition));
        return id;
    }

    public void SwitchStatsPack(StatsPackId pack, StatsPackId definitionId)
    {
        if (Databases.Stats.TryGetValue(definitionId, out var definition))
        {
            GetStatsPack(pack)?.SwitchTo(definition);
        }
    }

    public LiveStatsPack? GetStatsPack(StatsPackId pack) => statsPacks.GetValueOrDefault(pack);

    public int GetStatValue(StatsPackId pack, EStat stat) => Read(pack, stat)?.Value ?? 0;

    public StatInfo GetStatInfo(StatsPackId pack, EStat stat) => Read(pack, stat)?.Info ?? default;

    public void SetStatValue(StatsPackId pack, EStat stat, int value) => Find(pack, stat)?.SetValue(value);

    public void AddToStatValue(StatsPackId pack, EStat stat, int amount)
    {
        var live = Find(pack, stat);
        // A MinMax stat is fitted to its bounds after the sum: 30 with an amount of -50 and a
        // minimum of 0 gives 0.
        live?.SetValue(live.Value + amount);
    }

    public StatModifierId AddModifier(StatsPackId pack, EStat stat, StatModifier modifier)
    {
        var id = new StatModifierId((++lastModifierId).ToString(CultureInfo.InvariantCulture));
        // The id is returned even if the pack or the stat is missing; removing it later simply
        // finds nothing.
        Find(pack, stat)?.AddModifier(id, modifier);
        return id;
    }

    public void RemoveModifier(StatsPackId pack, StatModifierId modifierId)
    {
        // The id does not tell which stat it belongs to, so the whole pack is asked. A stat
        // without it neither recalculates nor raises Modified.
        foreach (var stat in StatsOf(pack))
        {
            stat.RemoveModifier(modifierId);
        }
    }

    public void ApplyRegen(StatsPackId pack)
    {
        foreach (var stat in StatsOf(pack))
        {
            stat.ApplyRegen();
        }
    }

    public void RegisterStatModifiedEvent(StatsPackId pack, EStat stat, OnStatModified callback) => Find(pack, stat)?.Modified += callback;

    public void UnregisterStatModifiedEvent(StatsPackId pack, EStat stat, OnStatModified callback) => Find(pack, stat)?.Modified -= callback;

    public void PrintStatsInfo(StatsPackId pack)
    {
        var rows = StatsOf(pack).OrderBy(stat => stat.StatType)
            .Select(stat => $"{stat.StatType}\n{stat.Value}\t{stat.Info.Min}\t{stat.Info.Max}\t{stat.Info.DefaultValue}\n");
        var table = statsPacks.ContainsKey(pack) ? $"Type\nCurrent\tMin\tMax\tDefault\n{string.Concat(rows)}" : "Stats Pack Id not found\n";
        GameEngine.Platform.Log.Info($"---Stats---\n{table}-----------");
    }

    public void BeginHalf(IClockState clock)
    {
        foreach (var unit in EntityModule.GetEntities(entity => entity.IsUnit))
        {
            SwitchStatsPack(unit.StatsPackId, unit.Definition?.GetStatsPackId(clock, unit.Level) ?? StatsPackId.Invalid);
        }
    }

    public override void OnDisable()
    {
        base.OnDisable();
        statsPacks.Clear();
        missedStats.Clear();
    }

    protected override IEnumerator OnResync()
    {
        foreach (var info in GamePlayEngine.Module<IGameplayProtocolModule>().Properties.GetEntityInfos() ?? [])
        {
            // This goes through SetValue, so listeners are told even if the number is the same,
            // and a 0 reaches the watch that reports a unit's death.
            SetStatValue(EntityModule.GetEntity(info.id).StatsPackId, EStat.HitPoints, info.health);
        }

        yield break;
    }

    private IReadOnlyList<LiveStat> StatsOf(StatsPackId pack) => GetStatsPack(pack)?.Stats ?? [];

    private LiveStat? Find(StatsPackId pack, EStat stat) => GetStatsPack(pack)?.Find(stat);

    private LiveStat? Read(StatsPackId pack, EStat stat)
    {
        var live = Find(pack, stat);
        // Only reads come through here; changes use Find and stay silent. The set is asked last,
        // because Add records the pair: each missing stat of a known pack is logged once, and one
        // that exists is never recorded.
        if (live is null && statsPacks.ContainsKey(pack) && missedStats.Add((pack, stat)))
        {
            GameEngine.Platform.Log.Warning($"The stats pack {pack} has no {stat}: it counts as 0.");
        }

        return live;
    }
}
