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
    private static readonly TimeSpan ping = TimeSpan.FromSeconds(20);

    private readonly GameRules rules;
    private readonly ServerClock clock;
    private readonly Database database;
    private readonly Presence presence = new();
    private readonly ClanChannels channels;

    public ChatService(GameRules rules, ServerClock clock, Database database)
    {
        (this.rules, this.clock, this.database) = (rules, clock, database);
        channels = new ClanChannels(rules, clock, database, presence);
    }

    /// <summary>Serves one socket from its opening to its end.</summary>
    public async Task ServeAsync(HttpContext context)
    {
        // Without an answer to its pings a connection ends: whose line died silently would stay online.
        var accepted = await context.WebSockets.AcceptWebSocketAsync(new WebSocketAcceptContext { KeepAliveInterval = ping, KeepAliveTimeout = ping });
        await using var socket = new TextSocket(accepted, context);
        if (PlayerBehind(await socket.ReceiveGreetingAsync(TimeSpan.FromSeconds(rules.Settings.push.authSeconds))) is not { } player)
        {
            return;
        }

        ConnectionGate.Recognise(context, player);
        var visitor = new Visitor(player, socket, rules.Settings.chat);
        visitor.Send(new ChatConnected());
        presence.Enter(visitor);
        try
        {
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

    private int? PlayerBehind(string? first) =>
        first is not null && ChatEnvelope.Unpack(first) is ChatConnect { appId: RootRoutes.Local, appVersion: ChatConnect.Version } hello
        && database.Read(state => Sessions.ByToken(state, hello.token)) is { HasPlayer: true } session
        && ChatNames.UserOf(hello.userId) == session.Player
            ? session.Player
            : null;

    private async Task HearAsync(Visitor visitor, object? message)
    {
        if (!visitor.Messages.TryTake(1, clock.Elapsed))
        {
            visitor.Dismiss();
        }
        else if (!await TakeAsync(visitor, message))
        {
            visitor.Send(new ChatRefusal { request = message?.GetType().Name ?? "" });
        }
    }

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
                return presence.Follow(visitor, users);
            case ChatUnfollow unfollow when Users(unfollow.users) is { } users:
                presence.Unfollow(visitor, users);
                return true;
            case ChatStatus own when Enum.IsDefined(own.status) && VisibleText.IsLine(own.message ?? "", SocialLimits.LongestChatLine):
                presence.SetStatus(visitor, own.status, string.IsNullOrEmpty(own.message) ? null : rules.Words.Apply(own.message));
                return true;
            case ChatTextCheck { text.Length: <= SocialLimits.LongestDescription } check:
                visitor.Send(new ChatTextCheck { number = check.number, text = rules.Words.Apply(check.text) });
                return true;
            default:
                return false;
        }
    }
}
