namespace Fennow.Protocol.Json;

/// <summary>
/// A record that carries another one and names its kind. The name stands before the payload in the text,
/// or the payload is read as an empty object.
/// </summary>
public abstract class Envelope
{
    public string? type;
    public object? payload;

    /// <summary>The record that a name from the network stands for; nothing for a name that is not known here.</summary>
    internal abstract Type? PayloadRecord(string typeName);
}
