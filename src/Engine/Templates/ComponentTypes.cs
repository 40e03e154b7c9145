using System.Collections.Concurrent;
using System.Reflection;
using Fennow.Engine.Assets;
using Fennow.Engine.Objects;

namespace Fennow.Engine.Templates;

/// <summary>The components that templates may name, by their class name.</summary>
public sealed class ComponentTypes
{
    private static readonly ConcurrentDictionary<Assembly, Type[]> scanned = [];

    private readonly Dictionary<string, Type> types = [];
    private readonly Dictionary<string, Type[]> ofElements = [];

    public ComponentTypes()
    {
        Add(typeof(Component).Assembly);
    }

    /// <summary>Adds all components of a project. Where a name occurs twice, its folder tells them apart: Shop.CardSlot.</summary>
    public void Add(Assembly assembly)
    {
        foreach (var type in scanned.GetOrAdd(assembly, Scan))
        {
            if (!types.TryAdd(type.Name, type) && types[type.Name] != type)
            {
                types[LongName(type)] = type;
                types[LongName(types[type.Name])] = types[type.Name];
            }
        }
    }

    /// <summary>Gives every element of that name these classes, as if its own attribute named them first.</summary>
    public void AddToElement(string element, params Type[] classes) => ofElements[element] = classes;

    public Type? Find(string name) => types.GetValueOrDefault(name);

    internal Type[] OfElement(string element) => ofElements.GetValueOrDefault(element, []);

    internal string Suggest(string name) => Finding.Suggest(name, types.Keys);

    private static string LongName(Type type) => $"{type.Namespace?.Split('.')[^1]}.{type.Name}";

    private static Type[] Scan(Assembly assembly) =>
        [.. assembly.GetTypes().Where(static type => type is { IsAbstract: false, ContainsGenericParameters: false } && type.IsSubclassOf(typeof(Component)))];
}
