using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.Meta.Shop.Paying;

namespace Fennow.Game.Meta.Collection.DeckBuilding.Skins;

/// <summary>How the player stands to a skin.</summary>
public enum ESkinState
{
    Equipped = 0,
    Available = 1,
    Locked = 2,
}

/// <summary>A skin of the preset's hero.</summary>
/// <param name="Cost">Nothing when it is not on sale.</param>
public sealed record DeckBuildingSkinSelectionVisualData(SkinDatabaseEntry Skin, ESkinState State, Price? Cost)
{
    public static DeckBuildingSkinSelectionVisualData FromDatabaseEntry(SkinDatabaseEntry entry)
    {
        var hero = GameEngine.Module<IPresetModule>().CurrentHero.HeroDefinition;
        var state = entry.Id == hero.CurrentEquippedDaySkin || entry.Id == hero.CurrentEquippedNightSkin ? ESkinState.Equipped
            : GameEngine.Module<IInventoryModule>().IsSkinOwned(entry.SkinJavaId) ? ESkinState.Available
            : ESkinState.Locked;
        return new DeckBuildingSkinSelectionVisualData(entry, state, SkinUnlock.GetUnlockCost(entry));
    }
}
