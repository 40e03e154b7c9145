namespace Fennow.Protocol.Match;

/// <summary>The kinds of pieces on the board.</summary>
public enum EEntityType
{
    None = -1,
    Hero = 0,
    Hireling = 1,
    Trap = 2,
    Collectible = 3,
    Portal = 4,
    Blocker = 5,
}
