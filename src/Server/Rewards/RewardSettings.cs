namespace Fennow.Server.Rewards;

public sealed class RewardSettings
{
    /// <summary>So much more gold do wins, quests and daily gifts bring in each tier.</summary>
    public int goldPercentPerTier;

    /// <summary>For each orb that a player without anything left to learn would get.</summary>
    public int goldForOrb;
}
