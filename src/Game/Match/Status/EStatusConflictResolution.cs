namespace Fennow.Game.Match.Status;

/// <summary>What happens to the statuses of the same group that are there already. All but the last replace them.</summary>
public enum EStatusConflictResolution
{
    Refresh = 0,
    AddDuration = 1,
    CancelAdd = 2,
    Replace = 3,
    HigherPriority = 4,
}
