using Fennow.Protocol.Match.Commands;
using MessagePack;

namespace Fennow.Protocol.Match;

/// <summary>
/// Match records to bytes and back. A record is an array of its fields in the order of their keys; a reader skips what a
/// newer sender adds and gives zero values to what an older one leaves out.
/// </summary>
public static class Serializer
{
    private static readonly MessagePackSerializerOptions options =
        MessagePackSerializerOptions.Standard.WithSecurity(MessagePackSecurity.UntrustedData);

    /// <summary>Compiles what writes and reads each kind of record, on any thread. Otherwise the first of its kind holds up a frame.</summary>
    public static void Prepare()
    {
        // A record without a field, which leaves all at zero.
        byte[] empty = [0x90];
        foreach (var type in typeof(Serializer).Assembly.GetTypes())
        {
            if (!type.IsAbstract && type.IsDefined(typeof(MessagePackObjectAttribute), inherit: false))
            {
                MessagePackSerializer.Serialize(type, MessagePackSerializer.Deserialize(type, empty, options), options);
            }
        }
    }

    public static byte[] Serialize<T>(T value) => MessagePackSerializer.Serialize(value, options);

    public static Decoded<T> Deserialize<T>(ReadOnlyMemory<byte> bytes)
    {
        try
        {
            return new(MessagePackSerializer.Deserialize<T>(bytes, options));
        }
        catch (MessagePackSerializationException exception)
        {
            return new(default, Reason(exception));
        }
    }

    /// <summary>The content of a game event: the command as its own record, whatever type the caller knows it by.</summary>
    public static byte[] SerializeCommand(BaseCommandDto command) =>
        MessagePackSerializer.Serialize(command.GetType(), command, options);

    /// <summary>Reads the command that an event of this code carries. Only errors come without one.</summary>
    public static Decoded<BaseCommandDto> DeserializeCommand(byte code, ReadOnlyMemory<byte> content)
    {
        if (!GameEventCode.TryGet(code, out var eventCode))
        {
            return new(null, $"No game event has the code {code}.");
        }

        try
        {
            return MessagePackSerializer.Deserialize(eventCode.Type, content, options) is BaseCommandDto command
                ? new(command)
                : new(null, $"The event \"{eventCode.DebugName}\" carries no command.");
        }
        catch (MessagePackSerializationException exception)
        {
            return new(null, Reason(exception));
        }
    }

    /// <summary>
    /// Whether a list in these bytes has more entries than that. An empty record is one byte long and a hundred in memory, so
    /// whoever reads what strangers send asks this first.
    /// </summary>
    public static bool HasLongerList(ReadOnlyMemory<byte> bytes, int entries)
    {
        var reader = new MessagePackReader(bytes);
        try
        {
            while (!reader.End)
            {
                if (reader.NextMessagePackType != MessagePackType.Array)
                {
                    reader.Skip();
                }
                else if (reader.ReadArrayHeader() > entries)
                {
                    return true;
                }
            }
        }
        catch (Exception unreadable) when (unreadable is MessagePackSerializationException or EndOfStreamException or ArgumentException or OverflowException)
        {
            // Reading the record will fail in the same place.
        }

        return false;
    }

    // The outer error only names the type; the inner ones say what was wrong with the bytes.
    private static string Reason(Exception exception) =>
        exception.InnerException is { } inner ? $"{exception.Message} {Reason(inner)}" : exception.Message;
}
