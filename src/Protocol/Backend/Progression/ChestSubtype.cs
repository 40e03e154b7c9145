/*
 * Names the chests; fields such as GemChestDto.subtype carry these names as text, so renaming a
 * member changes what can be parsed.
 */
namespace Fennow.Protocol.Backend.Progression;

public enum ChestSubtype
{
    COMMON = 0,
    RARE = 1,
    DUZEVA = 2,
    VOVAVOV = 3,
    VIVARIRAD = 4,
    ECLIPSE = 5,
    FREE = 6,
    TUTORIAL = 7,
    CLAN = 8,
    COMMON_CAMPAIGN = 9,
    RARE_CAMPAIGN = 10,
    DUZEVA_CAMPAIGN = 11,
    COMMON_DAILY_REWARD = 12,
    RARE_DAILY_REWARD = 13,
    DUZEVA_DAILY_REWARD = 14,
}
