namespace Fennow.Protocol.Backend.Balancing;

/// <summary>What reaching a level gives.</summary>
public sealed class ProgressionRewardDto
{
    public int level;
    public string type = "";
    public int xpGained;
    public int abilityOrbGained;

    /// <summary>In the place of the orbs, for a player who has learned every ability.</summary>
    public int softCurrencyForOrbs;
}
