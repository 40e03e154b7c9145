/*
 * Wraps an array of decks, empty at first, in the shape of SaveDecksRequest.
 */
using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Protocol.Backend.Unsent;

public sealed class GetDecksResponse
{
    public DeckDto[] decks = [];
}
