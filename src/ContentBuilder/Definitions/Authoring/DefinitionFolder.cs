using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Definitions.Authoring;

/// <summary>Reads the authored definitions, puts their templates in, and collects what is wrong with them.</summary>
internal sealed class DefinitionFolder
{
    public const string Name = "definitions";

    private const string Like = "like";

    private readonly AssetReader reader = new();
    private readonly Dictionary<string, Node> templates = [];
    private readonly IContentSource content;

    public DefinitionFolder(IContentSource content)
    {
        this.content = content;
        foreach (var file in content.Paths.Where(path => path.StartsWith($"{Name}/templates/", StringComparison.Ordinal)))
        {
            foreach (var (name, template) in Parse(file).Fields)
            {
                if (!templates.TryAdd(name, template))
                {
                    Findings.Add(template.Origin.Fault($"{templates[name].Origin.File} has a template of this name too.", "Rename one of them."));
                }
            }
        }
    }

    public List<Finding> Findings { get; } = [];

    /// <summary>A whole file, by its name without folder and ending.</summary>
    public Node File(string name) => Resolve(Parse($"{Name}/{name}.json"), []);

    /// <param name="like">A template that every row of the file is like without saying so.</param>
    public IReadOnlyList<Row> Rows(string file, string? like = null) =>
    [
        .. File(file).Fields.Select(row =>
        {
            var node = like is null ? row.Value : Template(like, row.Value.Origin, []).With(row.Value);
            return new Row(row.Name, Row.Fill(node, "{name}", row.Name, row.Value.Origin));
        }),
    ];

    /// <summary>Reads a node as the game reads assets: what is faulty is left out; null when nothing of it can be used.</summary>
    public T? Read<T>(Node node)
        where T : class
    {
        var text = NodeText.Traceable(node);
        List<Finding> faults = [];
        var value = reader.Read<T>(text.ToString(), node.Origin.File, faults);
        Findings.AddRange(faults.Select(fault =>
            text.OriginOf(fault.Line).Fault(fault.Problem, fault.Remedy.Length > 0 ? fault.Remedy : "Write it as the other entries do.")));
        return value;
    }

    /// <summary>The row's field "levels"; null when it has none.</summary>
    public int? LevelsOf(Row row) => Read<Levelled>(row.Node.Only("levels"))?.Levels;

    /// <summary>Any file of the content, as it is written.</summary>
    public Node Parse(string file) =>
        new NodeParser(file, content.Read(file) ?? throw new FileNotFoundException($"The content has no {file}."), Findings).Parse();

    /// <param name="open">The templates that are being put in, to notice one that is like itself.</param>
    private Node Resolve(Node node, string[] open)
    {
        if (node.Content is string and ['@', .. var name])
        {
            return Template(name, node.Origin, open);
        }

        var own = node.Without(Like).Map(inner => Resolve(inner, open));
        return node[Like] is { } like ? Template($"{like.Content}", like.Origin, open).With(own) : own;
    }

    private Node Template(string name, Origin user, string[] open)
    {
        if (templates.TryGetValue(name, out var template) && !open.Contains(name))
        {
            return Resolve(template, [.. open, name]) with { Origin = user };
        }

        Findings.Add(template is null
            ? user.Fault($"There is no template \"{name}\".", Finding.Suggest(name, templates.Keys))
            : user.Fault($"The template \"{name}\" is like itself.", "Break the ring."));
        return new Node(user, Array.Empty<Field>());
    }

    /// <summary>The one field of a row that is read before the row is made into definitions.</summary>
    private sealed record Levelled(int? Levels);
}
