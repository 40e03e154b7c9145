using Fennow.Game.Content;

namespace Fennow.Game.Toolkit.Values;

/// <summary>A map of a configuration that keeps the order of its entries. Its file holds it as one JSON object.</summary>
public class UDictionary<TKey, TValue> : OrderedDictionary<TKey, TValue>
    where TKey : notnull
{
    public void SortKeys()
    {
        var sorted = this.OrderBy(entry => entry.Key).ToArray();
        Clear();
        foreach (var (key, value) in sorted)
        {
            Add(key, value);
        }
    }
}

public sealed class StringToAssetPathDictionary : UDictionary<string, AssetPath>;

public sealed class StringToStringDictionary : UDictionary<string, string>;
