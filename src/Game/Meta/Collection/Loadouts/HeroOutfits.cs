using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Saving;
using Fennow.Game.Meta.Collection.Abilities;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Game.Meta.Collection.Loadouts;

/// <summary>Remembers what heroes wore and which abilities they had when they left a preset, so that they come back with them.</summary>
internal sealed class HeroOutfits
{
    private const string SaveKey = "HeroOutfits";

    private readonly Dictionary<string, Outfit> outfits;

    public HeroOutfits() => outfits = Files.FileExists(SaveKey) ? Files.LoadTextFile<Dictionary<string, Outfit>>(SaveKey) : [];

    private static ISaveHandle Files => GameEngine.Module<ISaveModule>().GetGlobalSaveHandle();

    public void Remember(PresetDto preset)
    {
        outfits[$"{preset.heroId}"] = Outfit.In(preset);
        Files.SaveTextFile(SaveKey, outfits);
    }

    /// <summary>A hero who has not left a preset yet wears what another preset has for them.</summary>
    /// <param name="unknown">For a hero of whom nothing is known, and in the place of what belongs to another player of this machine.</param>
    public Outfit Find(HeroData hero, IEnumerable<PresetDto> presets, Outfit unknown)
    {
        var id = hero.HeroDefinition.HeroId;
        var (inventory, abilities) = (GameEngine.Module<IInventoryModule>(), GameEngine.Module<IAbilityModule>());
        var known = outfits.GetValueOrDefault(id.Name) ?? presets.Where(preset => preset.heroId == id.Number()).Select(Outfit.In).FirstOrDefault();
        return known is not null && inventory.IsSkinOwned(known.daySkinId) && inventory.IsSkinOwned(known.nightSkinId) && known.selectedSkills.All(skill => abilities.IsOwned(id, skill))
            ? known
            : unknown;
    }

    /// <summary>Those members of a preset that belong to its hero.</summary>
    public sealed record Outfit
    {
        public long daySkinId;
        public long nightSkinId;
        public int[] selectedSkills = [];

        public static Outfit In(PresetDto preset) =>
            new() { daySkinId = preset.daySkinId, nightSkinId = preset.nightSkinId, selectedSkills = [.. preset.selectedSkills] };

        public void PutOn(PresetDto preset) =>
            (preset.daySkinId, preset.nightSkinId, preset.selectedSkills) = (daySkinId, nightSkinId, [.. selectedSkills]);
    }
}
