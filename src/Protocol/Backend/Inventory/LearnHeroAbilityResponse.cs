namespace Fennow.Protocol.Backend.Inventory;

public sealed class LearnHeroAbilityResponse
{
    public int abilityOrbsDelta;

    /// <summary>All that the hero now knows.</summary>
    public int[] learnedSkills = [];
}
