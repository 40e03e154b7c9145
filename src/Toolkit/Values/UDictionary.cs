using Fennow.Game.Content;
using Fennow.Game.UI.Framework.Manager;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Toolkit.Values;

/// <summary>
/// A map of a configuration that keeps the order of its entries. A JSON file holds it as one object; for a store that knows only
/// lists it has two, which are filled before it is written and read back afterwards.
/// </summary>
public class UDictionary<TKey, TValue> : OrderedDictionary<TKey, TValue>
    where TKey : notnull
{
    public readonly List<TKey?> keys = [];

    /// <summary>As long as <see cref="keys"/>.</summary>
    public readonly List<TValue> values = [];

    public void OnBeforeSerialize()
    {
        keys.Clear();
        values.Clear();
        keys.AddRange(Keys);
        values.AddRange(Values);
    }

    /// <summary>Leaves out a value whose key is missing.</summary>
    public void OnAfterDeserialize()
    {
        Clear();
        foreach (var (index, stored) in keys.Index())
        {
            if (stored is { } key)
            {
                Add(key, values[index]);
            }
        }
    }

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

public sealed class EScreenToScreenConfigDictionary : UDictionary<EScreen, ScreenConfig>;

public sealed class ScreenVariantToAssetPath : UDictionary<EScreenVariant, AssetPath>;

public sealed class ViewDataDictionary : UDictionary<EScreen, ScreenInstance>;
