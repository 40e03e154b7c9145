/*
 * Runs the chat over a websocket, one ServeAsync call for each connection. The first message must
 * prove who the player is; after that he enters the shared Presence, and each further text is
 * unpacked and goes through HearAsync to TakeAsync, which picks the action by message type. Clan
 * channels handle publishing and subscribing, Presence handles following and status, and the
 * database is asked for sessions and for whom a player may see. Leaving Presence ends the visit,
 * however the connection stops.
 */
using Fennow.Protocol.Backend.Chat;
using Fennow.Protocol.Backend.Social;
using Fennow.Server.Accounts;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Settings;
using Fennow.Server.Storage;
using Microsoft.AspNetCore.Http;

namespace Fennow.Server.Chat;

/// <summary>The chat's websocket: finds out who is there, and takes each of his messages to whom it concerns.</summary>
internal sealed class ChatService
{
    /// <summary>
    /// Serves as both interval and timeout, so a dead line is noticed after roughly 40 seconds at
    /// most.
    /// </summary>
    private static readonly TimeSpan ping = TimeSpan.FromSeconds(20);

    private readonly GameRules rules;
    private readonly Database database;
    private readonly Presence presence = new();
    private readonly ClanChannels channels;

    public ChatService(GameRules rules, ServerClock clock, Database database)
    {
        (this.rules, this.database) = (rules, database);
        // The channels get the same Presence that ServeAsync enters visitors into; with one of
        // their own they would not find them.
        channels = new ClanChannels(rules, clock, database, presence);
    }

    /// <summary>Serves one socket from its opening to its end.</summary>
    public async Task ServeAsync(HttpContext context)
    {
        // Without an answer to its pings a connection ends: whose line died silently would stay online.
        var accepted = await context.WebSockets.AcceptWebSocketAsync(new WebSocketAcceptContext { KeepAliveInterval = ping, KeepAliveTimeout = ping });
        await using var socket = new TextSocket(accepted, context);
        // Silence, a malformed greeting or a wrong token all give null here, and the return then
        // disposes the socket without a reply.
        if (PlayerBehind(await socket.ReceiveGreetingAsync(TimeSpan.FromSeconds(rules.Settings.push.authSeconds))) is not { } player)
        {
            return;
        }

        var visitor = new Visitor(player, socket);
        visitor.Send(new ChatConnected());
        try
        {
            // Inside the try, so that Leave runs even when Enter or the listening fails; otherwise
            // the visitor could stay listed as present.
            presence.Enter(visitor);
            await socket.ListenAsync(text => HearAsync(visitor, ChatEnvelope.Unpack(text)));
        }
        finally
        {
            presence.Leave(visitor);
        }
    }

    /// <returns>Nothing when one of them is no user's name.</returns>
    private static HashSet<long>? Users(string[] names) =>
        Array.ConvertAll(names, ChatNames.UserOf) is var users && !users.Contains(null) ? [.. users.OfType<long>()] : null;

    /// <summary>
    /// The app id and version are compared before the database is read. The token must belong to a
    /// session with a player, which shuts out one that still has to choose an account, and the user
    /// named in the greeting must be that same player.
    /// </summary>
    private int? PlayerBehind(string? first) =>
        first is not null && ChatEnvelope.Unpack(first) is ChatConnect { appId: RootRoutes.Local, appVersion: ChatConnect.Version } hello
        && database.Read(state => Sessions.ByToken(state, hello.token)) is { HasPlayer: true } session
        && ChatNames.UserOf(hello.userId) == session.Player
            ? session.Player
            : null;

    /// <summary>Whose status a player may see: that of friends and of the own clan.</summary>
    private List<long> VisibleTo(int player) => database.Read(state => state.Rows(
        row => row.GetInt64(0),
        """
        SELECT other FROM friends WHERE player = $0 AND status = $1
        UNION SELECT player FROM members WHERE clan = (SELECT clan FROM members WHERE player = $0)
        """,
        player, (int)FriendStatus.ACCEPTED));

    private async Task HearAsync(Visitor visitor, object? message)
    {
        if (!await TakeAsync(visitor, message))
        {
            visitor.Send(new ChatRefusal { request = message?.GetType().Name ?? "" });
        }
    }

    /// <summary>
    /// True means that the message has been dealt with, even if publishing was refused, since that
    /// refusal is sent here with its reason and text. False makes HearAsync send the general one; a
    /// case whose condition fails also ends there.
    /// </summary>
    private async Task<bool> TakeAsync(Visitor visitor, object? message)
    {
        switch (message)
        {
            case ChatPublish said:
                if (await channels.PublishAsync(visitor, said) is { } reason)
                {
                    visitor.Send(new ChatRefusal { request = nameof(ChatPublish), reason = reason, text = said.text });
                }

                return true;
            case ChatSubscribe wanted:
                await channels.SubscribeAsync(visitor, wanted);
                return true;
            case ChatUnsubscribe unwanted:
                presence.Unsubscribe(visitor, unwanted.channel);
                return true;
            case ChatFollow follow when Users(follow.users) is { } users:
                // Users he may not see are dropped without a word: asking for 5 and 9 when only 5
                // is a friend or clan mate follows 5 alone. The friends and clan are read afresh
                // for each such message.
                presence.Follow(visitor, users.Intersect(VisibleTo(visitor.Player)));
                return true;
            case ChatUnfollow unfollow when Users(unfollow.users) is { } users:
                presence.Unfollow(visitor, users);
                return true;
            case ChatStatus own when Enum.IsDefined(own.status) && VisibleText.IsLine(own.message ?? "", SocialLimits.LongestChatLine):
                // An empty message is stored as null, and any other passes the word filter before
                // others can see it.
                presence.SetStatus(visitor, own.status, string.IsNullOrEmpty(own.message) ? null : rules.Words.Apply(own.message));
                return true;
            case ChatTextCheck { text.Length: <= SocialLimits.LongestDescription } check:
                // The number goes back unchanged, so the client can tell which of its texts this
                // answers.
                visitor.Send(new ChatTextCheck { number = check.number, text = rules.Words.Apply(check.text) });
                return true;
            default:
                return false;
        }
    }
}
