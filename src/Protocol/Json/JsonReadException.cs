namespace Fennow.Protocol.Json;

/// <summary>A text is no JSON, or cannot be the record that was asked for.</summary>
public sealed class JsonReadException(string message) : Exception(message);
