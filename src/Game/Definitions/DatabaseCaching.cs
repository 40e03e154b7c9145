using System.Diagnostics.CodeAnalysis;

namespace Fennow.Game.Definitions;

/// <summary>
/// Holds the entries of a database in its order. Two with one identifier fail it. An entry is asked for its definition
/// only at a lookup, so that a large database can leave unread what nobody needs.
/// </summary>
public class DatabaseCaching<K, V> : IDatabaseCaching<K, V>
    where K : notnull
{
    private readonly OrderedDictionary<K, IDatabaseEntry<K, V>> source;

    public DatabaseCaching(IDatabase<K, V> database) => source = Index(database.Entries);

    public DatabaseCaching(OrderedDictionary<K, V> definitions) => source = Index(definitions.Select(pair => new Entry(pair.Key, pair.Value)));

    public IEnumerable<K> Keys => source.Keys;

    protected IEnumerable<V> Values => source.Values.Select(entry => entry.Value);

    public V this[K key] => source[key].Value;

    public bool Contains(K key) => source.ContainsKey(key);

    public bool TryGetValue(K key, [MaybeNullWhen(false)] out V value)
    {
        value = source.TryGetValue(key, out var entry) ? entry.Value : default;
        return entry is not null;
    }

    private static OrderedDictionary<K, IDatabaseEntry<K, V>> Index(IEnumerable<IDatabaseEntry<K, V>> entries) =>
        new(entries.Select(entry => KeyValuePair.Create(entry.Id, entry)));

    /// <summary>A definition that is there already.</summary>
    private sealed record Entry(K Id, V Value) : IDatabaseEntry<K, V>;
}
