using Fennow.Engine;

namespace Fennow.Game.Content;

/// <summary>Where the content library writes; nobody hears it until it is given a log.</summary>
internal static class Logger
{
    private static readonly PerGame<Log> current = new(() => new Log());

    public static Log Current => current.Value;

    public static void Init(Log? logger) => current.Value = logger ?? throw new ArgumentException("Initialization error. Logger cannot be null");
}
