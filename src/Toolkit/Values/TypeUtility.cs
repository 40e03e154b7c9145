namespace Fennow.Toolkit.Values;

/// <summary>Lists types for choosers in developer tools.</summary>
public static class TypeUtility
{
    /// <summary>Nothing, for "none selected", then every loaded type that is a <typeparamref name="T"/>.</summary>
    public static List<Type?> GetTypes<T>() => GetTypesInheritingFrom(typeof(T));

    /// <summary>Nothing, then the loaded interfaces or else the other types that are a <paramref name="type"/>, without itself.</summary>
    public static List<Type?> GetTypes(Type type, bool catchInterfaces) =>
        [.. GetTypesInheritingFrom(type).Where(found => found is null || (found.Name != type.Name && found.IsInterface == catchInterfaces))];

    public static List<Type?> GetTypesInheritingFrom(Type baseType) =>
    [
        null,
        .. AppDomain.CurrentDomain.GetAssemblies()
            .SelectMany(assembly => assembly.GetTypes())
            .Where(baseType.IsAssignableFrom),
    ];

    public static List<string> GetTypesAsStrings(Type type, bool useAssemblyQualifiedName, bool catchInterfaces) =>
        [.. GetTypes(type, catchInterfaces).Select(found => (useAssemblyQualifiedName ? found?.AssemblyQualifiedName : found?.Name) ?? "")];

    public static List<string?> GetTypesAsString<T>() => [.. GetTypes<T>().Select(type => type?.AssemblyQualifiedName)];
}
