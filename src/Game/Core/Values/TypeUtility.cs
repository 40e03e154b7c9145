namespace Fennow.Game.Core.Values;

/// <summary>Lists types for choosers in developer tools.</summary>
public static class TypeUtility
{
    /// <summary>Nothing, for "none selected", then every loaded type that is a <typeparamref name="T"/>.</summary>
    public static List<Type?> GetTypes<T>() =>
    [
        null,
        .. AppDomain.CurrentDomain.GetAssemblies()
            .SelectMany(assembly => assembly.GetTypes())
            .Where(typeof(T).IsAssignableFrom),
    ];

    public static List<string?> GetTypesAsString<T>() => [.. GetTypes<T>().Select(type => type?.AssemblyQualifiedName)];
}
