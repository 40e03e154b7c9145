using Fennow.Engine.Assets;

namespace Fennow.Engine.Templates;

/// <summary>
/// How the interface looks, from one file: colours by name, and for each element the attributes that it has by itself
/// or by a style. An element's own attributes hold before those of its styles, and these before the element's defaults.
/// A look may also hold the parts of a widget, such as a slider's handle.
/// </summary>
public sealed class Theme
{
    public const string File = "theme/theme.xml";

    private readonly Dictionary<(string Element, string Style), TemplateNode> looks = [];

    public Palette Palette { get; } = new();

    /// <summary>Takes up a theme file; what it says holds from the next element on.</summary>
    public void Read(byte[] text, ICollection<Finding> findings)
    {
        foreach (var look in TemplateReader.Read(text, File, findings)?.Root.Children ?? [])
        {
            if (look.Name != "Colors")
            {
                looks[(look.Name, look["style"] ?? "")] = look;
                continue;
            }

            foreach (var color in look.Attributes)
            {
                if (Palette.TryRead(color.Text, out var value))
                {
                    Palette[color.Name] = value;
                }
                else
                {
                    findings.Add(color.Fault("This is no colour.", ValueForms.RemedyFor(typeof(Color))));
                }
            }
        }
    }

    /// <summary>One element for each look, for the check.</summary>
    internal IEnumerable<TemplateNode> Samples() =>
        looks.Keys.Select(static look => new TemplateNode(File, 1, look.Element, look.Style.Length == 0 ? [] : [new(File, 1, "style", look.Style)], []));

    /// <summary>The element's attributes together with those of its looks.</summary>
    internal IReadOnlyCollection<TemplateAttribute> AttributesOf(TemplateNode node, Action<Finding> report)
    {
        Dictionary<string, TemplateAttribute> attributes = [];
        foreach (var look in LooksOf(node, report).Append(node))
        {
            // What is written nearer also holds before what lies further off says for a wide frame.
            look.Attributes.ForEach(attribute => attributes.Remove(ShapeVariant.Prefix + attribute.Name));
            look.Attributes.ForEach(attribute => attributes[attribute.Name] = attribute);
        }

        return attributes.Values;
    }

    /// <summary>What the element's looks put into it; an element inside it that has the name of a part stands in for that.</summary>
    internal IEnumerable<TemplateNode> PartsOf(TemplateNode node) =>
        LooksOf(node, static _ => { }).LastOrDefault(static look => look.Children.Count > 0)?.Children
            .Where(part => part["name"] is not { } name || node.Children.All(child => child["name"] != name)) ?? [];

    private IEnumerable<TemplateNode> LooksOf(TemplateNode node, Action<Finding> report)
    {
        if (looks.TryGetValue((node.Name, ""), out var defaults))
        {
            yield return defaults;
        }

        foreach (var style in node["style"]?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [])
        {
            if (looks.TryGetValue((node.Name, style), out var look))
            {
                yield return look;
            }
            else
            {
                string[] known = [.. looks.Keys.Where(key => key.Element == node.Name && key.Style.Length > 0).Select(static key => key.Style)];
                report(node.Fault($"The theme has no style \"{style}\" for it.", Finding.Suggest(style, known)));
            }
        }
    }
}
