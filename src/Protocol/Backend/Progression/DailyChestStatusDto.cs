namespace Fennow.Protocol.Backend.Progression;

/// <summary>When each of the two free chests of the day can be opened, in seconds since 1970.</summary>
public sealed class DailyChestStatusDto
{
    public long dailyChest1UnlockTime;
    public long dailyChest2UnlockTime;
}
