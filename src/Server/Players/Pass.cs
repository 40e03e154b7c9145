using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Server.Players;

/// <summary>A right that runs for a while. Times are seconds since 1970.</summary>
public sealed class Pass
{
    public EPassType Kind { get; set; }

    public long Start { get; set; }

    public long End { get; set; }

    public PassDto Answer(ServerClock clock) => new()
    {
        passType = Kind,
        expired = clock.Seconds >= End,
        startTimestamp = Start,
        endTimestamp = End,
        currentServerTimestamp = clock.Seconds,
    };
}
