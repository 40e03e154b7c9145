using Fennow.Engine;

namespace Fennow.Game.Content.Downloads;

/// <summary>The downloader's messages, each behind its tag; silent until it is given a log.</summary>
internal static class Logger
{
    private static string tag = "";
    private static Log? handler;

    public static LogLevel Level { get; set; }

    public static void Init(string tag, Log handler) => (Logger.tag, Logger.handler) = (tag, handler);

    public static void Log(LogLevel level, string message)
    {
        if (level >= Level)
        {
            handler?.Write(new LogEntry(level, $"{tag}: {message}"));
        }
    }
}
