using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression.Quests;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Game.Meta.Social.Friends;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Tests.UI.Hub;

/// <summary>A clan, friends and quests that never change.</summary>
internal sealed class TestSocialModules(GuildRank rank, int applicants, int friendRequests, params (int Done, int Goal)[] quests)
    : BaseModule, IGuildModule, IFriendModule, IQuestModule
{
#pragma warning disable CS0067 // Never raised.
    public event Action<GuildUserDto>? OnJoinRequestReceived;

    public event Action<GuildMember>? OnMemberJoined;

    public event Action<MemberRefusedEventDto>? OnMemberRejected;

    public event Action<FriendRequest>? OnFriendRequestReceived;

    public event Action? OnGuildRefreshed, OnFriendRequestAnswered, OnFriendRefreshed, QuestUpdated;
#pragma warning restore CS0067

    public override string Id => nameof(TestSocialModules);

    public override long InitTimeout => -1;

    public GuildModuleConfig Config { get; } = new();

    public EGuildStatus GuildStatus => EGuildStatus.Member;

    public GuildDefinition CurrentGuild { get; } = new(new GuildDto());

    public GuildMember CurrentMember { get; } = new(new GuildMemberDto { rank = rank });

    public IReadOnlyList<GuildUserDto> PendingJoinRequestList => [.. Enumerable.Repeat(new GuildUserDto(), applicants)];

    public IReadOnlyList<FriendRequest> PendingFriendRequests => [.. Enumerable.Repeat(new FriendRequest(new FriendDto()), friendRequests)];

    public FriendUser? GetFriend(long userID) => null;

    public IReadOnlyList<ActiveQuestDto> ActiveQuests => [.. quests.Select(static (quest, id) => new ActiveQuestDto { questId = id, progression = quest.Done })];

    public DailyQuestDto GetQuestInfo(long id) =>
        new() { questIdToReferenceId = [.. quests.Select(static (quest, id) => new DailyQuestReferenceDto { questId = id, goal = quest.Goal })] };

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }
}
