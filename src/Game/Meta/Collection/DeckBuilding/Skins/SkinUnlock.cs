using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Meta.Shop;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.UI.Framework;
using Fennow.Protocol.Backend.Shop;
using Fennow.Protocol.Identifiers;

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
        new Payment<ShopPurchaseDto>(Price.Of(bundle), $"Skin:{bundle.id}", Buy)
        {
            QuestionTerm = "Screens/PopupPrompt/titleBuyNamed",
            Goods = ("goods", skin.SkinName),
            Received = Receive,
        }.Ask();

        PurchaseProcess Buy()
        {
            GameEngine.Platform.Log.Info($"BundleId:{bundle.id}");
            return GameEngine.Module<IShopModule>().Purchase(bundle);
        }
    }

    /// <summary>For the shop too: a skin comes without a chest, and so with a sound of its own.</summary>
    public static void Receive(ShopPurchaseDto answer)
    {
        GameEngine.Module<IInventoryModule>().UpdateInventory(answer.inventoryDto);
        InterfaceSounds.Play(new SoundId("SFX_Purchase_Epic"));
    }

    private static ShopBundleDto? FindBundle(SkinDatabaseEntry skin) => GameEngine.Module<IShopModule>().GetBundleByType(ShopBundleType.SKIN)
        ?.Find(bundle => bundle.items.Length > 0 && bundle.items.All(item => item.itemId == skin.SkinJavaId));
}
