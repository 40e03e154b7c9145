/*
 * Answers the opening of a chest with its contents; items is null until set.
 */
namespace Fennow.Protocol.Backend.Progression;

public sealed class OpenChestResponse
{
    public ChestItemsDto? items;
}
