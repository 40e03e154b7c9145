namespace Fennow.Protocol.Match;

/// <summary>How far the room has got with bringing its players together.</summary>
public enum EMatchmakingStep
{
    None = 0,
    RoomCreated = 1,
    UsersJoined = 2,
    SetupGame = 3,
    GameReady = 4,
    Canceled = 5,
}
