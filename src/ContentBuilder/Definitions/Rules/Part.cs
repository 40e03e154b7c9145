using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json.Serialization;
using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Definitions.Rules;

/// <summary>Any value inside a definition, as the game reads it, with where it was written.</summary>
/// <param name="Node">For a value that was not written: the object in which it is missing.</param>
/// <param name="Property">That holds it or its list; null for a whole definition.</param>
internal sealed record Part(object Value, Node Node, PropertyInfo? Property = null)
{
    private static readonly ConcurrentDictionary<Type, (PropertyInfo Property, string Name)[]> fieldsByType = [];

    /// <summary>Everything in all definitions.</summary>
    public static IReadOnlyList<Part> AllOf(DefinitionSet set) =>
    [
        .. In(set.Abilities), .. In(set.Entities), .. In(set.Patterns), .. In(set.Maps), .. In(set.Skins), .. In(set.Spells),
        .. In(set.Stats), .. In(set.Statuses), .. In(set.Tiers), .. In(set.Cards), .. In(set.Discoveries), .. In(set.Heroes), .. In(set.Loadouts),
        .. In(set.Opponents), .. In([set.Balancing]), .. In([set.CardLegend]), .. In([set.Services]),
    ];

    /// <summary>The definitions themselves and everything in them.</summary>
    public static List<Part> In<T>(IEnumerable<Defined<T>> definitions)
        where T : notnull
    {
        List<Part> parts = [];
        foreach (var definition in definitions)
        {
            new Part(definition.Value, definition.Node).AddTo(parts);
        }

        return parts;
    }

    public Finding Fault(string problem, string remedy) => Node.Origin.Fault(problem, remedy);

    public Finding Fault(string field, string problem, string remedy) => Node.At(field).Fault(problem, remedy);

    /// <summary>The fields that a definition may give, by the names that it uses.</summary>
    public static (PropertyInfo Property, string Name)[] FieldsOf(Type type) =>
        !type.IsClass || type == typeof(string) ? [] :
        [
            .. type.GetProperties(BindingFlags.Public | BindingFlags.Instance)
                .Where(property => property.CanWrite && !property.IsDefined(typeof(JsonIgnoreAttribute)))
                .Select(property => (property, property.GetCustomAttribute<JsonPropertyNameAttribute>()?.Name ?? property.Name)),
        ];

    private void AddTo(List<Part> parts)
    {
        if (Value is IEnumerable items and not string)
        {
            foreach (var (index, item) in items.Cast<object>().Index())
            {
                new Part(item, Node.Items.ElementAtOrDefault(index) ?? Node, Property).AddTo(parts);
            }

            return;
        }

        parts.Add(this);
        foreach (var (property, name) in fieldsByType.GetOrAdd(Value.GetType(), FieldsOf))
        {
            if (property.GetValue(Value) is { } inner)
            {
                new Part(inner, Node[name] ?? Node.Only(), property).AddTo(parts);
            }
        }
    }
}
