using Fennow.Protocol.Identifiers;

namespace Fennow.Protocol.Backend.Inventory;

/// <summary>A card that a player owns; also a card's place in a preset.</summary>
public sealed class UserCardDto
{
    public long cardId;
    public int count;
    public int currentLevel;

    public override string ToString() =>
        $"cardId: {cardId}, level: {currentLevel}, count: {count}, {IdMapping.CardName(cardId)}";
}
