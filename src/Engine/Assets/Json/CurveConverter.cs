/*
 * Reads the short and the full forms of a curve and checks its points before building it. Lists
 * and objects both pass through Written and ToCurve, while numbers and names give a curve
 * directly.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Fennow.Engine.Assets.Json;

/// <summary>
/// Curves as "linear" or "smooth" (from 0 to 1), as a number that stays, as a list of [time, value] points, or with
/// their shape: { "shape": "Steps", "points": [[0, 1], [0.5, 3]] }.
/// </summary>
internal sealed class CurveConverter : JsonConverter<Curve>
{
    public override Curve Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        // Takes the whole value off the reader first, so that its kind can choose the form.
        var written = JsonElement.ParseValue(ref reader);
        return written.ValueKind switch
        {
            JsonValueKind.Number => Curve.Constant(written.GetSingle()),
            JsonValueKind.String when written.ValueEquals("linear") => Curve.Linear,
            JsonValueKind.String when written.ValueEquals("smooth") => Curve.Smooth,
            JsonValueKind.Array => ToCurve(new Written(JsonParts.Read<float[][]>(written, options))),
            JsonValueKind.Object => ToCurve(JsonParts.Read<Written>(written, options)),
            _ => throw new JsonException(),
        };
    }

    /// <summary>
    /// Writes the full form with shape and points, even for a curve that was read as a name or a
    /// number.
    /// </summary>
    public override void Write(Utf8JsonWriter writer, Curve value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, new Written([.. value.Points.Select(static p => new[] { p.Time, p.Value })], value.Shape), options);

    /// <summary>
    /// Needs at least one point, two numbers in each, and times that strictly rise, because
    /// Curve.Evaluate divides by the gap between them. [[0, 1], [0.5, 3]] passes; [[0, 1], [0, 3]]
    /// throws. A single point has no pair to compare and passes.
    /// </summary>
    private static Curve ToCurve(Written written)
    {
        var isComplete = written.Points.Length > 0 && written.Points.All(static point => point.Length == 2);
        return isComplete && written.Points.Zip(written.Points.Skip(1)).All(static pair => pair.First[0] < pair.Second[0])
            ? new Curve([.. written.Points.Select(static point => new CurvePoint(point[0], point[1]))], written.Shape)
            : throw new JsonException();
    }

    private sealed record Written(float[][] Points, CurveShape Shape = CurveShape.Smooth);
}
