using Fennow.Engine.Objects;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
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
        listener.Follow(changed, clans.OnGuildRefreshed);
        listener.Follow(changed, clans.OnGuildUpdateReceived);
        listener.Follow(changed, clans.OnGuildJoined);
        listener.Follow(changed, clans.OnGuildLeft);
    }

    /// <summary>Who is in the clan, with which rank, and who of them is online.</summary>
    public static void FollowMembers(this Component listener, Action changed)
    {
        var clans = GameEngine.Module<IGuildModule>();
        listener.Follow(changed, clans.OnMemberJoined);
        listener.Follow(changed, clans.OnMemberLeft);
        listener.Follow(changed, clans.OnMemberUpdated);
        listener.Follow(changed, clans.OnGuildMemberStatusUpdated);
    }

    /// <summary>The player's own applications to clans.</summary>
    public static void FollowApplications(this Component listener, Action changed)
    {
        var clans = GameEngine.Module<IGuildModule>();
        listener.Follow(changed, clans.OnJoinRequestPosted);
        listener.Follow(changed, clans.OnMemberRejected);
    }

    /// <summary>Who waits for the player's answer, to join the clan or to be friends. Another clan has other applicants: follow that too.</summary>
    public static void FollowRequests(this Component listener, Action changed)
    {
        var (clans, friends) = (GameEngine.Module<IGuildModule>(), GameEngine.Module<IFriendModule>());
        listener.Follow(changed, clans.OnJoinRequestReceived);
        listener.Follow(changed, clans.OnMemberRejected);
        listener.Follow(changed, clans.OnMemberJoined);
        listener.Follow(changed, clans.OnMemberUpdated);
        listener.Follow(changed, friends.OnFriendRequestReceived);
        listener.Follow(changed, friends.OnFriendAdded);
        listener.Follow(changed, friends.OnFriendRequestAnswered);
        listener.Follow(changed, friends.OnFriendRefreshed);
    }

    /// <summary>Listens to one event, whatever it tells.</summary>
    public static void Follow<T>(this Component listener, Action changed, UEventHandler<T> source) => listener.Subscribe(_ => changed(), source);

    private static void Follow(this Component listener, Action changed, UEventHandler source) => listener.Subscribe(changed.Invoke, source);
}
