using Fennow.Engine.Tasks;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Meta.Social.Clans.Board;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans;

/// <summary>
/// The player's clan, or their applications to clans. A command returns at once and its outcome comes as an event; the
/// clan itself changes when the services push the change, which may be before that or after.
/// </summary>
public interface IGuildModule : IBaseModule
{
    /// <summary>Nothing after a failure; so too for both leaderboards.</summary>
    UEventHandler<IReadOnlyList<GuildDto>?> OnGuildSearched { get; }

    UEventHandler<GetGuildMembersLeaderboardResponse?> OnGuildMemberLeaderboard { get; }

    UEventHandler<GetGuildsLeaderboardResponse?> OnGuildsLeaderboard { get; }

    UEventHandler<EGuildError> OnGuildCreated { get; }

    UEventHandler<EGuildError> OnGuildDeleted { get; }

    UEventHandler<EGuildError> OnGuildUpdated { get; }

    UEventHandler<EGuildError> OnCardRequestSent { get; }

    UEventHandler<EGuildError> OnMemberKicked { get; }

    UEventHandler<EGuildError> OnRankUpdated { get; }

    UEventHandler<GuildDto> OnJoinRequestPosted { get; }

    /// <summary>Joining, quitting, answering an applicant or giving a card has failed.</summary>
    UEventHandler<EGuildError> OnCommandFailed { get; }

    /// <summary>Like the next, not raised by a refresh.</summary>
    UEventHandler<GuildDefinition> OnGuildJoined { get; }

    UEventHandler<ELeaveReason> OnGuildLeft { get; }

    UEventHandler<GuildUserDto> OnJoinRequestReceived { get; }

    UEventHandler<GuildMember> OnMemberJoined { get; }

    /// <summary>The player was refused, or an applicant of the player's clan.</summary>
    UEventHandler<MemberRefusedEventDto> OnMemberRejected { get; }

    UEventHandler<GuildMember> OnMemberLeft { get; }

    /// <summary>A member has another rank.</summary>
    UEventHandler<GuildMember> OnMemberUpdated { get; }

    /// <summary>The clan's settings or its average have changed.</summary>
    UEventHandler OnGuildUpdateReceived { get; }

    UEventHandler<GuildEvent> OnGuildEventReceived { get; }

    UEventHandler<ChatMessage> OnGuildMessageReceived { get; }

    UEventHandler<GuildMember> OnGuildMemberStatusUpdated { get; }

    /// <summary>A card was asked for or given.</summary>
    UEventHandler<CardRequestEvent> OnCardRequestUpdated { get; }

    /// <summary>True with the news of the player's chest. False does not mean that none waits.</summary>
    UEventHandler<bool> OnGuildObjectiveCompleted { get; }

    UEventHandler<int> OnObjectiveUpdated { get; }

    /// <summary>Pushes may have been missed. The module leaves it to the screens to refresh.</summary>
    UEventHandler OnRefreshNeeded { get; }

    UEventHandler OnGuildRefreshed { get; }

    GuildModuleConfig Config { get; }

    EGuildStatus GuildStatus { get; }

    GuildDefinition? CurrentGuild { get; }

    /// <summary>The player's own record in the clan.</summary>
    GuildMember? CurrentMember { get; }

    /// <summary>Oldest first, as is the board.</summary>
    IReadOnlyList<ChatMessage> GuildConversation { get; }

    IReadOnlyList<GuildEvent> GuildEvents { get; }

    /// <summary>The players who wait for an answer from this one's clan.</summary>
    IReadOnlyList<GuildUserDto> PendingJoinRequestList { get; }

    /// <summary>From when epic cards can be asked for. All dates are by this machine's clock.</summary>
    DateTimeOffset CardRequestEpicStart { get; }

    DateTimeOffset CardRequestEpicEnd { get; }

    /// <summary>When the player may ask for a card again.</summary>
    DateTimeOffset TradeCooldown { get; }

    /// <summary>Until a refresh has succeeded.</summary>
    bool RefreshNeeded { get; }

    /// <summary>Whether there is something to show while a refresh is under way.</summary>
    bool HasState { get; }

    /// <summary>Fetches all anew, in the place of a refresh that is under way. What cannot be fetched stays as it is.</summary>
    FrameTask RefreshGuild();

    void SearchGuild(SearchGuildRequest request);

    /// <summary>The members of the player's own clan take their trophies and names from its answer.</summary>
    /// <param name="page">From 1.</param>
    void GetMemberLeaderboard(long guildID, int page, int size);

    /// <param name="page">From 1.</param>
    void GetGuildsLeaderboard(int page, int size);

    void SendJoinRequest(GuildDto guild);

    void AnswerJoinRequest(long userId, bool accepted);

    void QuitGuild();

    void CreateGuild(GuildDto guild);

    void DeleteGuild();

    /// <summary>The name stays.</summary>
    void UpdateGuild(GuildDto guild);

    void UpdateMemberRank(GuildMember member, GuildRank newRank);

    void KickMember(GuildMember member);

    void SendCardRequest(long cardID);

    /// <summary>Gives one copy.</summary>
    FrameTask AnswerCardRequest(CardRequestEvent request);

    /// <returns>Whether the line has left. It enters the conversation when the chat hands it back.</returns>
    bool SendGuildMessage(string text);

    /// <summary>Completed or not.</summary>
    CardRequestEvent? GetCardRequest(long userID);

    /// <summary>Never in the past: with each period that has ended it moves on, and the clan's trophies begin anew.</summary>
    DateTimeOffset GetObjectiveResetDate();

    /// <summary>How the player stands with a clan that they have applied to or were kicked from.</summary>
    GuildUserStatusDto? GetActiveJoinRequest(long guildID);

    /// <summary>When a clan that has refused or kicked the player takes their request again.</summary>
    DateTimeOffset ClosedUntil(long guildID);

    GuildMember? GetGuildMember(long userID);

    /// <summary>Without the master.</summary>
    int GetGuildOfficerCount();

    int GetOnlineMemberCount();
}
