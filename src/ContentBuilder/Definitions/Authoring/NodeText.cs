/*
 * Turns a node tree into JSON text and remembers for each value where it was authored. The
 * constructor does the whole walk, depth first: Write puts down one value and its origin, and
 * WriteAll calls it again for what stands inside. With a line break as lineEnd, text and origins
 * grow in step, which OriginOf relies on.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Fennow.ContentBuilder.Definitions.Authoring;

/// <summary>A node as JSON. Each value can begin a line of its own, so that a reader's line number leads back to its origin.</summary>
internal sealed class NodeText
{
    private readonly StringBuilder text = new();
    private readonly List<Origin> origins = [];
    private readonly string lineEnd;

    private NodeText(Node node, string lineEnd)
    {
        this.lineEnd = lineEnd;
        Write(node, "");
    }

    public static string Compact(Node node) => new NodeText(node, "").ToString();

    public static NodeText Traceable(Node node) => new(node, "\n");

    public Origin OriginOf(int line) => origins[line - 1];

    public override string ToString() => text.ToString();

    /// <summary>
    /// Encoding also escapes line breaks inside a text, so that none of them can upset the count of
    /// lines.
    /// </summary>
    private static string Quoted(string word) => $"\"{JsonEncodedText.Encode(word)}\"";

    private void Write(Node node, string prefix)
    {
        // This must come before the origin is added: the empty list marks the root, which gets no
        // break.
        text.Append(origins.Count > 0 ? lineEnd : "").Append(prefix);
        origins.Add(node.Origin);
        switch (node.Content)
        {
            case Field[] fields:
                WriteAll('{', fields.Select(field => (field.Value, $"{Quoted(field.Name)}:")), '}');
                break;
            case Node[] items:
                WriteAll('[', items.Select(item => (item, "")), ']');
                break;
            case string word:
                text.Append(Quoted(word));
                break;
            case bool truth:
                text.Append(truth ? "true" : "false");
                break;
            default:
                text.Append(CultureInfo.InvariantCulture, $"{node.Content}");
                break;
        }
    }

    private void WriteAll(char open, IEnumerable<(Node Value, string Prefix)> parts, char close)
    {
        text.Append(open);
        foreach (var (index, (value, prefix)) in parts.Index())
        {
            text.Append(index > 0 ? "," : "");
            Write(value, prefix);
        }

        text.Append(close);
    }
}
