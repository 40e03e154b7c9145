using System.Text.Json;
using System.Text.Json.Serialization;

namespace Fennow.Protocol.Identifiers;

/// <summary>
/// Identifiers in data assets: written by name, so that people can read them, and hashed again when read. The empty
/// text stands for the invalid value, a number for one that has no name.
/// </summary>
public sealed class IdentifierJsonConverter<T> : JsonConverter<T>
    where T : struct, IIdentifier<T>
{
    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        reader.TokenType switch
        {
            JsonTokenType.String => FromText(reader.GetString()!),
            JsonTokenType.Number => T.FromId(reader.GetInt32()),
            _ => throw new JsonException($"{typeof(T).Name} must be a name."),
        };

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
    {
        if (value.Name.Length == 0 && StoredId(value) is var id && id != T.Invalid.Id)
        {
            writer.WriteNumberValue(id);
        }
        else
        {
            writer.WriteStringValue(value.Name);
        }
    }

    public override T ReadAsPropertyName(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        FromText(reader.GetString()!);

    public override void WriteAsPropertyName(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
        writer.WritePropertyName(value.Name);

    private static T FromText(string name) => name.Length == 0 ? T.Invalid : T.FromName(name);

    private static int StoredId(T value) => T.IdOfNameless(value.Id);
}
