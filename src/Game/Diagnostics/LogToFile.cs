using System.Diagnostics;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Diagnostics;

/// <summary>Copies the log of this run into "logs.txt". Each entry is on disk before the next one comes.</summary>
public sealed class LogToFile : Component
{
    private string path = "";

    /// <summary>A caller that is built without "LOG" leaves it out.</summary>
    [Conditional("LOG")]
    public static void Enable() => GameEngine.Platform.Scenes.Lasting.Create(nameof(LogToFile)).Add<LogToFile>();

    protected override void OnCreated()
    {
        Directory.CreateDirectory(Platform.Device.PersistentFolder);
        path = Path.Combine(Platform.Device.PersistentFolder, "logs.txt");
        File.WriteAllText(path, "");
        Platform.Log.Written += entry => ApplicationOnLogMessageReceived(entry.Message, entry.Error?.StackTrace, entry.Level);
    }

    private void ApplicationOnLogMessageReceived(string condition, string? stackTrace, LogLevel type) =>
        File.AppendAllLines(path, string.IsNullOrEmpty(stackTrace) ? [$"{type}", condition] : [$"{type}", condition, stackTrace]);
}
