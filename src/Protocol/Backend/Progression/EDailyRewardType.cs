/*
 * Names what a RewardDto can give; members are matched by name, and empty text reads as
 * SOFT_CURRENCY.
 */
namespace Fennow.Protocol.Backend.Progression;

public enum EDailyRewardType
{
    SOFT_CURRENCY = 0,
    HARD_CURRENCY = 1,
    ABILITY_ORB = 2,
    COMMON_CARD = 3,
    RARE_CARD = 4,
    EPIC_CARD = 5,
    LEGENDARY_CARD = 6,
    COMMON_CHEST = 7,
    RARE_CHEST = 8,
    DUZEVA_CHEST = 9,
    CARD = 10,
}
