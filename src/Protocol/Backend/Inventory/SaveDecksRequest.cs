/*
 * Carries decks to store, in the same DeckDto form that GetDecksResponse returns.
 */
namespace Fennow.Protocol.Backend.Inventory;

public sealed class SaveDecksRequest
{
    public DeckDto[] decks = [];
}
