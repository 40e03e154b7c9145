using Fennow.Engine.Objects;
using Fennow.Game.Meta.Shop.Paying;

namespace Fennow.Game.Meta.Shop.Shelves;

/// <summary>One thing on a shelf. All of it is a button.</summary>
public abstract class ShopSlot<TData> : Component
{
    public Action? Clicked { get; set; }

    public required PriceTag PriceTag { get; set; }

    public abstract void Show(TData data);

    public void OnButtonClick() => Clicked?.Invoke();
}
