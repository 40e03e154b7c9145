namespace Fennow.Server.Rooms.Lobby;

/// <summary>What somebody is to a player, the most wanted last.</summary>
internal enum Closeness
{
    /// <summary>Has never played a match to its end.</summary>
    Newcomer,
    Regular,
    Friend,
}
