namespace Fennow.Server.Shop;

/// <summary>In milliseconds since 1970.</summary>
public sealed class WeekLongSettings
{
    public long start;
    public long end;
}
