using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Fennow.Engine.Assets.Json;

/// <summary>
/// A <see cref="Lazy{T}"/> keeps its text and is read when it is first asked for, for large files of which little is ever
/// used. A fault in it shows only then, as an exception: it is for what the content builder wrote and checked.
/// </summary>
internal sealed class LazyConverter : JsonConverterFactory
{
    public override bool CanConvert(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Lazy<>);

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Of<>).MakeGenericType(type.GenericTypeArguments))!;

    /// <summary>The converter for one type of value.</summary>
    private sealed class Of<T> : JsonConverter<Lazy<T>>
    {
        public override Lazy<T> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            using var part = JsonDocument.ParseValue(ref reader);
            var text = JsonMarshal.GetRawUtf8Value(part.RootElement).ToArray();
            return new Lazy<T>(() => JsonSerializer.Deserialize<T>(text, options)!);
        }

        public override void Write(Utf8JsonWriter writer, Lazy<T> value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, value.Value, options);
    }
}
