namespace Fennow.Server.Accounts;

public sealed class AccountSettings
{
    public int longestName;

    /// <summary>Shards for the first social account.</summary>
    public int linkReward;
}
