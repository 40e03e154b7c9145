using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Game.Meta.Social.Friends;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social;

/// <summary>For bars and screens that show a state, whichever of several events has changed it. Each listens until it is destroyed.</summary>
internal static class SocialChanges
{
    /// <summary>A plain member has none.</summary>
    public static int ApplicantsToAnswer(this IGuildModule clans) =>
        clans.CurrentMember is { Rank: not GuildRank.MEMBER } ? clans.PendingJoinRequestList.Count : 0;

    /// <summary>Which clan the player is in, and its settings.</summary>
    public static void FollowMembership(this Component listener, Action changed)
    {
        var clans = GameEngine.Module<IGuildModule>();
        listener.Subscribe(changed, h => clans.OnGuildRefreshed += h, h => clans.OnGuildRefreshed -= h);
        listener.Subscribe(changed, h => clans.OnGuildUpdateReceived += h, h => clans.OnGuildUpdateReceived -= h);
        listener.Follow<GuildDefinition>(changed, h => clans.OnGuildJoined += h, h => clans.OnGuildJoined -= h);
        listener.Follow<ELeaveReason>(changed, h => clans.OnGuildLeft += h, h => clans.OnGuildLeft -= h);
    }

    /// <summary>Who is in the clan, with which rank, and who of them is online.</summary>
    public static void FollowMembers(this Component listener, Action changed)
    {
        var clans = GameEngine.Module<IGuildModule>();
        listener.Follow<GuildMember>(changed, h => clans.OnMemberJoined += h, h => clans.OnMemberJoined -= h);
        listener.Follow<GuildMember>(changed, h => clans.OnMemberLeft += h, h => clans.OnMemberLeft -= h);
        listener.Follow<GuildMember>(changed, h => clans.OnMemberUpdated += h, h => clans.OnMemberUpdated -= h);
        listener.Follow<GuildMember>(changed, h => clans.OnGuildMemberStatusUpdated += h, h => clans.OnGuildMemberStatusUpdated -= h);
    }

    /// <summary>The player's own applications to clans.</summary>
    public static void FollowApplications(this Component listener, Action changed)
    {
        var clans = GameEngine.Module<IGuildModule>();
        listener.Follow<GuildDto>(changed, h => clans.OnJoinRequestPosted += h, h => clans.OnJoinRequestPosted -= h);
        listener.Follow<MemberRefusedEventDto>(changed, h => clans.OnMemberRejected += h, h => clans.OnMemberRejected -= h);
    }

    /// <summary>Who waits for the player's answer, to join the clan or to be friends. Another clan has other applicants: follow that too.</summary>
    public static void FollowRequests(this Component listener, Action changed)
    {
        var (clans, friends) = (GameEngine.Module<IGuildModule>(), GameEngine.Module<IFriendModule>());
        listener.Follow<GuildUserDto>(changed, h => clans.OnJoinRequestReceived += h, h => clans.OnJoinRequestReceived -= h);
        listener.Follow<MemberRefusedEventDto>(changed, h => clans.OnMemberRejected += h, h => clans.OnMemberRejected -= h);
        listener.Follow<GuildMember>(changed, h => clans.OnMemberJoined += h, h => clans.OnMemberJoined -= h);
        listener.Follow<GuildMember>(changed, h => clans.OnMemberUpdated += h, h => clans.OnMemberUpdated -= h);
        listener.Follow<FriendRequest>(changed, h => friends.OnFriendRequestReceived += h, h => friends.OnFriendRequestReceived -= h);
        listener.Follow<FriendUser>(changed, h => friends.OnFriendAdded += h, h => friends.OnFriendAdded -= h);
        listener.Subscribe(changed, h => friends.OnFriendRequestAnswered += h, h => friends.OnFriendRequestAnswered -= h);
        listener.Subscribe(changed, h => friends.OnFriendRefreshed += h, h => friends.OnFriendRefreshed -= h);
    }

    /// <summary>Listens to one event, whatever it tells.</summary>
    public static void Follow<T>(this Component listener, Action changed, Action<Action<T>> add, Action<Action<T>> remove) =>
        listener.Subscribe<Action<T>>(_ => changed(), add, remove);
}
