/*
 * Lets recipes write a Curve in short forms: an array is read as points, anything else as a single
 * point, which makes the curve constant. Number turns note names into hertz, so "a4" becomes 440.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Fennow.ContentBuilder.Sounds.Music;

namespace Fennow.ContentBuilder.Sounds.Recipes;

/// <summary>Reads a number, a note or points [seconds, number or note].</summary>
internal sealed class CurveReader : JsonConverter<Curve>
{
    public override Curve Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var value = JsonElement.ParseValue(ref reader);
        try
        {
            return value.ValueKind == JsonValueKind.Array
                ? new Curve([.. value.EnumerateArray().Select(point => (point[0].GetDouble(), Number(point[1])))])
                : new Curve((0, Number(value)));
        }
        catch (Exception error) when (error is InvalidDataException or InvalidOperationException)
        {
            // Unknown notes and values of the wrong kind are reported as JsonException, the error
            // that callers of the serializer expect for bad input.
            throw new JsonException(error.Message);
        }
    }

    public override void Write(Utf8JsonWriter writer, Curve value, JsonSerializerOptions options) => throw new NotSupportedException();

    private static double Number(JsonElement value) =>
        value.ValueKind == JsonValueKind.String ? Notes.Hertz(Notes.Number(value.GetString()!)) : value.GetDouble();
}
