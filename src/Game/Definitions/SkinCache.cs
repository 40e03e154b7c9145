using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Definitions;

public interface ISkinCache : IDatabaseCaching<SkinId, SkinDatabaseEntry>
{
    /// <summary>The skin with this backend number.</summary>
    SkinDatabaseEntry this[long id] { get; }

    /// <summary>Nothing for a backend number that no skin has.</summary>
    SkinDatabaseEntry? Find(long id);

    List<SkinDatabaseEntry> GetSkinsForHeroEntityId(EntityDefinitionId heroEntityId);
}

public sealed class SkinCache : DatabaseCaching<SkinId, SkinDatabaseEntry>, ISkinCache
{
    private readonly Dictionary<long, SkinDatabaseEntry> skinByJavaId;

    public SkinCache(SkinDatabase database) : base(database) => skinByJavaId = Source.Values.ToDictionary(skin => skin.SkinJavaId);

    public SkinDatabaseEntry this[long id] => skinByJavaId[id];

    public SkinDatabaseEntry? Find(long id) => skinByJavaId.GetValueOrDefault(id);

    public List<SkinDatabaseEntry> GetSkinsForHeroEntityId(EntityDefinitionId heroEntityId) =>
        [.. Source.Values.Where(skin => skin.HeroEntityId == heroEntityId)];
}
