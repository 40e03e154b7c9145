/*
 * Names the hero and the position of the ability to learn; LearnHeroAbilityResponse lists the
 * result.
 */
namespace Fennow.Protocol.Backend.Inventory;

public sealed class LearnHeroAbilityRequest
{
    public long heroId;
    public int abilityPosition;
}
