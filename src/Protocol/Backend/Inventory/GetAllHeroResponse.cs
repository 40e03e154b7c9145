/*
 * Carries learned abilities by hero, not the hero descriptions that GetHeroesResponse holds.
 */
namespace Fennow.Protocol.Backend.Inventory;

public sealed class GetAllHeroResponse
{
    public UserHeroDto[] heroes = [];
}
