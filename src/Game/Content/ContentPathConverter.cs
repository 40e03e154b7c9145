using System.Text.Json;
using System.Text.Json.Serialization;

namespace Fennow.Game.Content;

/// <summary>Paths in data assets and templates: "screens/PopupPrompt", or the empty text for none.</summary>
public static class ContentPathConverter
{
    public sealed class ForAssets() : Of<AssetPath>(AssetPath.Of);

    public sealed class ForScenes() : Of<ScenePath>(ScenePath.Of);

    public abstract class Of<T>(Func<string, T> parse) : JsonConverter<T>
        where T : class
    {
        public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.String && reader.GetString() is { } path && (path.Length == 0 || path.Contains('/'))
                ? parse(path)
                : throw new JsonException("Write the path below content/ without its ending, such as \"screens/PopupPrompt\".");

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteStringValue(value.ToString());
    }
}
