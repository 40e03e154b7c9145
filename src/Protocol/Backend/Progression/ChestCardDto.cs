/*
 * Holds a card's id and how many copies of it there are.
 */
namespace Fennow.Protocol.Backend.Progression;

public sealed class ChestCardDto
{
    public long id;
    public int quantity;

    public override string ToString() => $"Card {id} x{quantity}";
}
