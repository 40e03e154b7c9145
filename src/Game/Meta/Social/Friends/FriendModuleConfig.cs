using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Social.Friends;

/// <param name="FriendIcon">Stands in every notice about friends.</param>
public sealed record FriendModuleConfig(TextureId FriendIcon);
