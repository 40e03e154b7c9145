/*
 * Describes a chest by tier and by a subtype held as the enumeration, not as text.
 */
namespace Fennow.Protocol.Backend.Progression;

public sealed class CustomChestDto
{
    public ChestSubtype subtype;
    public int tier;
}
