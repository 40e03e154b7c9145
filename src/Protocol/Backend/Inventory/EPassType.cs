/*
 * Tells the kinds of pass apart; an unset PassDto.passType is NONE.
 */
namespace Fennow.Protocol.Backend.Inventory;

public enum EPassType
{
    NONE = 0,
    VIP = 1,
}
