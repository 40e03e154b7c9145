using System.Text.Json;
using System.Text.Json.Serialization;

namespace Fennow.Game.Content;

/// <summary>
/// Paths in data assets and templates: "screens/framework/PopupPrompt", or the empty text for none. A bundle whose own name has
/// a folder in it needs the long form, <c>{ "assetBundle": "ui/screens", "assetName": "Shop" }</c>.
/// </summary>
public abstract class ContentPathConverter<T>(string nameKey, Func<string, string, T> create) : JsonConverter<T>
    where T : class
{
    public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType == JsonTokenType.String && reader.GetString() is { } text && (text.Length == 0 || text.Contains('/')))
        {
            var path = AssetPath.Of(text);
            return create(path.AssetName, path.AssetBundle);
        }

        return JsonElement.ParseValue(ref reader) is { ValueKind: JsonValueKind.Object } pair
            && pair.TryGetProperty(nameKey, out var name) && pair.TryGetProperty("assetBundle", out var bundle)
            ? create(name.ToString(), bundle.ToString())
            : throw new JsonException("Write the path below content/ without its ending, such as \"screens/framework/PopupPrompt\".");
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteStringValue(value.ToString());
}

public sealed class AssetPathConverter() : ContentPathConverter<AssetPath>("assetName", (name, bundle) => new(name, bundle));

public sealed class ScenePathConverter() : ContentPathConverter<ScenePath>("sceneName", (name, bundle) => new(name, bundle));
