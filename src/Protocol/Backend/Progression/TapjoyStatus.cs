/*
 * Tells how many rewards remain in a period, with its start and the current time.
 */
namespace Fennow.Protocol.Backend.Progression;

public sealed class TapjoyStatus
{
    public string location = "";
    public long periodStartTimestamp;
    public long currentTimestamp;
    public int rewardsRemaining;
}
