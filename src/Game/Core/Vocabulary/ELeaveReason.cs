namespace Fennow.Game.Core.Vocabulary;

/// <summary>Why the player is no longer in their clan.</summary>
public enum ELeaveReason
{
    Unknown = 0,
    UserQuit = 1,
    Kicked = 2,
    GuildDeleted = 3,
}
