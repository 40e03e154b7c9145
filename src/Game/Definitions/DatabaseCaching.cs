using System.Diagnostics.CodeAnalysis;

namespace Fennow.Game.Definitions;

/// <summary>Holds the definitions of a database in its order. Two entries with one identifier fail it.</summary>
public class DatabaseCaching<K, V>(OrderedDictionary<K, V> source) : IDatabaseCaching<K, V>
    where K : notnull
{
    public DatabaseCaching(IDatabase<K, V> database)
        : this(new OrderedDictionary<K, V>(database.Entries.Select(entry => KeyValuePair.Create(entry.Id, entry.Value)))) { }

    protected OrderedDictionary<K, V> Source => source;

    public V this[K key] => source[key];

    public bool Contains(K key) => source.ContainsKey(key);

    public bool TryGetValue(K key, [MaybeNullWhen(false)] out V value) => source.TryGetValue(key, out value);
}
