namespace Fennow.Server.Rewards;

public sealed class RewardSettings
{
    /// <summary>So much more gold do wins and daily gifts bring in each tier.</summary>
    public int goldPercentPerTier;
}
