using System.Globalization;

namespace Fennow.Protocol.Identifiers;

/// <summary>An entry of the command queue, numbered by the match. <see cref="Invalid"/> was never queued.</summary>
public readonly record struct QueueId(int Id)
{
    public static QueueId Invalid => new(-1);

    public bool IsValid => this != Invalid;

    public override string ToString() => Id.ToString(CultureInfo.InvariantCulture);
}
