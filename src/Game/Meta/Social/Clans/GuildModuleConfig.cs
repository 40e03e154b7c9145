using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Social.Clans;

/// <summary>What a clan can choose from.</summary>
public sealed class GuildModuleConfig
{
    public IReadOnlyList<GuildBannerDefinition> BannersDefinition { get; init; } = [];

    public GuildBannerDefinition? GetBannerDefinitionForId(GuildBannerId id) => BannersDefinition.FirstOrDefault(banner => banner.BannerId == id);
}
