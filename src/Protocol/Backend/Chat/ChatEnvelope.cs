/*
 * Wraps each chat record with its class name, so that the receiver can tell which type to read.
 * Pack and Unpack are the two ends of that path, and both rely on the names in one table.
 */
using Fennow.Protocol.Json;

namespace Fennow.Protocol.Backend.Chat;

/// <summary>What travels over the chat's socket, in both directions.</summary>
public sealed class ChatEnvelope : Envelope
{
    /// <summary>
    /// A new record must be listed here, or Unpack returns null for it. Renaming a class changes
    /// the name sent.
    /// </summary>
    private static readonly IReadOnlyDictionary<string, Type> records = new Type[]
    {
        typeof(ChatConnect),
        typeof(ChatConnected),
        typeof(ChatSubscribe),
        typeof(ChatSubscribed),
        typeof(ChatUnsubscribe),
        typeof(ChatPublish),
        typeof(ChatLine),
        typeof(ChatFollow),
        typeof(ChatUnfollow),
        typeof(ChatStatus),
        typeof(ChatTextCheck),
        typeof(ChatRefusal),
    }.ToDictionary(record => record.Name);

    public static string Pack(object record) => JSonConverter.ToJSon(new ChatEnvelope { type = record.GetType().Name, payload = record });

    /// <returns>Nothing unless the text holds one of the chat's records, whole.</returns>
    public static object? Unpack(string text) =>
        JSonConverter.Read<ChatEnvelope>(text) is { IsFaithful: true, Value.payload: { } record } && records.ContainsKey(record.GetType().Name)
            ? record
            : null;

    /// <summary>
    /// Gives null for an unlisted name.
    /// </summary>
    internal override Type? PayloadRecord(string typeName) => records.GetValueOrDefault(typeName);
}
