namespace Fennow.Protocol.Match.State;

/// <summary>A key of the room's shared state with the type of its value.</summary>
public readonly record struct Property<T>(string Name, bool IsModifiable, bool IsSerialized, bool IsNullable) : IProperty
{
    /// <summary>A record that only the room writes and that is always there.</summary>
    internal static Property<T> Record(string name) => new(name, false, true, false);

    /// <summary>A plain value that only the room writes.</summary>
    internal static Property<T> Plain(string name) => new(name, false, false, false);
}
