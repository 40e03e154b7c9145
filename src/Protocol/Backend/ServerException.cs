using Fennow.Protocol.Json;

namespace Fennow.Protocol.Backend;

/// <summary>A refusal, as the services answer it.</summary>
public sealed class ServerException : Envelope
{
    internal override Type? PayloadRecord(string typeName) => typeName == nameof(ErrorInfo) ? typeof(ErrorInfo) : null;
}
