/*
 * Wraps HeroDto records, which describe heroes of the game, not a player's progress.
 */
namespace Fennow.Protocol.Backend.Inventory;

public sealed class GetHeroesResponse
{
    public HeroDto[] heroes = [];
}
