namespace Fennow.Game.Definitions;

/// <summary>Definitions by identifier. An unknown one fails the indexer; the other two tell.</summary>
public interface IDatabaseCaching<K, V>
{
    /// <summary>With their names, which an identifier from the wire lacks.</summary>
    IEnumerable<K> Keys { get; }

    V this[K key] { get; }

    bool Contains(K key);

    bool TryGetValue(K key, [System.Diagnostics.CodeAnalysis.MaybeNullWhen(false)] out V value);
}
