using Fennow.Engine.Objects;
using Fennow.Engine.Templates;

namespace Fennow.Game.UI.Framework.Widgets;

/// <summary>Keeps one copy of a template for each entry of a short list, as its children. Copies are used again, by their place.</summary>
public sealed class Repeater : Component
{
    private readonly List<Component> items = [];

    public required Template ItemTemplate { get; set; }

    public Component this[int index] => items[index];

    public void Show<TItem, TData>(IEnumerable<TData> entries, Action<TItem, TData> show)
        where TItem : Component
    {
        var count = 0;
        foreach (var entry in entries)
        {
            if (count == items.Count)
            {
                items.Add(ItemTemplate.Instantiate<TItem>(Platform, Object));
            }

            var item = (TItem)items[count++];
            item.Object.SetActive(true);
            show(item, entry);
        }

        foreach (var spare in items.Skip(count))
        {
            spare.Object.SetActive(false);
        }
    }
}
