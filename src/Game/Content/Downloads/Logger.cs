using Fennow.Engine;

namespace Fennow.Game.Content.Downloads;

/// <summary>The downloader's messages, each behind its tag; silent until it is given a log.</summary>
internal static class Logger
{
    private static readonly PerGame<(string Tag, Log? Handler, LogLevel Level)> state = new(() => ("", null, default));

    public static LogLevel Level
    {
        get => state.Value.Level;
        set => state.Value.Level = value;
    }

    public static void Init(string tag, Log handler) => state.Value = (tag, handler, Level);

    public static void Log(LogLevel level, string message)
    {
        if (level >= Level)
        {
            state.Value.Handler?.Write(new LogEntry(level, $"{state.Value.Tag}: {message}"));
        }
    }
}
