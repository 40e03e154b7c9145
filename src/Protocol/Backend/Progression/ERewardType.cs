/*
 * Names what a quest reward is; for CHEST, QuestRewardDto.chestType tells which chest.
 */
namespace Fennow.Protocol.Backend.Progression;

public enum ERewardType
{
    SOFT_CURRENCY = 0,
    HARD_CURRENCY = 1,
    CHEST = 2,
}
