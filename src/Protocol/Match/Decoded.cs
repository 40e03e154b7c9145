namespace Fennow.Protocol.Match;

/// <summary>What came out of received bytes: a value (null when the sender wrote none) or the reason why it cannot be read.</summary>
public readonly record struct Decoded<T>(T? Value, string? Error = null)
{
    public bool IsValid => Error is null;
}
