using Fennow.Protocol.Json;

namespace Fennow.Protocol.Backend.Push;

/// <summary>What travels over the push socket, in both directions.</summary>
public sealed class Message : Envelope
{
    /// <summary>Rises with each message to a user; 0 in what the client sends, but for acknowledgements.</summary>
    public long id;

    internal override Type? PayloadRecord(string typeName) => PushedRecords.Named(typeName);
}
