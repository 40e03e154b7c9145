/*
 * Names the quest kinds that DailyQuestDto.Type parses from text; an empty type reads as WIN_HERO,
 * the first member.
 */
namespace Fennow.Protocol.Backend.Progression;

public enum DailyQuestType
{
    WIN_HERO = 0,
    GAIN_XP = 1,
    PLAY_TIME_HERO = 2,
    CAST_SPELL_CATEGORY = 3,
    WIN_KO = 4,
    WIN_PORTAL_RUSH = 5,
    BRAG = 6,
    VIVARIRADS_PASSIVE = 7,
    VOVAVOV_PASSIVE = 8,
    VIVARIRADS_ACTIVE = 9,
    VOVAVOV_ACTIVE = 10,
    KILL_MINIONS = 11,
    COLLECTIBLE = 12,
    PLAY_CAMPAIGN = 13,
}
