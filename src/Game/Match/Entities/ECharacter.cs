/*
 * Numbers the characters from 0 upwards, with NONE at -1, so a value left at its default of 0
 * reads as RODEZUZU and not as NONE.
 */
namespace Fennow.Game.Match.Entities;

/// <summary>Who a character is.</summary>
public enum ECharacter
{
    NONE = -1,
    RODEZUZU = 0,
    VORIRA = 1,
    GARDEN_GNOME = 2,
    RUK_GOLEM = 3,
    PLUSH_BEAR = 4,
    VEREDARO = 5,
    SNIPER_SKUNK = 6,
    SNOW_LICH = 7,
    SNOWMAN = 8,
    SPRAYERSKUNK = 9,
    LADY_FROST = 10,
    SHERPA_BEEZ = 11,
    WHITE_BEAVER = 12,
    ZORA = 13,
    SKELETON = 14,
    NYMPH = 15,
    IPHICLES_KLAUS = 16,
    POLAR_RUK = 17,
    SOLSTICE_SNOWMAN = 18,
}
