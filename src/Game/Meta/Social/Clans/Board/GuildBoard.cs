/*
 * Holds the clan's events in memory, at most Capacity of them after a Fill. Fill parses, sorts and
 * cuts the history that the services send; afterwards Add appends single events and drops the
 * oldest when there are too many.
 */
using Fennow.Protocol.Backend.Push;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans.Board;

/// <summary>The newest events of the player's clan, oldest first.</summary>
internal sealed class GuildBoard
{
    private readonly List<GuildEvent> events = [];

    public IReadOnlyList<GuildEvent> Events => events;

    /// <summary>
    /// Needed before Fill: it starts at 0, and TakeLast(0) keeps nothing.
    /// </summary>
    public int Capacity { get; set; }

    /// <summary>Replaces all by what the services remember, in whatever order they tell it.</summary>
    public void Fill(IEnumerable<Message?> history, long playerId)
    {
        events.Clear();
        // OfType drops the nulls that Parse returns for unknown entries. Sorting comes before the
        // cut, so the newest stay: with room for 3, the times 5, 1, 4, 2 become 2, 4, 5.
        events.AddRange(history.Select(entry => Parse(entry, playerId)).OfType<GuildEvent>().OrderBy(static entry => entry.Timestamp).TakeLast(Capacity));
    }

    public void Add(GuildEvent entry)
    {
        // Appended without sorting, so the caller must add events in the order of their time.
        events.Add(entry);
        if (events.Count > Capacity)
        {
            events.RemoveAt(0);
        }
    }

    public CardRequestEvent? GetCardRequest(long userID) => events.OfType<CardRequestEvent>().FirstOrDefault(request => request.UserID == userID);

    public void RemoveCardRequests(long userID) => events.RemoveAll(entry => entry is CardRequestEvent && entry.UserID == userID);

    public void Clear() => events.Clear();

    /// <summary>
    /// A card request brings its own timestamp; for the others entry.id serves as the time, and
    /// Fill sorts both kinds together.
    /// </summary>
    private static GuildEvent? Parse(Message? entry, long playerId) => entry?.payload switch
    {
        CardRequestEventDto request => new CardRequestEvent(request, request.userId == playerId),
        MemberJoinedEventDto joined => new GuildMemberEvent(entry.id, joined.userId, joined.name, EGuildMemberEventType.Joined),
        MemberQuitEventDto quit => new GuildMemberEvent(entry.id, quit.userId, quit.name, EGuildMemberEventType.Left),
        MemberKickedEventDto kicked => new GuildMemberEvent(entry.id, kicked.userId, kicked.name, EGuildMemberEventType.Left),
        MemberRankUpdatedEventDto ranked => new GuildMemberEvent(entry.id, ranked.userId, ranked.name, GuildMemberEvent.TypeOfNewRank(ranked.rank)),
        GuildCreatedEventDto created => new GuildCreatedEvent(
            entry.id, created.userId, created.userName, created.guildId, created.guildName, created.icon),
        _ => null,
    };
}
