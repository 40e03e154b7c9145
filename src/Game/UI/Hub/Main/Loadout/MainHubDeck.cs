using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Hub.Main.Loadout;

/// <summary>What the player takes into battle: hirelings, abilities, the choice of presets, and the spells that fold out.</summary>
public sealed class MainHubDeck : Component
{
    public required TextureItem HeroImage { get; set; }

    public required Text HeroNameTxt { get; set; }

    public required CardWidget Hireling1 { get; set; }

    public required CardWidget Hireling2 { get; set; }

    public required HeroAbilitySlot ActiveAbility { get; set; }

    public required HeroAbilitySlot PassiveAbility { get; set; }

    /// <summary>One for each preset.</summary>
    public List<UToggleButton> DeckToggles { get; } = [];

    /// <summary>One for each spell of a deck.</summary>
    public List<CardWidget> DeckPreviewSlots { get; } = [];

    /// <summary>From this hour of the player's own day until <see cref="DuskHour"/>, the hero wears the day's skin.</summary>
    public int DawnHour { get; set; }

    public int DuskHour { get; set; }

    public void SetHeroData(TextureId heroTextureId, string nameTerm)
    {
        HeroImage.UpdateTextureIfValid(heroTextureId);
        HeroNameTxt.Term = nameTerm;
    }

    /// <summary>Shows the choice without making it again.</summary>
    public void SetSelectedDeck(int index) => DeckToggles.ElementAtOrDefault(index)?.SetToggleValue(true, triggerEvents: false, forceState: true);

    public void SetDeckPreviewData(IEnumerable<CardVisualData> datas)
    {
        foreach (var (slot, data) in DeckPreviewSlots.Zip(datas))
        {
            slot.Show(data);
        }
    }
}
