using System.Collections;
using Fennow.Protocol.Identifiers;

namespace Fennow.ContentBuilder.Definitions.Authoring;

/// <summary>A finished definition: as it is written for the game, and as the game will read it.</summary>
internal sealed record Defined<T>(string Name, Node Node, T Value);

/// <summary>The definitions of one kind, in their order. They are told apart as the game does it: by the integer of the name.</summary>
internal sealed class Table<T>(DefinitionFolder folder) : IEnumerable<Defined<T>>
    where T : class
{
    private readonly OrderedDictionary<int, Defined<T>> entries = [];

    public IEnumerable<string> Names => this.Select(entry => entry.Name);

    public Defined<T>? Find(string name) => entries.GetValueOrDefault(IdentifierHash.Of(name)) is { } entry && entry.Name == name ? entry : null;

    public T? this[IIdentifier id] => Find(id.Name)?.Value;

    public void Add(string name, Node node)
    {
        var id = IdentifierHash.Of(name);
        if (entries.TryGetValue(id, out var first))
        {
            var other = first.Node.Origin;
            folder.Findings.Add(node.Origin.Fault($"\"{name}\" has the same id as \"{first.Name}\" in {other.File}:{other.Line}.", "Rename one of them."));
        }
        else if (folder.Read<T>(node) is { } value)
        {
            entries.Add(id, new Defined<T>(name, node, value));
        }
    }

    public IEnumerator<Defined<T>> GetEnumerator() => entries.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
