/*
 * Reads the three forms of a gradient into stops and writes it back as [fraction, colour] pairs.
 * Single colours go through the options again, so ColorConverter and its palette apply to them as
 * well.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Fennow.Engine.Assets.Json;

/// <summary>Gradients as one colour, as a list of evenly spread colours, or as a list of [fraction, colour] stops.</summary>
internal sealed class GradientConverter : JsonConverter<Gradient>
{
    public override Gradient Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var written = JsonElement.ParseValue(ref reader);
        if (written.ValueKind == JsonValueKind.String)
        {
            return Gradient.Of(JsonParts.Read<Color>(written, options));
        }

        // An empty list is refused here, so there is a first part to look at below.
        if (written.ValueKind != JsonValueKind.Array || written.GetArrayLength() == 0)
        {
            throw new JsonException();
        }

        var parts = written.EnumerateArray().ToArray();
        // The first part decides how the whole list is read. Three colours land at 0, 0.5 and 1; a
        // single one lands at 0, where Max keeps the divisor from being 0 and also makes the
        // division one of floats.
        GradientStop[] stops = parts[0].ValueKind == JsonValueKind.String
            ? [.. parts.Select((part, i) => new GradientStop(i / Math.Max(1f, parts.Length - 1), JsonParts.Read<Color>(part, options)))]
            : [.. parts.Select(part => ToStop(part, options))];
        // Fractions must strictly rise, since Gradient.Evaluate divides by the gap between
        // neighbours; two stops at 0.5 are refused.
        var isOrdered = stops.Zip(stops.Skip(1)).All(static pair => pair.First.Fraction < pair.Second.Fraction);
        return isOrdered ? new Gradient(stops) : throw new JsonException();
    }

    public override void Write(Utf8JsonWriter writer, Gradient value, JsonSerializerOptions options)
    {
        writer.WriteStartArray();
        foreach (var stop in value.Stops)
        {
            writer.WriteStartArray();
            writer.WriteNumberValue(stop.Fraction);
            JsonSerializer.Serialize(writer, stop.Color, options);
            writer.WriteEndArray();
        }

        writer.WriteEndArray();
    }

    /// <summary>
    /// A stop is exactly one fraction and one colour, in that order; any other length or kind
    /// throws.
    /// </summary>
    private static GradientStop ToStop(JsonElement part, JsonSerializerOptions options) =>
        part.ValueKind == JsonValueKind.Array && part.GetArrayLength() == 2
            ? new GradientStop(JsonParts.Read<float>(part[0], options), JsonParts.Read<Color>(part[1], options))
            : throw new JsonException();
}
