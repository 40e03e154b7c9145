/*
 * Carries a count of ability orbs, where LearnHeroAbilityResponse carries a change.
 */
namespace Fennow.Protocol.Backend.Inventory;

public sealed class UserAbilityOrbsDto
{
    public int abilityOrbs;
}
