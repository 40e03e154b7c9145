using Fennow.Engine.Assets;

namespace Fennow.Engine.Templates;

/// <summary>One element of a template's file.</summary>
internal sealed record TemplateNode(string File, int Line, string Name, List<TemplateAttribute> Attributes, List<TemplateNode> Children)
{
    /// <summary>What the element means; worked out with the first copy.</summary>
    public ElementPlan? Plan { get; set; }

    /// <summary>What the theme puts into it, before its own children; found with the first copy.</summary>
    public List<TemplateNode>? Parts { get; set; }

    /// <summary>What a Use element puts in its place; worked out with the first copy.</summary>
    public TemplateNode? Used { get; set; }

    /// <summary>What a Template element gives to a field; made with the first copy.</summary>
    public Template? Inner { get; set; }

    public string? this[string attribute] => Attributes.Find(own => own.Name == attribute)?.Text;

    /// <summary>A copy that can be changed without touching this node.</summary>
    public TemplateNode Copy() => new(File, Line, Name, [.. Attributes], [.. Children.Select(static child => child.Copy())]);

    public IEnumerable<TemplateNode> All() => Children.SelectMany(static child => child.All()).Prepend(this);

    public Finding Fault(string problem, string remedy) =>
        new(File, Line, this["name"] is { } name ? $"{Name} \"{name}\"" : Name, problem, remedy);
}

internal sealed record TemplateAttribute(string File, int Line, string Name, string Text)
{
    public Finding Fault(string problem, string remedy) => new(File, Line, $"{Name}=\"{Text}\"", problem, remedy);
}
