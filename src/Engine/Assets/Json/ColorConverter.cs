/*
 * Reads colours from JSON strings through the palette and writes them as hex, so a name does not
 * survive being read and written. What the palette refuses becomes a JsonException, which
 * AssetReader turns into a finding.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Fennow.Engine.Assets.Json;

/// <summary>Colours as "#RRGGBB", "#RRGGBBAA" or a name of the theme.</summary>
internal sealed class ColorConverter(Palette palette) : JsonConverter<Color>
{
    public override Color Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var text = reader.TokenType == JsonTokenType.String ? reader.GetString()! : "";
        return palette.TryRead(text, out var color) ? color : throw new JsonException();
    }

    public override void Write(Utf8JsonWriter writer, Color value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.ToHex());
}
