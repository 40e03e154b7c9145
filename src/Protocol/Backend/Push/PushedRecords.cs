using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Protocol.Backend.Push;

/// <summary>The records that a message can carry. A name from the network means one of these or nothing.</summary>
internal static class PushedRecords
{
    private static readonly IReadOnlyDictionary<string, Type> byName = new Type[]
    {
        typeof(AuthRequest),
        typeof(Acknowledge),
        typeof(SocketExceptionResponse),
        typeof(UserJoinedRoom),
        typeof(UserLeftRoom),
        typeof(EndOfGamePlayerUpdate),
        typeof(ReduceChestTimerResponse),
        typeof(TapjoyDoubleCoinResponse),
        typeof(GiveCampaignReplayRewardResponse),
        typeof(FriendDto),
        typeof(CardRequestEventDto),
        typeof(MemberJoinedEventDto),
        typeof(MemberQuitEventDto),
        typeof(MemberKickedEventDto),
        typeof(MemberRankUpdatedEventDto),
        typeof(MemberRefusedEventDto),
        typeof(JoinRequestReceivedEventDto),
        typeof(GuildCreatedEventDto),
        typeof(GuildUpdatedEventDto),
        typeof(GuildDeletedEventDto),
        typeof(GuildObjectiveUpdatedDto),
        typeof(GuildLeaderboardUpdateDto),
        typeof(GuildChestAddedEventDto),
        typeof(HardCurrencyBonusEventDto),
    }.ToDictionary(record => record.Name);

    /// <summary>A refusal is the same record here as in the answer to a request, under the name that the game has for it.</summary>
    public static Type? Named(string name) => name == "ServerExceptionResponse" ? typeof(ServerException) : byName.GetValueOrDefault(name);
}
