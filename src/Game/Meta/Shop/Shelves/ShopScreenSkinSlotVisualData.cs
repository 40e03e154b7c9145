/*
 * Turns a bundle's items into shelf entries by asking the inventory, the skin database and the
 * hero config about them.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop.Shelves;

/// <summary>A skin on sale, and the hero who wears it.</summary>
public sealed record ShopScreenSkinSlotVisualData(ShopBundleDto Bundle, SkinDatabaseEntry Skin, HeroDefinition Hero)
{
    public bool IsDay => Skin.ClockCycle == EClockCycle.Day;

    /// <summary>A bundle's skins that the player does not own yet.</summary>
    public static IEnumerable<ShopScreenSkinSlotVisualData> Of(ShopBundleDto bundle)
    {
        var (skins, heroes) = (GameEngine.Module<IDatabasesModule>().Skins, GameEngine.Module<IHeroModule>().Config);
        // As an iterator, this asks the inventory only while the result is being walked, so a
        // second walk reflects purchases made in between. An item without a known skin or hero is
        // left out silently.
        foreach (var item in bundle.items.Where(static item => !GameEngine.Module<IInventoryModule>().IsSkinOwned(item.itemId)))
        {
            if (skins.Find(item.itemId) is { } skin && heroes.GetHeroDefinitionForEntityDefitionId(skin.HeroEntityId) is { } hero)
            {
                yield return new(bundle, skin, hero);
            }
        }
    }
}
