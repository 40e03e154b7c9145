namespace Fennow.Game.Match.Spells;

/// <summary>What a spell is good for and which element it has.</summary>
[Flags]
public enum EPowerCategory
{
    ATTACK = 1,
    HEAL = 2,
    BUFF = 4,
    TRAP = 8,
    UTILITY = 16,
    TRICK = 32,
    CURSE = 64,
    LIGHTNING = 128,
    ICE = 256,
    FIRE = 512,
}
