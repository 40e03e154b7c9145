using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Definitions;

/// <summary>Skins by identifier, by backend number and by hero.</summary>
public interface ISkinCache : IDatabaseCaching<SkinId, SkinDatabaseEntry>
{
    /// <summary>The skin with this backend number.</summary>
    SkinDatabaseEntry this[long id] { get; }

    /// <summary>Nothing for a backend number that no skin has.</summary>
    SkinDatabaseEntry? Find(long id);

    List<SkinDatabaseEntry> GetSkinsForHeroEntityId(EntityDefinitionId heroEntityId);
}

/// <summary>Indexes the skins by their backend numbers too; one without a number fails it.</summary>
public sealed class SkinCache : DatabaseCaching<SkinId, SkinDatabaseEntry>, ISkinCache
{
    private readonly Dictionary<long, SkinDatabaseEntry> skinByJavaId;

    public SkinCache(SkinDatabase database) : base(database) => skinByJavaId = Values.ToDictionary(skin => skin.SkinJavaId);

    public SkinDatabaseEntry this[long id] => skinByJavaId[id];

    public SkinDatabaseEntry? Find(long id) => skinByJavaId.GetValueOrDefault(id);

    public List<SkinDatabaseEntry> GetSkinsForHeroEntityId(EntityDefinitionId heroEntityId) =>
        [.. Values.Where(skin => skin.HeroEntityId == heroEntityId)];
}
