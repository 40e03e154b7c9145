namespace Fennow.Game.Match.Status;

/// <summary>What happens to the status of the same group that is there already. All but the last replace it.</summary>
public enum EStatusConflictResolution
{
    Refresh = 0,
    AddDuration = 1,
    CancelAdd = 2,
    Replace = 3,

    /// <summary>It gives way to a stronger one alone.</summary>
    HigherPriority = 4,
}
