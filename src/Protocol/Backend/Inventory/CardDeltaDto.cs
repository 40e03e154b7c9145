/*
 * Pairs a card with a change in its count; 3 more of card 7 prints as "cardId 7 +3".
 */
namespace Fennow.Protocol.Backend.Inventory;

public sealed class CardDeltaDto
{
    public long cardId;
    public int cardDelta;

    public override string ToString() => $"cardId {cardId} +{cardDelta}";
}
