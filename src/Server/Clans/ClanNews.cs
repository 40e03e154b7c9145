/*
 * Sends records to a clan's members and keeps a limited history of them as JSON in clan_events.
 * TellAll and TellLeaders look up their recipients in the members table at the time of the call,
 * so callers must mind whether they call before or after changing it. Remember stores without
 * sending, and Announce does both.
 */
using Fennow.Protocol.Backend.Push;
using Fennow.Protocol.Backend.Social;
using Fennow.Protocol.Json;
using Fennow.Server.Pushes;
using Fennow.Server.Storage;

namespace Fennow.Server.Clans;

/// <summary>Tells a clan what has happened, and keeps its history. The member who did it is told too: his game goes by the pushes.</summary>
internal sealed class ClanNews(ClanSettings settings, ServerClock clock, PushSockets pushes)
{
    public static GetGuildEventsHistoryResponse History(Transaction state, long clan) => new()
    {
        events = state.Rows(
            row => JSonConverter.ToObject<Message>(row.GetString(0))!, "SELECT message FROM clan_events WHERE clan = $0 ORDER BY id", clan),
    };

    public void Tell(Transaction state, int player, object record) => pushes.Send(state, player, record);

    public void TellAll(Transaction state, long clan, object record) =>
        Member.AllOf(state, clan).ForEach(member => Tell(state, member.Id, record));

    public void TellLeaders(Transaction state, long clan, object record) =>
        Member.AllOf(state, clan).FindAll(member => member.IsLeader).ForEach(leader => Tell(state, leader.Id, record));

    /// <summary>Tells all, and remembers it for those who are away.</summary>
    public void Announce(Transaction state, long clan, object record)
    {
        TellAll(state, clan, record);
        Remember(state, clan, record);
    }

    public void Remember(Transaction state, long clan, object record)
    {
        // The record's class name is stored as the type, so renaming such a class changes what new
        // history entries say.
        var message = new Message { id = clock.Milliseconds, type = record.GetType().Name, payload = record };
        state.Execute("INSERT INTO clan_events (clan, message) VALUES ($0, $1)", clan, JSonConverter.ToJSon(message));
        // Trims after each insert: it skips the newest maxHistoryEvents rows and deletes the rest.
        // With a limit of 50, the 51st event removes the oldest. SQLite accepts OFFSET only after
        // a LIMIT, and -1 means no limit.
        state.Execute(
            "DELETE FROM clan_events WHERE id IN (SELECT id FROM clan_events WHERE clan = $0 ORDER BY id DESC LIMIT -1 OFFSET $1)",
            clan, settings.maxHistoryEvents);
    }
}
