using Fennow.Game.Meta.Social.Chat;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Friends;

/// <summary>A friend of the player: the services' record, and what the chat knows.</summary>
public sealed class FriendUser(FriendDto dto) : ChatUser
{
    public long UserID => dto.userId;

    public string UserName => dto.targetName;

    public FriendStatus Status
    {
        get => dto.status;
        set => dto.status = value;
    }
}
