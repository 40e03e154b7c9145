using System.Collections.Concurrent;
using System.Diagnostics;

namespace Fennow.ContentBuilder.Building;

/// <summary>Runs the steps whose sources have changed, side by side, and tells what each one took.</summary>
public sealed class Build(string output, TextWriter log)
{
    /// <summary>
    /// Each step also divides its own work among the cores. More of them at a time take more memory, up to a gigabyte each, and
    /// no less time.
    /// </summary>
    private static readonly ParallelOptions sideBySide = new()
    {
        MaxDegreeOfParallelism = (int)Math.Clamp(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 30, 1, Math.Max(1, Environment.ProcessorCount / 2)),
    };

    private readonly Stamps stamps = Open(output);

    /// <summary>Takes the steps one by one from the front, so that long ones can be put there and not start last.</summary>
    public void Run(IEnumerable<BuildStep> steps) =>
        Parallel.ForEach(Partitioner.Create(steps, EnumerablePartitionerOptions.NoBuffering), sideBySide, Run);

    private void Run(BuildStep step)
    {
        var fingerprint = Stamps.Fingerprint(step);
        if (stamps.IsCurrent(step.Name, fingerprint))
        {
            return;
        }

        var watch = Stopwatch.StartNew();
        var written = new StepOutput(output);
        stamps.Expire(step.Name);
        step.Run(written);
        stamps.Set(step.Name, fingerprint, written.Files);

        // Whole songs and atlases are garbage now, and the collector would let gigabytes of them gather.
        GC.Collect();
        lock (log)
        {
            log.WriteLine($"{step.Name,-16} {watch.Elapsed.TotalSeconds,5:0.0} s");
        }
    }

    private static Stamps Open(string output)
    {
        Directory.CreateDirectory(output);
        return new Stamps(output);
    }
}
