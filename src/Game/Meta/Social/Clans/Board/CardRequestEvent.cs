/*
 * Keeps one request, in which only the received count changes, through UpdateQuantity; IsCompleted
 * compares it with MaxCards at each read, so 3 of 4 is open and 4 of 4 is done.
 */
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Clans.Board;

/// <summary>A member asks the clan for copies of a card.</summary>
public sealed class CardRequestEvent(CardRequestEventDto dto, bool isCurrentUser) : GuildEvent(dto.timestamp, dto.userId, dto.name)
{
    public long CardId { get; } = dto.cardId;

    public int QuantityReceived { get; private set; } = dto.quantityReceived;

    public int MaxCards { get; } = dto.maxCards;

    public bool IsCurrentUser => isCurrentUser;

    public bool IsCompleted => QuantityReceived >= MaxCards;

    public void UpdateQuantity(int quantity) => QuantityReceived = quantity;
}
