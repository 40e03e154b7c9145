namespace Fennow.Protocol.Json;

/// <summary>What came out of reading a text from the network.</summary>
/// <param name="Value">Nothing after a failure, and for an empty text or a null.</param>
/// <param name="Failure">Why the text could not be read at all.</param>
/// <param name="Misfits">One line for each value that did not fit its member, which kept its default.</param>
/// <param name="UnknownMembers">Names that the records do not have. Peers may be newer; in a file of ours they are typing errors.</param>
public sealed record JsonReading<T>(
    T? Value, string? Failure, IReadOnlyList<string> Misfits, IReadOnlyList<string> UnknownMembers)
{
    /// <summary>A record came, and every value in it found its place.</summary>
    public bool IsFaithful => Value is not null && Failure is null && Misfits.Count == 0;
}
