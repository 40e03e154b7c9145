namespace Fennow.Protocol.Match;

/// <summary>How a match ended.</summary>
public enum EEndGameCondition
{
    Disconnected = 0,
    Forfeit = 1,
    KillHero = 2,
    PortalRush = 3,
    None = 4,
    MatchCanceled = 5,
}
