namespace Fennow.Game.Content.Updates;

/// <summary>Where an update stands; one that failed stays in the step in which it did.</summary>
public enum EUpdateStep
{
    None = 0,
    VersionData = 1,
    DownloadingFiles = 2,
    ValidatingFiles = 3,
    Complete = 4,
}
