using System.Globalization;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Meta.Shop;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Skins;

/// <summary>Buys a skin as the bundle of the shop that holds it.</summary>
public static class SkinUnlock
{
    /// <summary>Nothing for a skin that is not on sale.</summary>
    public static Price? GetUnlockCost(SkinDatabaseEntry skin) => FindBundle(skin) is { } bundle ? Price.Of(bundle) : null;

    /// <summary>Asks the player first. The inventory announces the new skin.</summary>
    public static void Purchase(SkinDatabaseEntry skin)
    {
        var bundle = FindBundle(skin) ?? throw new InvalidOperationException($"The skin {skin.Id} is not on sale.");
        var bundleId = bundle.id.ToString(CultureInfo.InvariantCulture);
        new Payment<ShopPurchaseDto>(Price.Of(bundle), bundleId, () => GameEngine.Module<IShopModule>().Purchase(ShopBundleType.SKIN, bundleId, 1))
        {
            QuestionTerm = "Screens/PopupPrompt/titleUnlockSkin",
            QuestionParameters = [("skin", GameEngine.Platform.Texts[skin.SkinName])],
            Received = static answer => GameEngine.Module<IInventoryModule>().UpdateInventory(answer.inventoryDto),
        }.Ask();
    }

    private static ShopBundleDto? FindBundle(SkinDatabaseEntry skin) => GameEngine.Module<IShopModule>().GetBundleByType(ShopBundleType.SKIN)
        ?.Find(bundle => bundle.items.Length > 0 && bundle.items.All(item => item.itemId == skin.SkinJavaId));
}
