using Fennow.Engine;
using Fennow.Engine.UI.Sprites;

namespace Fennow.Desktop;

/// <summary>Unpacks the atlases beside the program, and those that a content update has brought.</summary>
public sealed class AtlasReader(Platform platform)
{
    private readonly Dictionary<string, Task<AtlasPixels>> waiting = [];
    private bool readsAhead;

    /// <summary>How many of the largest copies are left out: one, until <see cref="ReadInFull"/>.</summary>
    public int FirstLevel { get; private set; } = 1;

    private string Folder => Path.Combine(platform.Device.ContentFolder, AtlasPixels.Folder);

    /// <summary>
    /// Begins with all of them on other threads: each takes several frames' time, which neither the first picture nor the
    /// first card in a hand can spare.
    /// </summary>
    public void ReadAhead()
    {
        readsAhead = true;
        var level = FirstLevel;
        var threads = new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 3));
        var factory = new TaskFactory(threads.ConcurrentScheduler);
        // The small files are those that every screen needs: sky, frames, icons.
        foreach (var file in new DirectoryInfo(Folder).GetFiles("*" + AtlasPixels.FileEnding).OrderBy(static file => file.Length))
        {
            var name = Path.GetFileNameWithoutExtension(file.Name);
            waiting[name] = factory.StartNew(() => Read(name, level));
        }
    }

    /// <summary>Starts over, with every atlas as large as it was painted.</summary>
    public void ReadInFull()
    {
        FirstLevel = 0;
        if (readsAhead)
        {
            ReadAhead();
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

    public AtlasPixels Take(string name) => waiting.Remove(name, out var reading) ? reading.GetAwaiter().GetResult() : Read(name, FirstLevel);

    private AtlasPixels Read(string name, int firstLevel)
    {
        using var stream = Open(name);
        return AtlasPixels.Read(stream, firstLevel);
    }

    /// <summary>Only the game's own thread gets as far as the bundles: what is read ahead lies beside the program.</summary>
    private Stream Open(string name)
    {
        var path = AtlasPixels.PathOf(name);
        var shipped = Path.Combine(platform.Device.ContentFolder, path);
        return File.Exists(shipped)
            ? File.OpenRead(shipped)
            : new MemoryStream(platform.Assets.Read(path) ?? throw new FileNotFoundException($"The content has no atlas \"{name}\"."));
    }
}
