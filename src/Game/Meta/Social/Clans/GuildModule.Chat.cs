using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Chat;
using Fennow.Game.Meta.Social.Friends;
using Fennow.Protocol.Backend.Chat;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans;

// The clan's channel, and which members are online.
public sealed partial class GuildModule
{
    private readonly List<ChatMessage> guildConversation = [];

    /// <summary>Whether lines of former members were left out, because their names are not known any more.</summary>
    private bool lacksLines;

    public UEventHandler<ChatMessage> OnGuildMessageReceived { get; } = new();

    public UEventHandler<GuildMember> OnGuildMemberStatusUpdated { get; } = new();

    public IReadOnlyList<ChatMessage> GuildConversation => guildConversation;

    protected override IEnumerable<ChatUser> FollowedUsers => CurrentGuild?.MemberList ?? [];

    public bool SendGuildMessage(string text) => CurrentGuild is { } clan && Chat.PublishMessage(ChatNames.OfClan(clan.GuildID), text);

    public int GetOnlineMemberCount() => CurrentGuild?.MemberList.Count(static member => member.IsOnline) ?? 0;

    private static void Follow(GuildMember member)
    {
        // The chat tells no status of somebody who is followed already.
        if (GameEngine.Module<IFriendModule>().GetFriend(member.UserID) is { } friend)
        {
            member.UpdateOnlineStatus(friend.OnlineStatus, "");
        }

        Chat.AddFriend(member.UserID);
    }

    /// <summary>While the clan that it replaces is still the current one.</summary>
    private void JoinChat(GuildDefinition clan)
    {
        // Each return to the window is a refresh, which must not disturb a reader. But lines of a member who was not known are missing.
        if (CurrentGuild?.GuildID == clan.GuildID && clan.MemberList.All(member => GetGuildMember(member.UserID) is not null))
        {
            foreach (var known in CurrentGuild.MemberList)
            {
                if (clan.GetMember(known.UserID) is { } member)
                {
                    member.UpdateOnlineStatus(known.OnlineStatus, known.OnlineStatusMessage);
                }
                else
                {
                    Chat.RemoveFriend(known.UserID);
                }
            }

            return;
        }

        LeaveChat();
        JoinConversation(clan);
        foreach (var member in clan.MemberList)
        {
            Follow(member);
        }
    }

    /// <summary>The chat then brings its past lines.</summary>
    private void JoinConversation(GuildDefinition clan)
    {
        guildConversation.Clear();
        lacksLines = false;
        Chat.JoinChannel(ChatNames.OfClan(clan.GuildID), Config.ServerConfig.maxChatMessage);
    }

    private void LeaveChat()
    {
        if (CurrentGuild is not { } clan)
        {
            return;
        }

        Chat.LeaveCurrentChannel();
        guildConversation.Clear();
        foreach (var member in clan.MemberList)
        {
            Chat.RemoveFriend(member.UserID);
        }
    }

    internal void ReceiveLine(long senderID, string text)
    {
        if (GetGuildMember(senderID) is not { } sender)
        {
            lacksLines = true;
            return;
        }

        var line = new ChatMessage(senderID, sender.Username, text, sender == CurrentMember);
        guildConversation.Add(line);
        if (guildConversation.Count > Config.ServerConfig.maxChatMessage)
        {
            guildConversation.RemoveAt(0);
        }

        OnGuildMessageReceived.Invoke(line);
    }

    protected override void ReceiveStatus(long userID, EUserOnlineStatus status, string message)
    {
        if (GetGuildMember(userID) is { } member)
        {
            member.UpdateOnlineStatus(status, message);
            OnGuildMemberStatusUpdated.Invoke(member);
        }
    }
}
