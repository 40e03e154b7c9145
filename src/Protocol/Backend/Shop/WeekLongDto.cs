namespace Fennow.Protocol.Backend.Shop;

/// <summary>The event that runs for a week, in milliseconds since 1970. Without times none runs.</summary>
public sealed class WeekLongDto
{
    /// <summary>What it sells, a bundle of the type HARD_CURRENCY.</summary>
    public const long BundleId = 6;

    /// <summary>The gold pack that it points to.</summary>
    public const long GoldPackId = 11;

    public long? nowTimestamp;
    public long? endTimestamp;
    public bool viewed;
}
