namespace Fennow.Server.Storage;

/// <summary>The services cannot start with this database. The message names the file and says what to do.</summary>
public sealed class StorageException(StorageProblem problem, string file, string cause)
    : IOException($"{file} {Advice(problem)} Nothing in it was overwritten. ({cause})")
{
    public StorageProblem Problem => problem;

    public string File => file;

    private static string Advice(StorageProblem problem) => problem switch
    {
        StorageProblem.InUse => "is in use. End the other game or host that has it, or choose another data folder.",
        StorageProblem.Unwritable => "cannot be written. See that its folder is yours and that the disk has room.",
        StorageProblem.Damaged => "is damaged. Move its folder aside and put a backup in its place; without one everybody begins anew.",
        _ => "comes from a newer version of Fennow. Update this one.",
    };
}
