using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Shop.Shelves;

/// <summary>A shelf is a repeater of slots. They stay from one filling to the next, so that nothing blinks and the focus keeps its place.</summary>
internal static class Shelf
{
    public static void Fill<TData>(this Repeater shelf, IEnumerable<TData> goods, Action<TData> clicked) =>
        shelf.Show<ShopSlot<TData>, TData>(goods, (slot, data) =>
        {
            slot.Show(data);
            slot.Clicked = () => clicked(data);
        });
}
