using System.Runtime.CompilerServices;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Diagnostics;

/// <summary>
/// Where a minor <see cref="Assert"/> is heard: in the platform's log, and then by every logger that was added, in their
/// order. Most code writes to the platform's log itself.
/// </summary>
public static class Debug
{
    private static readonly PerGame<InternalLogger> internalLogger = new(() => new InternalLogger());

    public static void Log(object? message) => internalLogger.Value.Log(LogLevel.Log, message);

    public static void LogError(object? message) => internalLogger.Value.Log(LogLevel.Error, message);

    /// <summary>A logger hears each message once, however often it is added.</summary>
    public static void AddLogger(Log logger) => internalLogger.Value.Add(logger);

    /// <summary>
    /// Many loggers as one. An error in one of them ends the round and reaches whoever logged. It knows no tags, and has no
    /// handler of its own behind it.
    /// </summary>
    public sealed class InternalLogger
    {
        private readonly List<Log> loggers = [];

        public static Log LogHandler => throw new NotImplementedException();

        public void Add(Log logger)
        {
            if (logger != GameEngine.Platform.Log && !loggers.Contains(logger))
            {
                loggers.Add(logger);
            }
        }

        public void Log(object? message) => Log(LogLevel.Log, message);

        public void Log(LogLevel type, object? message) => Log(type, message, context: null);

        [OverloadResolutionPriority(1)]
        public void Log(LogLevel type, object? message, SceneObject? context) =>
            Do(logger => logger.Write(new LogEntry(type, $"{message}") { Context = context }));

        public void Log(LogLevel type, string tag, object? message) => throw new NotImplementedException();

        public void LogFormat(LogLevel type, string format, params object?[] args) => Log(type, string.Format(format, args));

        public void LogFormat(LogLevel type, SceneObject? context, string format, params object?[] args) => Log(type, string.Format(format, args), context);

        public void LogException(Exception exception) => LogException(exception, context: null);

        public void LogException(Exception exception, SceneObject? context) =>
            Do(logger => logger.Write(new LogEntry(LogLevel.Exception, exception.Message, exception) { Context = context }));

        public void Do(Action<Log> action)
        {
            action(GameEngine.Platform.Log);
            loggers.ForEach(action);
        }
    }
}
