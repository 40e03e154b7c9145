/*
 * Converts a grid position to a two-number JSON array and back, going through an int array when
 * reading.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Fennow.Protocol.Match;

/// <summary>Grid positions in data assets: [x, y].</summary>
public sealed class PointJsonConverter : JsonConverter<Point>
{
    /// <summary>
    /// The list pattern matches exactly two elements: [3, 4] gives x 3 and y 4, while [3] or null
    /// ends in the exception.
    /// </summary>
    public override Point Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        JsonSerializer.Deserialize<int[]>(ref reader, options) is [var x, var y]
            ? new Point(x, y)
            : throw new JsonException("A position is written [x, y].");

    public override void Write(Utf8JsonWriter writer, Point value, JsonSerializerOptions options)
    {
        writer.WriteStartArray();
        writer.WriteNumberValue(value.x);
        writer.WriteNumberValue(value.y);
        writer.WriteEndArray();
    }
}
