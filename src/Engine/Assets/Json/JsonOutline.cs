using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Fennow.Engine.Assets.Json;

/// <summary>
/// Where each value of a JSON text stands and of which type it should be. Only a faulty text is outlined, to tell its
/// author what is wrong where.
/// </summary>
internal sealed class JsonOutline
{
    private JsonOutline(JsonOutline? parent, string? name, int start, JsonTypeInfo? type)
    {
        Parent = parent;
        Name = name;
        Start = start;
        Type = type;
    }

    public JsonOutline? Parent { get; }

    /// <summary>The field's name; null in lists and for the whole text.</summary>
    public string? Name { get; }

    /// <summary>The first byte, a field's name included.</summary>
    public int Start { get; }

    /// <summary>The byte after the last one.</summary>
    public int End { get; private set; }

    /// <summary>What the value is read as; null where no type asks for it.</summary>
    public JsonTypeInfo? Type { get; private set; }

    public List<JsonOutline> Children { get; } = [];

    public bool IsObject { get; private set; }

    /// <summary>Such as <c>effects[2].power</c>.</summary>
    public string Place => Parent is null ? ""
        : Name is null ? $"{Parent.Place}[{Parent.Children.IndexOf(this)}]"
        : Parent.Place.Length > 0 ? $"{Parent.Place}.{Name}"
        : Name;

    public static JsonOutline Of(ReadOnlySpan<byte> text, JsonTypeInfo type)
    {
        var reader = new Utf8JsonReader(text, new JsonReaderOptions
        {
            AllowTrailingCommas = true,
            CommentHandling = JsonCommentHandling.Skip,
        });
        reader.Read();
        return Read(ref reader, null, null, 0, type);
    }

    /// <summary>The innermost value that holds the byte.</summary>
    public JsonOutline At(int position) =>
        Children.Find(child => child.Start <= position && position <= child.End)?.At(position) ?? this;

    /// <summary>This and everything in it.</summary>
    public IEnumerable<JsonOutline> All() => Children.SelectMany(static child => child.All()).Prepend(this);

    private static JsonOutline Read(ref Utf8JsonReader reader, JsonOutline? parent, string? name, int start, JsonTypeInfo? type)
    {
        var outline = new JsonOutline(parent, name, start, type) { IsObject = reader.TokenType == JsonTokenType.StartObject };
        if (outline.IsObject)
        {
            outline.Type = type?.KindOf(reader) ?? type;
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                var field = reader.GetString()!;
                var fieldStart = (int)reader.TokenStartIndex;
                reader.Read();
                outline.Children.Add(Read(ref reader, outline, field, fieldStart, outline.Type?.TypeOf(field)));
            }
        }
        else if (reader.TokenType == JsonTokenType.StartArray)
        {
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            {
                outline.Children.Add(Read(ref reader, outline, null, (int)reader.TokenStartIndex, type?.TypeOfElements()));
            }
        }

        outline.End = (int)reader.BytesConsumed;
        return outline;
    }
}
