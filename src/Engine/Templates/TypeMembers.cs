/*
 * Reflects over a class and keeps its reachable properties, fields and events in one table by
 * name, and its methods in a second, grouped by name. Callers come in through Of, which keeps one
 * instance per class; its tables stay unchanged after the constructor.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Fennow.Engine.Templates;

/// <summary>What templates can reach of a component's class, worked out once a class.</summary>
internal sealed class TypeMembers
{
    private static readonly ConcurrentDictionary<Type, TypeMembers> known = [];

    private readonly Dictionary<string, Member> members = new(StringComparer.OrdinalIgnoreCase);
    private readonly ILookup<string, MethodInfo> methods;

    private TypeMembers(Type type)
    {
        const BindingFlags Public = BindingFlags.Public | BindingFlags.Instance;
        // Properties come before fields and events, and TryAdd keeps the first: of a property
        // Speed and a field speed the property stays, since case does not count.
        foreach (var property in type.GetProperties(Public))
        {
            if (property.GetIndexParameters().Length == 0 && IsOpen(property))
            {
                members.TryAdd(property.Name, new Member(property, property.PropertyType));
            }
        }

        foreach (var field in type.GetFields(Public).Where(static field => !field.IsInitOnly))
        {
            members.TryAdd(field.Name, new Member(field, field.FieldType));
        }

        foreach (var happening in type.GetEvents(Public))
        {
            members.TryAdd(happening.Name, new Member(happening, happening.EventHandlerType!));
        }

        Required = [.. members.Values.Where(static member => member.IsRequired)];
        // Accessors such as get_Speed have special names and drop out. An overridden ToString
        // stays, because its declaring type is no longer object. Unlike members, methods are found
        // by exact case.
        methods = type.GetMethods(Public)
            .Where(static method => !method.IsSpecialName && !method.IsGenericMethod && method.DeclaringType != typeof(object))
            .ToLookup(static method => method.Name);
    }

    public IReadOnlyList<Member> Required { get; }

    public IEnumerable<string> Names => members.Values.Where(static member => member.Use != MemberUse.Reference).Select(static member => member.Name);

    public IEnumerable<string> MethodNames => methods.Select(static group => group.Key);

    public static TypeMembers Of(Type type) => known.GetOrAdd(type, static type => new TypeMembers(type));

    public Member? Find(string name) => members.GetValueOrDefault(name);

    public IEnumerable<MethodInfo> Methods(string name) => methods[name];

    /// <summary>
    /// A List property counts even without a setter, since items can be added to the list it holds.
    /// </summary>
    private static bool IsOpen(PropertyInfo property) =>
        property.SetMethod is { IsPublic: true }
        || (property.PropertyType.IsGenericType && property.PropertyType.GetGenericTypeDefinition() == typeof(List<>));
}
