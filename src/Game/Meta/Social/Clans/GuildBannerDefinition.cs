using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Social.Clans;

/// <summary>A clan's banner and its sprite.</summary>
public sealed record GuildBannerDefinition(GuildBannerId BannerId, TextureId Icon);
