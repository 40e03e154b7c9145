namespace Fennow.Server.Accounts;

public sealed class AccountSettings
{
    public int longestName;

    /// <summary>Shards for the first social account.</summary>
    public int linkReward;

    /// <summary>So many new players come from one address at once, and further ones each minute.</summary>
    public int newPlayersAtOnce;
    public int newPlayersPerMinute;

    /// <summary>Players who have never finished a match: so many at most, and for so long after their last visit.</summary>
    public int mostNewcomers;
    public int newcomerDays;
}
