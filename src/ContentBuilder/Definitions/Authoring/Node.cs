using System.Collections;
using System.Globalization;
using System.Text.Json;
using Fennow.Protocol.Identifiers;

namespace Fennow.ContentBuilder.Definitions.Authoring;

/// <summary>
/// A JSON value that remembers where it was written, through every template and level that is made of it. It never
/// changes, so definitions share their nodes freely.
/// </summary>
/// <param name="Content">Fields, items, a text, a decimal or a bool.</param>
internal sealed record Node(Origin Origin, object Content)
{
    /// <summary>None unless it is an object.</summary>
    public IReadOnlyList<Field> Fields => Content as Field[] ?? [];

    /// <summary>None unless it is a list.</summary>
    public IReadOnlyList<Node> Items => Content as Node[] ?? [];

    public bool IsObject => Content is Field[];

    public Node? this[string name] => Fields.FirstOrDefault(field => field.Is(name))?.Value;

    /// <summary>What the builder works out, as if it had been written there. Objects give their properties.</summary>
    public static Node Of(Origin origin, object value) => value switch
    {
        Node node => node,
        string or bool => new(origin, value),
        int or float or decimal => new(origin, Convert.ToDecimal(value, CultureInfo.InvariantCulture)),
        Enum => new(origin, $"{value}"),
        IIdentifier id => new(origin, id.Name),
        IEnumerable items => new(origin, items.Cast<object>().Select(item => Of(origin, item)).ToArray()),
        _ => new(origin, value.GetType().GetProperties()
            .Select(property => (property.Name, Value: property.GetValue(value)))
            .Where(property => property.Value is not null)
            .Select(property => new Field(JsonNamingPolicy.CamelCase.ConvertName(property.Name), Of(origin, property.Value!)))
            .ToArray()),
    };

    /// <summary>With the other's fields over its own: objects are joined field by field, anything else is replaced.</summary>
    public Node With(object fields)
    {
        var over = Of(Origin, fields);
        if (!IsObject || !over.IsObject)
        {
            return over;
        }

        var kept = Fields.Select(field => over[field.Name] is { } value ? field with { Value = field.Value.With(value) } : field);
        return over with { Content = kept.Concat(over.Fields.Where(field => this[field.Name] is null)).ToArray() };
    }

    public Node Without(params string[] names) => Where(field => !names.Any(field.Is));

    public Node Only(params string[] names) => Where(field => names.Any(field.Is));

    /// <summary>With each value directly inside it changed.</summary>
    public Node Map(Func<Node, Node> change) => Content switch
    {
        Field[] fields => this with { Content = Array.ConvertAll(fields, field => field with { Value = change(field.Value) }) },
        Node[] items => this with { Content = Array.ConvertAll(items, item => change(item)) },
        _ => this,
    };

    /// <summary>Where the field was written, or where it is missing.</summary>
    public Origin At(string name) => (this[name] ?? this).Origin;

    private Node Where(Func<Field, bool> isKept) => IsObject ? this with { Content = Fields.Where(isKept).ToArray() } : this;
}

/// <summary>A named value of an object. As in every data asset, the case of the name does not count.</summary>
internal sealed record Field(string Name, Node Value)
{
    public bool Is(string name) => Name.Equals(name, StringComparison.OrdinalIgnoreCase);
}
