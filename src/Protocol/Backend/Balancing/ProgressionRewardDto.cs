namespace Fennow.Protocol.Backend.Balancing;

/// <summary>What reaching a level gives.</summary>
public sealed class ProgressionRewardDto
{
    public int level;
    public string type = "";
    public int xpGained;
    public int abilityOrbGained;
}
