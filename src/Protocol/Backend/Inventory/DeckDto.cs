/*
 * Holds a deck's index, its card ids and whether it is selected.
 */
namespace Fennow.Protocol.Backend.Inventory;

public sealed class DeckDto
{
    public int deckIndex;
    public long[] cardIds = [];
    public bool selected;
}
