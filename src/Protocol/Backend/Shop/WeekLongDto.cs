namespace Fennow.Protocol.Backend.Shop;

/// <summary>The event that runs for a week, in milliseconds since 1970. Without times none runs.</summary>
public sealed class WeekLongDto
{
    public long? nowTimestamp;
    public long? endTimestamp;

    /// <summary>How far the device's clock is ahead; the client sets it when the answer comes.</summary>
    public long deltaWithServerTime;
    public bool viewed;
}
