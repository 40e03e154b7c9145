using System.Text.Json;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.UI.Framework.Display;

/// <summary>
/// A built-in table of devices, read once for a game. Unlike data assets it writes vectors and rectangles as objects.
/// </summary>
internal sealed class DisplayResource<T>(string name)
    where T : class
{
    private static readonly JsonSerializerOptions Options = new() { PropertyNameCaseInsensitive = true, IncludeFields = true };

    private Engine.Platform? readFor;
    private T? table;

    /// <summary>None when it is missing or cannot be read; only the latter is logged.</summary>
    public T? Get()
    {
        if (readFor != GameEngine.Platform)
        {
            readFor = GameEngine.Platform;
            table = Read(readFor);
        }

        return table;
    }

    private T? Read(Engine.Platform platform)
    {
        try
        {
            return platform.Assets.ReadText($"{name}.json") is { } text ? JsonSerializer.Deserialize<T>(text, Options) : null;
        }
        catch (JsonException error)
        {
            platform.Log.Error(error.Message);
            return null;
        }
    }
}
