namespace Fennow.ContentBuilder.Building;

/// <summary>Where a step writes to. It notes each file, so that what is no longer written can be removed.</summary>
public sealed class StepOutput(string folder)
{
    private readonly List<string> files = [];

    public IReadOnlyList<string> Files => files;

    /// <summary>The full path for a file given by its name inside the output folder.</summary>
    public string File(string name)
    {
        lock (files)
        {
            files.Add(name);
        }

        var path = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        return path;
    }
}
