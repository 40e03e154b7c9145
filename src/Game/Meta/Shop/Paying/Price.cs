using Fennow.Engine;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Abilities;
using Fennow.Game.UI.Framework.Texts;
using Fennow.Game.UI.Framework.Visuals;
using Fennow.Protocol.Backend.Shop;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Shop.Paying;

/// <summary>So much of one currency.</summary>
public readonly record struct Price(ECurrency Currency, int Cost)
{
    public bool IsFree => Cost < 1;

    public bool IsAffordable => Funds >= Cost;

    public int Funds => FundsOf(Currency);

    public TextureId CurrencyTextureId => Currency switch
    {
        ECurrency.Gold => Inventory.Config.SoftCurrencyTextureId,
        ECurrency.Shards => Inventory.Config.HardCurrencyTextureId,
        _ => Inventory.Config.AbilityOrbTextureId,
    };

    /// <summary>The markup that shows the currency inside a text.</summary>
    public string TextIcon => GameEngine.Module<ITextIconModule>().GetIcon(Currency switch
    {
        ECurrency.Gold => "{SoftCurrency}",
        ECurrency.Shards => "{HardCurrency}",
        _ => "{AbilityOrb}",
    });

    private static IInventoryModule Inventory => GameEngine.Module<IInventoryModule>();

    public static Price Gold(int cost) => new(ECurrency.Gold, cost);

    public static Price Shards(int cost) => new(ECurrency.Shards, cost);

    public static Price Orbs(int cost) => new(ECurrency.Orbs, cost);

    /// <summary>What has a price in gold is paid in gold, anything else in shards.</summary>
    public static Price Of(ShopBundleDto bundle) => bundle.softCurrencyCost > 0 ? Gold(bundle.softCurrencyCost) : Shards(bundle.hardCurrencyCost);

    /// <summary>What the player has just now.</summary>
    public static int FundsOf(ECurrency currency) => currency switch
    {
        ECurrency.Gold => Inventory.SoftCurrency,
        ECurrency.Shards => Inventory.HardCurrency,
        _ => GameEngine.Module<IAbilityOrbModule>().AbilityOrbs,
    };

    /// <summary>Writes the cost, or that there is none.</summary>
    public static void WriteCost(Text costTxt, int cost) =>
        costTxt.Compose(texts => cost < 1 ? texts["Screens/ShopScreen/txtFree"] : string.Create(texts.Numbers, $"{cost:n0}"));

    /// <summary>Writes the cost, in red when the player has less.</summary>
    public void ShowIn(Text costTxt)
    {
        WriteCost(costTxt, Cost);
        costTxt.Color = IsAffordable ? Color.White : UIColors.ShopUnaffordableRed;
    }
}
