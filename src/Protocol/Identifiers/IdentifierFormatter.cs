/*
 * Only the number travels, so the receiving side rebuilds the identifier through FromId, without
 * the name.
 */
using MessagePack;
using MessagePack.Formatters;

namespace Fennow.Protocol.Identifiers;

/// <summary>Identifiers in match messages: an array that holds only the integer.</summary>
public sealed class IdentifierFormatter<T> : IMessagePackFormatter<T>
    where T : struct, IIdentifier<T>
{
    public void Serialize(ref MessagePackWriter writer, T value, MessagePackSerializerOptions options)
    {
        writer.WriteArrayHeader(1);
        writer.Write(value.Id);
    }

    public T Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        if (reader.TryReadNil())
        {
            throw new MessagePackSerializationException("typecode is null, struct not supported");
        }

        var count = reader.ReadArrayHeader();
        // An empty array gives the number 0.
        var id = count > 0 ? reader.ReadInt32() : 0;
        // Further elements are passed over, so that the reader stands at the next value: [7, 8]
        // gives 7.
        for (var i = 1; i < count; i++)
        {
            reader.Skip();
        }

        return T.FromId(id);
    }
}
