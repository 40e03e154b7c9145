using Fennow.Engine.Objects;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.TopBar;

namespace Fennow.Game.Meta.Shop.Paying;

/// <summary>
/// The balance on a prompt that asks a price: <c>screens/shop/GoldPurse</c> or <c>ShardsPurse</c>. It stands in for that of
/// the top bar, which lies under the veil, and follows the inventory by itself.
/// </summary>
public sealed class PricePurse : Component
{
    private int shown;

    public required PlayerInfoCurrencyAnimator Purse { get; set; }

    public ECurrency Currency { get; set; }

    private int Funds => Price.FundsOf(Currency);

    protected override void OnStart()
    {
        Purse.SetCounter(shown = Funds);
        Subscribe(Follow, InventoryModule.update);
    }

    private void Follow()
    {
        if (shown != Funds)
        {
            Purse.Roll(shown, Funds);
            shown = Funds;
        }
    }
}
