using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.UI.Framework.Buttons;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardDetails;

/// <summary>A category of a spell on a chip; while that is switched on, a note above it explains the category.</summary>
public sealed class DeckBuildingSpellDetailsEffectDescription : Component
{
    public required TextureItem Icon { get; set; }

    public required Text NameTxt { get; set; }

    public required SceneObject Tooltip { get; set; }

    public required Text DescriptionTxt { get; set; }

    public void SetupData(CardEffectDescriptionEntry entry)
    {
        Icon.UpdateTextureIfValid(entry.EffectTextureId);
        NameTxt.Term = entry.EffectNameLocId;
        DescriptionTxt.Term = entry.EffectDescriptionLocId;
        Get<UToggleButton>()?.SetToggleGroup(Object.GetInParents<UToggleGroup>());
    }

    public void OnToggled(bool isOn) => Tooltip.SetActive(isOn);
}
