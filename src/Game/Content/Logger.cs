using Fennow.Engine;

namespace Fennow.Game.Content;

/// <summary>Where the content library writes; nobody hears it until it is given a log.</summary>
internal static class Logger
{
    public static Log Current { get; private set; } = new();

    public static void Init(Log? logger) => Current = logger ?? throw new ArgumentException("Initialization error. Logger cannot be null");
}
