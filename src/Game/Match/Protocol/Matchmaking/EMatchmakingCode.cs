namespace Fennow.Game.Match.Protocol.Matchmaking;

/// <summary>How a search for an opponent has ended.</summary>
public enum EMatchmakingCode
{
    None = 0,
    Success = 1,
    Canceled = 2,
    ConnectToMasterFailed = 3,
    NoOpponent = 4,
    Timeout = 5,
    Other = 6,
}
