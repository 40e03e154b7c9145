using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;

namespace Fennow.Toolkit.Interface;

/// <summary>One of the items that stand side by side in a <see cref="LoopScrollRow"/>.</summary>
public interface ILoopScrollRowItem
{
    SceneObject Object { get; }

    void Init(object data);
}

/// <summary>A row of a looping list whose data is a collection: it shows one item for each element.</summary>
public sealed class LoopScrollRow : Component, ILoopCell
{
    private readonly List<ILoopScrollRowItem> items = [];
    private object? cachedData;

    /// <summary>Where the items go; the row itself when not set.</summary>
    public SceneObject? Container { get; set; }

    public required Template ItemPath { get; set; }

    /// <summary>The collection that it shows already keeps its items, and gets more of them when it has grown.</summary>
    public void ScrollCellContent(object data)
    {
        if (data is IEnumerable elements)
        {
            if (data != cachedData)
            {
                RemoveItems(kept: 0);
            }

            Fill(elements);
        }

        cachedData = data;
    }

    public void ScrollCellReturn()
    {
        RemoveItems(kept: 0);
        cachedData = null;
    }

    public void Dispose() => Object.SetActive(false);

    private void Fill(IEnumerable elements)
    {
        var count = 0;
        foreach (var element in elements)
        {
            if (count == items.Count)
            {
                items.Add(ItemPath.Instantiate<ILoopScrollRowItem>(Platform, Container ?? Object));
            }

            items[count++].Init(element);
        }

        RemoveItems(kept: count);
    }

    private void RemoveItems(int kept)
    {
        for (var i = items.Count - 1; i >= kept; i--)
        {
            items[i].Object.Destroy();
            items.RemoveAt(i);
        }
    }
}
