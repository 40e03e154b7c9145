namespace Fennow.Game.Definitions;

/// <summary>An asset that holds all definitions of one kind.</summary>
public interface IDatabase<K, V>
{
    IReadOnlyList<IDatabaseEntry<K, V>> Entries { get; }
}

/// <summary>A definition under its identifier.</summary>
public interface IDatabaseEntry<K, V>
{
    K Id { get; }
    V Value { get; }
}
