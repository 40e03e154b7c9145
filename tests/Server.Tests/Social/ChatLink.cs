/*
 * Plays one chat client for the tests: it opens a socket with a hello, sends packed records and
 * turns what comes back into short text that can be compared as one string. SayAsync sends a
 * marked ChatTextCheck last and reads until that one returns, so no test has to guess how long to
 * wait.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Chat;

namespace Fennow.Server.Tests.Social;

/// <summary>Somebody's connection to the chat.</summary>
internal sealed class ChatLink(TestSocket socket) : IDisposable
{
    /// <summary>
    /// Negative, so that it does not collide with the numbers from 0 up that a test gives to its
    /// own checks.
    /// </summary>
    private const int EndMark = -1;

    public static async Task<ChatLink> OpenAsync(TestServices services, ChatConnect hello) =>
        new(await TestSocket.OpenAsync(services.Root, RootPath.Chat, ChatEnvelope.Pack(hello)));

    public static async Task<ChatLink> ConnectAsync(TestServices services, Person person)
    {
        var link = await OpenAsync(services, person.Hello());
        Assert.IsType<ChatConnected>(await link.NextAsync());
        return link;
    }

    /// <returns>Nothing when the chat has ended the connection.</returns>
    public async Task<object?> NextAsync() => await socket.NextTextAsync() is { } text ? ChatEnvelope.Unpack(text) : null;

    /// <summary>Sends records, or texts as they are, and tells in short all that has come once the chat has dealt with them.</summary>
    public async Task<string> SayAsync(params object[] messages)
    {
        foreach (var message in messages.Append(new ChatTextCheck { number = EndMark }))
        {
            await socket.SendAsync(message as string ?? ChatEnvelope.Pack(message));
        }

        var heard = new List<string>();
        // When the chat ends the connection first, NextAsync gives null, which passes this
        // pattern, and InShort then throws instead of letting the loop run on.
        while (await NextAsync() is not ChatTextCheck { number: EndMark } and var record)
        {
            heard.Add(InShort(record));
        }

        return string.Join(", ", heard);
    }

    /// <summary>
    /// A refusal without text and a failed subscription both become a bare "refused", so the arms
    /// with conditions must come first.
    /// </summary>
    public static string InShort(object? record) => record switch
    {
        ChatLine line => $"{line.sender}: {line.text}",
        ChatSubscribed { success: true } subscribed => $"[{string.Join(", ", subscribed.lines.Select(InShort))}]",
        ChatRefusal { text: not "" } refusal => $"refused '{refusal.text}': {refusal.reason}",
        ChatSubscribed or ChatRefusal => "refused",
        ChatStatus status => $"{status.user} {status.status} {status.message}".Trim(),
        ChatTextCheck check => $"{check.number} '{check.text}'",
        _ => throw new InvalidOperationException($"The chat has sent {record?.GetType().Name ?? "its end"}."),
    };

    public void Dispose() => socket.Dispose();
}
