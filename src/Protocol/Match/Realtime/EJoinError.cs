namespace Fennow.Protocol.Match.Realtime;

/// <summary>Why a client did not get into a room.</summary>
public enum EJoinError : short
{
    NoRoomFound = 1,
    AlreadyInRoom = 2,
    InvalidFilter = 3,

    /// <summary>The plugin is unknown, or not for this player.</summary>
    PluginRefused = 4,
}
