using System.Diagnostics;

namespace Fennow.ContentBuilder.Building;

/// <summary>Runs the steps whose sources have changed, side by side, and tells what each one took.</summary>
public sealed class Build(string output, TextWriter log)
{
    private readonly Stamps stamps = Open(output);

    public void Run(IEnumerable<BuildStep> steps) => Parallel.ForEach(steps, Run);

    private void Run(BuildStep step)
    {
        var fingerprint = Stamps.Fingerprint(step);
        if (stamps.IsCurrent(step.Name, fingerprint))
            return;

        var watch = Stopwatch.StartNew();
        var written = new StepOutput(output);
        step.Run(written);
        stamps.Set(step.Name, fingerprint, written.Files);
        lock (log)
            log.WriteLine($"{step.Name,-10} {watch.Elapsed.TotalSeconds,5:0.0} s");
    }

    private static Stamps Open(string output)
    {
        Directory.CreateDirectory(output);
        return new Stamps(output);
    }
}
