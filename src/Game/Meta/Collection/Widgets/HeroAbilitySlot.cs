using Fennow.Engine.Objects;
using Fennow.Game.Content.Textures;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.UI.Framework;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.Widgets;

/// <summary>An ability with the ring and the medal of its time of day: <c>screens/collection/Ability</c>.</summary>
public sealed class HeroAbilitySlot : Component
{
    public TextureItem? AbilityIcon { get; set; }

    public TextureItem? ClockCycleImage { get; set; }

    public TextureItem? FrameImage { get; set; }

    public void Show(AbilityDefinition ability)
    {
        var cycle = GameEngine.Module<IUIModule>().VisualConfig.GetClockCycleEntry(ability.ClockCycle);
        SetupAbility(ability.MainTexture, cycle?.IconTextureId ?? TextureId.Invalid, cycle?.FrameTextureId ?? TextureId.Invalid);
    }

    public void SetupAbility(TextureId abilityTextureId, TextureId clockCycleTextureId, TextureId frameTextureId)
    {
        AbilityIcon?.UpdateTextureIfValid(abilityTextureId);
        FrameImage?.UpdateTextureIfValid(frameTextureId);

        // An ability of any time has no medal, and must not keep that of the one shown before it.
        if (abilityTextureId.IsValid || clockCycleTextureId.IsValid)
        {
            ClockCycleImage?.UpdateTexture(clockCycleTextureId);
        }
    }
}
