/*
 * Pairs a bundle on sale with the chest of the same code, and derives from the chest's subtype the
 * rarity whose visuals the slot uses.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Visuals;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop.Shelves;

/// <summary>A chest on sale.</summary>
public sealed record ShopScreenChestSlotVisualData(ShopBundleDto Bundle, ChestData Chest)
{
    /// <summary>
    /// Looked up anew at each read. RARE and DUZEVA have their own rarity, any other subtype falls
    /// to Common, and callers must expect null.
    /// </summary>
    public RarityVisualEntry? RarityVisual => GameEngine.Module<IUIModule>().VisualConfig.GetRarityEntry(Chest.ChestType switch
    {
        ChestSubtype.RARE => ERarity.Rare,
        ChestSubtype.DUZEVA => ERarity.Epic,
        _ => ERarity.Common,
    });

    /// <summary>Nothing for a bundle whose code no chest has.</summary>
    public static ShopScreenChestSlotVisualData? Of(ShopBundleDto bundle) =>
        GameEngine.Module<IChestModule>().ChestsData.Values.FirstOrDefault(chest => chest.Code == bundle.code) is { } chest ? new(bundle, chest) : null;
}
