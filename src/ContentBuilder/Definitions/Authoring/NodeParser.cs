/*
 * Walks the JSON once, from the first value down, and gives each node its file, line and place,
 * such as steps[0].name. The reader only tells byte offsets, so the line is kept in two fields
 * that move forward with it; one parser therefore serves for one Parse. Faults go to the caller's
 * collection and are not thrown.
 */
using System.Text.Json;
using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Definitions.Authoring;

/// <summary>Turns the text of a file into nodes.</summary>
internal sealed class NodeParser(string file, byte[] text, ICollection<Finding> findings)
{
    /// <summary>
    /// The line, from 1, of the byte at "counted", up to which line breaks have been counted.
    /// </summary>
    private int line = 1;
    private int counted;

    /// <summary>A text that is no JSON gives an empty object.</summary>
    public Node Parse()
    {
        var reader = new Utf8JsonReader(text, new JsonReaderOptions { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
        try
        {
            reader.Read();
            return Read(ref reader, "");
        }
        catch (JsonException error)
        {
            // The exception counts lines from 0, hence the 1. Those thrown in Read carry no line,
            // so the last line reached is used.
            var origin = new Origin(file, (int?)error.LineNumber + 1 ?? line, "");
            findings.Add(origin.Fault($"This cannot be read: {error.Message.Split(" LineNumber: ")[0]}", "Look at the commas, quotes and brackets."));
            return new Node(origin, Array.Empty<Field>());
        }
    }

    private Node Read(ref Utf8JsonReader reader, string place)
    {
        var start = (int)reader.TokenStartIndex;
        line += text.AsSpan(counted..start).Count((byte)'\n');
        counted = start;
        // The origin is made before the children are read, since they move the line on. A null, or
        // a number too large for a decimal, throws and so costs the whole file, not just the
        // field.
        return new Node(new Origin(file, line, place), reader.TokenType switch
        {
            JsonTokenType.StartObject => ReadFields(ref reader, place),
            JsonTokenType.StartArray => ReadItems(ref reader, place),
            JsonTokenType.String => reader.GetString()!,
            JsonTokenType.True or JsonTokenType.False => reader.GetBoolean(),
            JsonTokenType.Number when reader.TryGetDecimal(out var number) => number,
            _ => throw new JsonException("No field takes such a value."),
        });
    }

    private Field[] ReadFields(ref Utf8JsonReader reader, string place)
    {
        List<Field> fields = [];
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var name = reader.GetString()!;
            reader.Read();
            // Read even when the name turns out to be a repeat, so that the reader gets past the
            // value; the first one is kept.
            var value = Read(ref reader, place.Length == 0 ? name : $"{place}.{name}");
            if (fields.Find(field => field.Is(name)) is { } first)
            {
                findings.Add(value.Origin.Fault($"\"{name}\" already stands in line {first.Value.Origin.Line}.", "Rename or remove one of them."));
            }
            else
            {
                fields.Add(new Field(name, value));
            }
        }

        return [.. fields];
    }

    private Node[] ReadItems(ref Utf8JsonReader reader, string place)
    {
        List<Node> items = [];
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            items.Add(Read(ref reader, $"{place}[{items.Count}]"));
        }

        return [.. items];
    }
}
