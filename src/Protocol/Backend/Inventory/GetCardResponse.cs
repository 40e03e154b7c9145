/*
 * Wraps an array of cards and prints its length, then the cards through DebugText.List.
 */
namespace Fennow.Protocol.Backend.Inventory;

public sealed class GetCardResponse
{
    public CardDto[] cards = [];

    public override string ToString() =>
        $"{nameof(GetCardResponse)} - CardDto[{cards.Length}] cards:\n{DebugText.List(cards)}";
}
