using Fennow.Engine;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Diagnostics;

/// <summary>Times named stretches of code, for whoever looks for a slow one. Its clock starts with the first of them.</summary>
public static class DebugStopwatch
{
    private static readonly PerGame<Watch?> running = new(() => null);

    private static Watch Running => running.Value ??= new Watch(GameEngine.Platform.Clock);

    /// <summary>A key can be used once until <see cref="Stop"/>.</summary>
    public static void Begin(string key) => Running.Snapshots.Add(key, new Snapshot(Running.Elapsed));

    public static void End(string key) => Running.Snapshots[key] = Running.Snapshots[key] with { End = Running.Elapsed };

    public static void Log() => GameEngine.Platform.Log.Info(string.Join('\n', (running.Value?.Snapshots ?? []).Select(static entry =>
        $"{entry.Key} took {entry.Value.End - entry.Value.Begin}ms to execute ({entry.Value.Begin}ms => {entry.Value.End}ms)")));

    /// <summary>Forgets all that was timed.</summary>
    public static void Stop() => running.Value = null;

    private readonly record struct Snapshot(long Begin, long End = 0);

    private sealed class Watch(IClock clock)
    {
        private readonly double start = clock.RealTime;

        public OrderedDictionary<string, Snapshot> Snapshots { get; } = [];

        public long Elapsed => (long)((clock.RealTime - start) * 1000);
    }
}
