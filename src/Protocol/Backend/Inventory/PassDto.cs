/*
 * Describes a pass by kind and period, with the server's time beside it.
 */
namespace Fennow.Protocol.Backend.Inventory;

public sealed class PassDto
{
    public EPassType passType;
    /// <summary>
    /// A flag of its own, not worked out from the timestamps below.
    /// </summary>
    public bool expired;
    public long startTimestamp;
    public long endTimestamp;
    public long currentServerTimestamp;

    public override string ToString() =>
        $"{passType} {startTimestamp}->{endTimestamp} now: {currentServerTimestamp}{(expired ? " EXPIRED" : "")}";
}
