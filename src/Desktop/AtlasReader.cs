using Fennow.Engine;
using Fennow.Engine.UI.Sprites;

namespace Fennow.Desktop;

/// <summary>Unpacks the atlases beside the program, and those that a content update has brought.</summary>
public class AtlasReader(Platform platform)
{
    /// <summary>Of a preview, which takes a few milliseconds.</summary>
    private const int PreviewLevel = 2;

    private readonly Dictionary<string, Task<AtlasPixels>> waiting = [];
    private readonly TaskFactory threads =
        new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 3)).ConcurrentScheduler);

    /// <summary>How many of the largest copies are left out: one, until <see cref="ReadInFull"/>.</summary>
    public int FirstLevel { get; private set; } = 1;

    /// <summary>Begins with an atlas beside the program on another thread: each takes several frames' time.</summary>
    public void ReadAhead(string name)
    {
        if (!waiting.ContainsKey(name))
        {
            var level = FirstLevel;
            waiting[name] = threads.StartNew(() => Read(name, level));
        }
    }

    /// <summary>From now on every atlas comes as large as it was painted.</summary>
    public void ReadInFull()
    {
        FirstLevel = 0;
        waiting.Clear();
    }

    /// <summary>The name of one that was read ahead and can be taken without waiting; null when there is none.</summary>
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

    /// <summary>Begins to read an atlas and gives a coarse copy of it for the meantime.</summary>
    /// <returns>Null for one that can be taken at once, and for one that lies in a bundle: only the game's own thread gets there.</returns>
    public AtlasPixels? Preview(string name)
    {
        if ((waiting.TryGetValue(name, out var reading) && reading.IsCompleted) || !File.Exists(ShippedPathOf(name)))
        {
            return null;
        }

        ReadAhead(name);
        return Read(name, PreviewLevel);
    }

    /// <param name="firstLevel">How many of the largest copies are left out.</param>
    protected virtual AtlasPixels Read(string name, int firstLevel)
    {
        using var stream = Open(name);
        return AtlasPixels.Read(stream, firstLevel);
    }

    private string ShippedPathOf(string name) => Path.Combine(platform.Device.ContentFolder, AtlasPixels.PathOf(name));

    private Stream Open(string name) => ShippedPathOf(name) is var shipped && File.Exists(shipped)
        ? File.OpenRead(shipped)
        : new MemoryStream(platform.Assets.Read(AtlasPixels.PathOf(name)) ?? throw new FileNotFoundException($"The content has no atlas \"{name}\"."));
}
