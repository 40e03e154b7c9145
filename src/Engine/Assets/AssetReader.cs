using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Fennow.Engine.Assets.Json;

namespace Fennow.Engine.Assets;

/// <summary>
/// Reads and writes data assets: JSON by field name, where a missing field keeps the default that the code sets. A
/// list of several kinds names each entry's "kind" from the <see cref="JsonDerivedTypeAttribute"/> table on the base type.
/// </summary>
public sealed class AssetReader
{
    private const string Kind = "kind";

    private readonly JsonSerializerOptions options;

    public AssetReader(Palette? palette = null)
    {
        Palette = palette ?? new Palette();
        options = new JsonSerializerOptions
        {
            PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
            PropertyNameCaseInsensitive = true,
            IncludeFields = true,
            UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
            AllowDuplicateProperties = false,
            RespectNullableAnnotations = true,
            AllowOutOfOrderMetadataProperties = true,
            ReadCommentHandling = JsonCommentHandling.Skip,
            AllowTrailingCommas = true,
            WriteIndented = true,
            DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
            TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { ShapeFields } },
        };
        options.Converters.Add(new JsonStringEnumConverter(namingPolicy: null, allowIntegerValues: false));
        options.Converters.Add(new ColorConverter(Palette));
        options.Converters.Add(new CurveConverter());
        options.Converters.Add(new GradientConverter());
        options.Converters.Add(new LazyConverter());
        foreach (var converter in VectorConverters.All)
        {
            options.Converters.Add(converter);
        }

        options.MakeReadOnly();
    }

    /// <summary>The names that stand for colours.</summary>
    public Palette Palette { get; }

    /// <summary>Works out ahead of time how a type and all types in it are read. Any thread may call it.</summary>
    public void Prepare(Type type) => options.GetTypeInfo(type);

    /// <summary>
    /// Reads a whole file. What is faulty in it is left out, as if it were missing, and told as a finding; null when
    /// nothing of it can be used.
    /// </summary>
    public T? Read<T>(ReadOnlySpan<byte> text, string file, ICollection<Finding> findings)
        where T : class => (T?)Read(typeof(T), text, file, findings);

    public T? Read<T>(string text, string file, ICollection<Finding> findings)
        where T : class => Read<T>(Encoding.UTF8.GetBytes(text), file, findings);

    public object? Read(Type type, ReadOnlySpan<byte> text, string file, ICollection<Finding> findings)
    {
        ReadOnlySpan<byte> mark = [0xEF, 0xBB, 0xBF];
        var written = (text.StartsWith(mark) ? text[mark.Length..] : text).ToArray();
        var rest = written.ToArray();
        while (true)
        {
            try
            {
                return JsonSerializer.Deserialize(rest, type, options);
            }
            catch (Exception error) when (error is JsonException or NotSupportedException)
            {
                if (!new JsonFault(written, rest, options.GetTypeInfo(type), error).TakeOut(file, findings))
                {
                    return null;
                }
            }
        }
    }

    /// <summary>Reads a single value from an attribute: a name as it stands, anything else as it is written in a file.</summary>
    public bool TryReadText(string text, Type type, out object? value)
    {
        value = null;
        try
        {
            var isName = text.Length == 0 || char.IsLetter(text[0]) || text[0] == '#';
            value = isName ? JsonSerializer.SerializeToElement(text).Deserialize(type, options) : JsonSerializer.Deserialize(text, type, options);
        }
        catch (JsonException)
        {
            // Null says it: the caller knows the file and the line.
        }

        return value is not null;
    }

    /// <summary>The line of a place such as <c>effects[2].power</c> in a file that can be read, or of the nearest one around it.</summary>
    internal int LineOf<T>(byte[] text, string place)
    {
        var nearest = JsonOutline.Of(text, options.GetTypeInfo(typeof(T))).All()
            .Where(value => place.StartsWith(value.Place, StringComparison.Ordinal))
            .MaxBy(static value => value.Place.Length);
        return text.AsSpan(0, nearest?.Start ?? 0).Count((byte)'\n') + 1;
    }

    public string Write<T>(T asset)
        where T : class => JsonSerializer.Serialize(asset, options);

    /// <summary>A copy that shares nothing with the asset. What is not written to a file starts anew in it.</summary>
    public T Copy<T>(T asset)
        where T : class
    {
        var type = asset.GetType();
        return (T)JsonSerializer.Deserialize(JsonSerializer.SerializeToUtf8Bytes(asset, type, options), type, options)!;
    }

    private static void ShapeFields(JsonTypeInfo type)
    {
        if (type.PolymorphismOptions is { } kinds)
        {
            kinds.TypeDiscriminatorPropertyName = Kind;
        }

        if (type.Kind != JsonTypeInfoKind.Object)
        {
            return;
        }

        for (var i = type.Properties.Count - 1; i >= 0; i--)
        {
            var property = type.Properties[i];
            if (property.Set is not null || property.AssociatedParameter is not null)
            {
                continue;
            }

            // A list without a setter is filled; anything else without one is worked out by the code, not authored.
            if (type.CreateObject is not null && IsList(property.PropertyType))
            {
                property.ObjectCreationHandling = JsonObjectCreationHandling.Populate;
            }
            else
            {
                type.Properties.RemoveAt(i);
            }
        }
    }

    private static bool IsList(Type type) =>
        type.IsGenericType && (type.GetGenericTypeDefinition() == typeof(List<>) || type.GetGenericTypeDefinition() == typeof(Dictionary<,>));
}
