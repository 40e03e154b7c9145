namespace Fennow.Game.Meta.Social.Clans.Board;

/// <summary>How the player stands with the clan's objective.</summary>
public enum EWeeklyObjectiveState
{
    /// <summary>A new member's trophies do not count yet.</summary>
    Locked = 0,
    InProgress = 1,
    Chest = 2,
    Completed = 3,
}
