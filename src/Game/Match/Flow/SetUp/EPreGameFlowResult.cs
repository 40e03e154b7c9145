namespace Fennow.Game.Match.Flow.SetUp;

/// <summary>How the way from the search to a board that is set up has ended.</summary>
public enum EPreGameFlowResult
{
    None = 0,
    Success = 1,
    Canceled = 2,
    NoOpponent = 3,
    Failed = 4,
    MatchCancelByServer = 5,
    Timeout = 6,

    /// <summary>The connection broke and could not be mended.</summary>
    ConnectionLost = 7,
}
