using Fennow.Engine;
using Fennow.Protocol.Json;

namespace Fennow.Game.Services.Analytics;

/// <summary>Appends events to a file, one JSON object a line. A full file makes room and stays beside the new one as ".old".</summary>
internal sealed class EventFile(Platform platform, string path)
{
    internal const int LargestSize = 1024 * 1024;

    public bool Exists => File.Exists(path);

    public void Append(string userId, string name, Dictionary<string, string> arguments)
    {
        var line = new Dictionary<string, object>
        {
            ["time"] = platform.Clock.Epoch,
            ["userId"] = userId,
            ["name"] = name,
            ["arguments"] = arguments,
        };
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (new FileInfo(path) is { Exists: true, Length: >= LargestSize })
            {
                File.Move(path, path + ".old", overwrite: true);
            }

            File.AppendAllText(path, JSonConverter.ToJSon(line) + "\n");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // Whoever tracks an event is in the middle of something more important.
            platform.Log.Warning($"The event {name} is lost: {failure.Message}");
        }
    }
}
