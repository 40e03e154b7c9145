using Fennow.Protocol.Backend.Chat;
using Fennow.Protocol.Backend.Social;
using Fennow.Server.Clans;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Settings;
using Fennow.Server.Storage;

namespace Fennow.Server.Chat;

/// <summary>
/// The clans' conversations. Subscribing and publishing take their turn among the changes of the database: so no line
/// falls between the past ones and the new, and none reaches somebody who has just left the clan.
/// </summary>
internal sealed class ClanChannels(GameRules rules, ServerClock clock, Database database, Presence presence)
{
    private readonly int keptLines = rules.Settings.clan.maxChatMessage;

    // When each sender's last lines came. By player, so that a new connection does not begin a new count.
    private readonly Dictionary<int, Queue<long>> recentLines = [];

    public async Task SubscribeAsync(Visitor visitor, ChatSubscribe wanted) => await database.ChangeAsync<ChatSubscribed>(state =>
    {
        var answer = new ChatSubscribed { channel = wanted.channel };
        if (wanted.history >= 0 && ClanBehind(state, visitor, wanted.channel) is { } clan)
        {
            answer.success = true;
            answer.lines = state.Rows(
                row => Line(clan, row.GetInt64(0), row.GetInt32(1), row.GetString(2)),
                "SELECT number, sender, text FROM chat_lines WHERE clan = $0 ORDER BY number DESC LIMIT $1",
                clan, wanted.history);
            answer.lines.Reverse();
        }

        // In the order of the changes: the lines of earlier ones are among the past, and have been delivered by now.
        state.AfterCommit(() =>
        {
            if (answer.success)
            {
                presence.Subscribe(visitor, wanted.channel);
            }

            visitor.Send(answer);
        });
        return answer;
    });

    /// <returns>Nothing when the line was taken.</returns>
    public async Task<EChatRefusal?> PublishAsync(Visitor visitor, ChatPublish said)
    {
        if (!VisibleText.HasLetters(said.text) || !VisibleText.IsLine(said.text, SocialLimits.LongestChatLine))
        {
            return EChatRefusal.Unreadable;
        }

        var answer = await database.ChangeAsync(state => Publish(state, visitor, said));
        return answer.Refusal is not { } refusal ? null
            : refusal == Refusal.NotReady ? EChatRefusal.TooFast
            : EChatRefusal.NotMember;
    }

    private static long? ClanBehind(Transaction state, Visitor visitor, string channel) =>
        Member.Find(state, visitor.Player) is { } member && ChatNames.OfClan(member.ClanId) == channel ? member.ClanId : null;

    private static ChatLine Line(long clan, long number, int sender, string text) =>
        new() { channel = ChatNames.OfClan(clan), number = number, sender = ChatNames.OfUser(sender), text = text };

    private Answer<ChatLine> Publish(Transaction state, Visitor visitor, ChatPublish said)
    {
        if (ClanBehind(state, visitor, said.channel) is not { } clan)
        {
            return Refusal.Forbidden;
        }

        if (!CountLine(visitor.Player))
        {
            return Refusal.NotReady;
        }

        var number = (state.Value("SELECT MAX(number) FROM chat_lines WHERE clan = $0", clan) as long? ?? 0) + 1;
        var line = Line(clan, number, visitor.Player, rules.Words.Apply(said.text));
        state.Execute("INSERT INTO chat_lines VALUES ($0, $1, $2, $3)", clan, number, visitor.Player, line.text);
        state.Execute("DELETE FROM chat_lines WHERE clan = $0 AND number <= $1", clan, number - keptLines);
        var members = Member.AllOf(state, clan);
        state.AfterCommit(() => presence.Deliver(line, members.Select(member => member.Id)));
        return line;
    }

    /// <returns>False when the player has had his share for the moment.</returns>
    private bool CountLine(int player)
    {
        var (settings, now) = (rules.Settings.chat, clock.Milliseconds);
        recentLines.TryAdd(player, []);
        var times = recentLines[player];
        while (times.TryPeek(out var oldest) && Math.Abs(now - oldest) >= settings.burstSeconds * 1000L)
        {
            times.Dequeue();
        }

        if (times.Count >= settings.burstLines)
        {
            return false;
        }

        times.Enqueue(now);
        return true;
    }
}
