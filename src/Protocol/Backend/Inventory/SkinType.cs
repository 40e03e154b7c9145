/*
 * Names the half of the day for a skin; an empty SkinDto.type reads as DAY.
 */
namespace Fennow.Protocol.Backend.Inventory;

public enum SkinType
{
    DAY = 0,
    NIGHT = 1,
}
