namespace Fennow.Protocol.Backend.Social;

/// <summary>A player's presence in the chat. Every status above <see cref="Invisible"/> counts as online.</summary>
public enum EUserOnlineStatus
{
    Offline = 0,
    Invisible = 1,
    Online = 2,
    Away = 3,
    DND = 4,
    LFG = 5,
    Playing = 6,
}
