using System.Text.Json.Serialization;
using Fennow.Protocol.Backend.Social;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Social.Clans;

/// <summary>What a clan can choose from, and the rules of clans as the services last told them.</summary>
public sealed class GuildModuleConfig
{
    /// <summary>The location and the type that stand for any in a search. Each is the first of its list.</summary>
    public const int Any = -1;

    public IReadOnlyList<GuildBannerDefinition> BannersDefinition { get; init; } = [];

    public IReadOnlyList<GuildLocationDefinition> LocationsDefinition { get; init; } = [];

    public IReadOnlyList<GuildTypeDefinition> TypesDefinition { get; init; } = [];

    /// <summary>The size of the one page that searches and leaderboards ask for.</summary>
    public int SearchResultCount { get; init; }

    /// <summary>The most trophies that a clan can demand, or a search ask for.</summary>
    public int MaxRankPoints { get; init; }

    public int RankPointsStep { get; init; }

    /// <summary>The game does not start without it.</summary>
    [JsonIgnore]
    public GetGuildConfigResponse ServerConfig { get; set; } = new();

    public GuildLocationDefinition? GetLocationDefinitionForId(int id) => LocationsDefinition.FirstOrDefault(location => location.LocationId == id);

    public GuildTypeDefinition? GetTypeDefinitionForId(int id) => TypesDefinition.FirstOrDefault(type => type.TypeId == id);

    /// <summary>The sprite for the services' number of a banner; invalid for one that this game does not know.</summary>
    public TextureId BannerSprite(int number) =>
        BannersDefinition.FirstOrDefault(banner => IdMapping.GetBackendGuildBannerId(banner.BannerId) == number)?.Icon ?? TextureId.Invalid;
}
