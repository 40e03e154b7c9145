namespace Fennow.Protocol.Match;

/// <summary>What kind of act a spell is.</summary>
public enum ESpellType
{
    None = 0,
    Minion = 1,
    Card = 2,
    Ability = 3,
    Attack = 4,
}
