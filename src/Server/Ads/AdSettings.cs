namespace Fennow.Server.Ads;

public sealed class AdSettings
{
    /// <summary>A video shortens a chest's time by this.</summary>
    public int chestMinutes;

    /// <summary>Gold for a campaign stage that was won again.</summary>
    public int replayGold;
}
