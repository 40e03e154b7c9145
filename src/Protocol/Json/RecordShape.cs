using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Fennow.Protocol.Json;

/// <summary>What the mapper must know about a type, worked out when it first meets it.</summary>
internal sealed class RecordShape
{
    private static readonly ConcurrentDictionary<Type, RecordShape> known = new();

    private readonly Type type;
    private readonly Dictionary<string, RecordMember> members = [];

    private RecordShape(Type type)
    {
        this.type = type;
        ListElement = type.IsArray ? type.GetElementType() : ArgumentOf(typeof(IList<>), 0);
        MapValue = ArgumentOf(typeof(IDictionary<,>), 1);
        if (ListElement is not null || MapValue is not null || typeof(IEnumerable).IsAssignableFrom(type))
        {
            return;
        }

        const BindingFlags Open = BindingFlags.Public | BindingFlags.Instance;
        var properties = type.GetProperties(Open).Where(property => property.GetIndexParameters().Length == 0);
        foreach (var member in properties.Select(RecordMember.Of).Concat(type.GetFields(Open).Select(RecordMember.Of)))
        {
            members[member.Name] = member;
        }

        Written = [.. members.Values.Where(member => member.IsWritten)];
    }

    /// <summary>The kind of the elements, for arrays and lists.</summary>
    public Type? ListElement { get; }

    /// <summary>The kind of the values, for maps.</summary>
    public Type? MapValue { get; }

    /// <summary>Properties first, then fields, each in the order of their declaration.</summary>
    public IReadOnlyList<RecordMember> Written { get; } = [];

    public static RecordShape Of(Type type) => known.GetOrAdd(type, static type => new RecordShape(type));

    public RecordMember? Member(string name) => members.GetValueOrDefault(name);

    public object NewInstance()
    {
        try
        {
            return Activator.CreateInstance(type)!;
        }
        catch (MissingMethodException)
        {
            throw new JsonReadException($"{type} cannot be made without arguments");
        }
    }

    private Type? ArgumentOf(Type collection, int index) => type.GetInterfaces().Append(type)
        .FirstOrDefault(part => part.IsGenericType && part.GetGenericTypeDefinition() == collection)
        ?.GetGenericArguments()[index];
}
