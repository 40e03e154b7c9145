using Fennow.Engine.UI.Sprites;

namespace Fennow.Desktop;

/// <summary>Unpacks the atlases of a content folder.</summary>
public sealed class AtlasReader(string contentFolder)
{
    private readonly Dictionary<string, Task<AtlasPixels>> waiting = [];

    private string Folder => Path.Combine(contentFolder, "atlases");

    /// <summary>
    /// Begins with all of them on other threads: each takes several frames' time, which neither the first picture nor the
    /// first card in a hand can spare.
    /// </summary>
    public void ReadAhead()
    {
        var threads = new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 3));
        var factory = new TaskFactory(threads.ConcurrentScheduler);
        // The small files are those that every screen needs: sky, frames, icons.
        foreach (var file in new DirectoryInfo(Folder).GetFiles("*" + AtlasPixels.FileEnding).OrderBy(static file => file.Length))
        {
            var name = Path.GetFileNameWithoutExtension(file.Name);
            waiting[name] = factory.StartNew(() => Read(name));
        }
    }

    /// <summary>The name of one that can be taken without waiting; null when there is none.</summary>
    public string? FindReady()
    {
        foreach (var (name, reading) in waiting)
        {
            if (reading.IsCompleted)
            {
                return name;
            }
        }

        return null;
    }

    public AtlasPixels Take(string name) => waiting.Remove(name, out var reading) ? reading.GetAwaiter().GetResult() : Read(name);

    private AtlasPixels Read(string name)
    {
        using var stream = File.OpenRead(Path.Combine(Folder, name + AtlasPixels.FileEnding));
        return AtlasPixels.Read(stream);
    }
}
