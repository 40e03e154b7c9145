using Fennow.Engine;
using Fennow.Engine.UI.Sprites;

namespace Fennow.Desktop;

/// <summary>Unpacks the atlases beside the program, and those that a content update has brought.</summary>
public class AtlasReader(Platform platform)
{
    /// <summary>Of a preview, which takes a few milliseconds.</summary>
    private const int PreviewLevel = 2;

    private readonly Dictionary<string, (int FirstLevel, Task<AtlasPixels> Reading)> waiting = [];
    private readonly TaskFactory threads =
        new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 3)).ConcurrentScheduler);

    /// <summary>Begins with an atlas on another thread: each takes several frames' time.</summary>
    /// <param name="firstLevel">How many of the largest copies are left out.</param>
    /// <returns>False for one that lies in a bundle: only the game's own thread gets there.</returns>
    public bool ReadAhead(string name, int firstLevel)
    {
        if (waiting.TryGetValue(name, out var begun) && begun.FirstLevel <= firstLevel)
        {
            return true;
        }

        if (!File.Exists(ShippedPathOf(name)))
        {
            return false;
        }

        waiting[name] = (firstLevel, threads.StartNew(() => Read(name, firstLevel)));
        return true;
    }

    /// <summary>Whether it was read ahead and can be taken without waiting.</summary>
    public bool IsReady(string name, int firstLevel) => waiting.TryGetValue(name, out var begun) && begun.FirstLevel <= firstLevel && begun.Reading.IsCompleted;

    /// <summary>The name of one that was read ahead and can be taken without waiting; null when there is none.</summary>
    public string? FindReady()
    {
        foreach (var (name, (_, reading)) in waiting)
        {
            if (reading.IsCompleted)
            {
                return name;
            }
        }

        return null;
    }

    /// <summary>Waits for one that was read ahead, if that has all that is asked for.</summary>
    public AtlasPixels Take(string name, int firstLevel) =>
        waiting.Remove(name, out var begun) && begun.FirstLevel <= firstLevel ? begun.Reading.GetAwaiter().GetResult() : Read(name, firstLevel);

    /// <summary>A coarse copy for the meantime, while the atlas is read ahead.</summary>
    public AtlasPixels Preview(string name) => Read(name, PreviewLevel);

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
