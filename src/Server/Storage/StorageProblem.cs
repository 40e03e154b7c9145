namespace Fennow.Server.Storage;

/// <summary>Why the database file cannot be used.</summary>
public enum StorageProblem
{
    InUse,
    Unwritable,
    Damaged,
    TooNew,
}
