using System.Diagnostics;

namespace Fennow.Toolkit.Time;

/// <summary>For measuring in several stretches.</summary>
public static class StopWatchExtensionMethods
{
    /// <summary>
    /// Stops and starts it, while the elapsed time goes on adding up. Call it by the class's name: the stopwatch has a
    /// method of its own of that name, which begins at zero.
    /// </summary>
    public static void Restart(this Stopwatch watch)
    {
        watch.Stop();
        watch.Start();
    }
}
