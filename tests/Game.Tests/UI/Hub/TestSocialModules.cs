/*
 * Plays the guild and the friend module in one object, with its answers set by the constructor:
 * the rank goes to the current member, and the two counts set how long the pending lists are.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Game.Meta.Social.Friends;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Tests.UI.Hub;

/// <summary>A clan and friends that never change.</summary>
internal sealed class TestSocialModules(GuildRank rank, int applicants, int friendRequests)
    : BaseModule, IGuildModule, IFriendModule
{
#pragma warning disable CS0067 // Never raised.
    public event Action<GuildUserDto>? OnJoinRequestReceived;

    public event Action<GuildMember>? OnMemberJoined;

    public event Action<MemberRefusedEventDto>? OnMemberRejected;

    public event Action<FriendRequest>? OnFriendRequestReceived;

    public event Action? OnGuildRefreshed, OnFriendRequestAnswered, OnFriendRefreshed;
#pragma warning restore CS0067

    public override string Id => nameof(TestSocialModules);

    public override long InitTimeout => -1;

    public GuildModuleConfig Config { get; } = new();

    public EGuildStatus GuildStatus => EGuildStatus.Member;

    public GuildDefinition CurrentGuild { get; } = new(new GuildDto());

    public GuildMember CurrentMember { get; } = new(new GuildMemberDto { rank = rank });

    /// <summary>
    /// One blank request repeated, so only the count says anything. Zero gives an empty list, and a
    /// negative count throws when the list is read. The list is made on each read.
    /// </summary>
    public IReadOnlyList<GuildUserDto> PendingJoinRequestList => [.. Enumerable.Repeat(new GuildUserDto(), applicants)];

    public IReadOnlyList<FriendRequest> PendingFriendRequests => [.. Enumerable.Repeat(new FriendRequest(new FriendDto()), friendRequests)];

    public FriendUser? GetFriend(long userID) => null;

    protected override IEnumerator Initialize_Internal()
    {
        // An iterator must contain a yield; this one ends at its first step, so there is nothing
        // to wait for.
        yield break;
    }
}
