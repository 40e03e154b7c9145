/*
 * Wraps the decks of an answer; the array starts empty, not null.
 */
namespace Fennow.Protocol.Backend.Inventory;

public sealed class GetDecksResponse
{
    public DeckDto[] decks = [];
}
