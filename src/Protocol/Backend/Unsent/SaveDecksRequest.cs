/*
 * Wraps the decks to save in one record; the array starts empty.
 */
using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Protocol.Backend.Unsent;

public sealed class SaveDecksRequest
{
    public DeckDto[] decks = [];
}
