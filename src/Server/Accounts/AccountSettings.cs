namespace Fennow.Server.Accounts;

public sealed class AccountSettings
{
    public int longestName;

    /// <summary>Shards for the first social account.</summary>
    public int linkReward;

    /// <summary>So many new players come from one address at once, and further ones each minute.</summary>
    public int newPlayersAtOnce;
    public int newPlayersPerMinute;

    /// <summary>So many players are kept who have never finished a match.</summary>
    public int keptNewcomers;
}
