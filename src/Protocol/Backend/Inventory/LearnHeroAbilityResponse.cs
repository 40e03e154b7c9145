namespace Fennow.Protocol.Backend.Inventory;

public sealed class LearnHeroAbilityResponse
{
    public int abilityOrbsDelta;

    /// <summary>For the orbs that are left once every ability is learned.</summary>
    public int softCurrencyDelta;

    /// <summary>All that the hero now knows.</summary>
    public int[] learnedSkills = [];
}
