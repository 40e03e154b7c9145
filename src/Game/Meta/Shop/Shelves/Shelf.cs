using Fennow.Engine.Objects;
using Fennow.Engine.Templates;

namespace Fennow.Game.Meta.Shop.Shelves;

/// <summary>The slots of one section. They stay from one filling to the next, so that nothing blinks and the focus keeps its place.</summary>
internal sealed class Shelf<TData>(SceneObject container, Template slotPrefab, Action<TData> clicked)
{
    private readonly List<ShopSlot<TData>> slots = [];
    private IReadOnlyList<TData> shown = [];

    public void Show(IReadOnlyList<TData> data)
    {
        shown = data;
        while (slots.Count < data.Count)
        {
            var index = slots.Count;
            slots.Add(slotPrefab.Instantiate<ShopSlot<TData>>(container.Platform, container));
            slots[index].Clicked += () => clicked(shown[index]);
        }

        foreach (var (index, slot) in slots.Index())
        {
            slot.Object.SetActive(index < data.Count);
            if (index < data.Count)
            {
                slot.Show(data[index]);
            }
        }
    }
}
