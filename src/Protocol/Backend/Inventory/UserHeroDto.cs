namespace Fennow.Protocol.Backend.Inventory;

/// <summary>The abilities that a player has learned for a hero.</summary>
public sealed class UserHeroDto
{
    public long heroId;

    /// <summary>Positions from 1, in the order in which they were learned.</summary>
    public int[] learnedSkills = [];
}
