using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Social.Friends;

/// <summary>The requests that wait for the player's answer.</summary>
/// <param name="IsGuildModule">Whether they are to join the clan; otherwise to be friends.</param>
public sealed record ClanFriendRequestPendingPromptControllerInfo(IReadOnlyList<ClanFriendRequestData> RequestList, bool IsGuildModule)
    : IScreenControllerInfo;

/// <summary>Somebody who asks, with their clan where that is shown.</summary>
public sealed record ClanFriendRequestData(long UserId, string UserName)
{
    public string? ClanName { get; init; }

    public TextureId ClanBanner { get; init; } = TextureId.Invalid;
}
