using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Definitions;

/// <summary>Tiers by their backend number, and the numbers by identifier. An unknown tier fails.</summary>
public interface ITierCache
{
    TierEntry this[int id] { get; }

    MapId GetMapForTier(TierId tierId);

    TierId IntToTierId(int id);

    int TierIdToInt(TierId id);
}

/// <summary>Indexes the tiers by their backend numbers too.</summary>
public sealed class TierCache : DatabaseCaching<TierId, TierEntry>, ITierCache
{
    private readonly Dictionary<int, TierEntry> tierByJavaId;

    public TierCache(TierDatabase database) : base(database) => tierByJavaId = Values.ToDictionary(tier => tier.RawId);

    public TierEntry this[int id] => tierByJavaId[id];

    public MapId GetMapForTier(TierId tierId) => this[tierId].MapId;

    public TierId IntToTierId(int id) => tierByJavaId[id].Id;

    public int TierIdToInt(TierId id) => this[id].RawId;
}
