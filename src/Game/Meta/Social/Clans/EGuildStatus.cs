namespace Fennow.Game.Meta.Social.Clans;

/// <summary>Whether the player may not join a clan yet, may, or has.</summary>
public enum EGuildStatus
{
    Locked = 0,
    Unlocked = 1,
    Member = 2,
}
