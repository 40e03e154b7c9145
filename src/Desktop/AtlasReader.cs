using Fennow.Engine;
using Fennow.Engine.UI.Sprites;

namespace Fennow.Desktop;

/// <summary>Unpacks the atlases beside the program, and those that a content update has brought.</summary>
public sealed class AtlasReader(Platform platform)
{
    private readonly Dictionary<string, Task<AtlasPixels>> waiting = [];
    private readonly HashSet<string> begun = [];
    private readonly TaskFactory threads =
        new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 3)).ConcurrentScheduler);

    private bool readsAll;

    /// <summary>How many of the largest copies are left out: one, until <see cref="ReadInFull"/>.</summary>
    public int FirstLevel { get; private set; } = 1;

    private string Folder => Path.Combine(platform.Device.ContentFolder, AtlasPixels.Folder);

    /// <summary>Begins with an atlas beside the program on another thread: each takes several frames' time.</summary>
    public void ReadAhead(string name)
    {
        if (begun.Add(name))
        {
            var level = FirstLevel;
            waiting[name] = threads.StartNew(() => Read(name, level));
        }
    }

    /// <summary>Begins with all that have not been read yet, so that the first card in a hand waits for none.</summary>
    public void ReadAllAhead()
    {
        if (readsAll)
        {
            return;
        }

        readsAll = true;
        // The small files are those that every screen needs: sky, frames, icons.
        foreach (var file in new DirectoryInfo(Folder).GetFiles("*" + AtlasPixels.FileEnding).OrderBy(static file => file.Length))
        {
            ReadAhead(Path.GetFileNameWithoutExtension(file.Name));
        }
    }

    /// <summary>Starts over, with every atlas as large as it was painted.</summary>
    public void ReadInFull()
    {
        (FirstLevel, readsAll) = (0, false);
        waiting.Clear();
        begun.Clear();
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

    public AtlasPixels Take(string name)
    {
        begun.Add(name);
        return waiting.Remove(name, out var reading) ? reading.GetAwaiter().GetResult() : Read(name, FirstLevel);
    }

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
