namespace Fennow.Protocol.Match.State;

/// <summary>A key of the room's shared state.</summary>
public interface IProperty
{
    string Name { get; }

    /// <summary>Whether a client may write the value; the room writes the others.</summary>
    bool IsModifiable { get; }

    /// <summary>Whether the room holds the value's bytes; otherwise it holds the value itself.</summary>
    bool IsSerialized { get; }

    /// <summary>Whether the value may be removed.</summary>
    bool IsNullable { get; }
}
