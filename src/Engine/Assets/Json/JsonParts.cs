using System.Text.Json;

namespace Fennow.Engine.Assets.Json;

internal static class JsonParts
{
    /// <summary>
    /// Reads a part of a value that a converter puts together. A fault in it is told as one of the whole value: the
    /// part's own count of lines begins at itself.
    /// </summary>
    public static T Read<T>(JsonElement part, JsonSerializerOptions options)
    {
        try
        {
            return part.Deserialize<T>(options) ?? throw new JsonException();
        }
        catch (JsonException)
        {
            throw new JsonException();
        }
    }
}
