/*
 * Converts vectors and quaternions to and from JSON arrays through a float array. One generic
 * converter does the work for each type: make builds the value from the array, take fills the
 * array from the value. VectorConverters pairs these delegates with their lengths.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Fennow.Engine.Assets.Json;

/// <summary>Vectors as lists of numbers: [1, 0.5].</summary>
internal sealed class VectorConverter<T>(int length, Func<float[], T> make, Action<T, float[]> take) : JsonConverter<T>
{
    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var parts = JsonParts.Read<float[]>(JsonElement.ParseValue(ref reader), options);
        // The length is checked before make runs, because the quaternion's indexes p[3], and new
        // Vector2(p) would silently drop a third number.
        return parts.Length == length ? make(parts) : throw new JsonException();
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
    {
        // The array must have its full length beforehand, since take only fills it in.
        var parts = new float[length];
        take(value, parts);
        JsonSerializer.Serialize(writer, parts, options);
    }
}

internal static class VectorConverters
{
    public static IEnumerable<JsonConverter> All =>
    [
        new VectorConverter<Vector2>(2, static p => new Vector2(p), static (v, p) => v.CopyTo(p)),
        new VectorConverter<Vector3>(3, static p => new Vector3(p), static (v, p) => v.CopyTo(p)),
        new VectorConverter<Vector4>(4, static p => new Vector4(p), static (v, p) => v.CopyTo(p)),
        new VectorConverter<Quaternion>(
            4,
            static p => new Quaternion(p[0], p[1], p[2], p[3]),
            static (q, p) => (p[0], p[1], p[2], p[3]) = (q.X, q.Y, q.Z, q.W)),
    ];
}
