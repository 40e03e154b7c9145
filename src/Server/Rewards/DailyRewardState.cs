namespace Fennow.Server.Rewards;

/// <summary>Where a player is in the week of daily rewards. Days of the week count from 1.</summary>
public sealed class DailyRewardState
{
    /// <summary>The first day of the week, in days since 1970.</summary>
    public long StartDay { get; set; }

    public List<int> Collected { get; set; } = [];

    public List<int> CollectedVip { get; set; } = [];
}
