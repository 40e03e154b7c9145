using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop.Shelves;

/// <summary>A chest on sale.</summary>
public sealed record ShopScreenChestSlotVisualData(ShopBundleDto Bundle, ChestData Chest)
{
    /// <summary>Nothing for a bundle whose code no chest has.</summary>
    public static ShopScreenChestSlotVisualData? Of(ShopBundleDto bundle) =>
        GameEngine.Module<IChestModule>().ChestsData.Values.FirstOrDefault(chest => chest.Code == bundle.code) is { } chest ? new(bundle, chest) : null;
}
