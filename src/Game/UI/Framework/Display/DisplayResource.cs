using System.Text.Json;
using Fennow.Engine;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.UI.Framework.Display;

/// <summary>
/// A built-in table of devices, read once for a game. Unlike data assets it writes vectors and rectangles as objects.
/// </summary>
internal sealed class DisplayResource<T>(string name)
    where T : class
{
    private static readonly JsonSerializerOptions options = new() { PropertyNameCaseInsensitive = true, IncludeFields = true };

    private readonly PerGame<T?> table = new(() => Read(GameEngine.Platform, name));

    /// <summary>None when it is missing or cannot be read; only the latter is logged.</summary>
    public T? Get() => table.Value;

    private static T? Read(Platform platform, string name)
    {
        try
        {
            return platform.Assets.ReadText($"{name}.json") is { } text ? JsonSerializer.Deserialize<T>(text, options) : null;
        }
        catch (JsonException error)
        {
            platform.Log.Error(error.Message);
            return null;
        }
    }
}
