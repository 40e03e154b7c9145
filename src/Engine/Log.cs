using Fennow.Engine.Objects;

namespace Fennow.Engine;

public enum LogLevel
{
    Log,
    Warning,
    Error,
    Assert,
    Exception,
}

public sealed record LogEntry(LogLevel Level, string Message, Exception? Error = null)
{
    /// <summary>The object that the message is about, if it is about one.</summary>
    public SceneObject? Context { get; init; }
}

/// <summary>Hands every message to whoever listens: the console, a file, a test.</summary>
public sealed class Log
{
    public event Action<LogEntry>? Written;

    public void Info(string message) => Write(new LogEntry(LogLevel.Log, message));

    public void Warning(string message) => Write(new LogEntry(LogLevel.Warning, message));

    public void Error(string message) => Write(new LogEntry(LogLevel.Error, message));

    public void Exception(Exception error, string? message = null) =>
        Write(new LogEntry(LogLevel.Exception, message ?? error.Message, error));

    public void Write(LogEntry entry) => Written?.Invoke(entry);
}
