/*
 * Fills the shared tooltip for an activated ability, with a fixed type term and the ability's own
 * clock cycle, but no level.
 */
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.UI.Framework.Texts;

namespace Fennow.Game.UI.Match.Hud.Tooltips;

/// <summary>What the hero's active ability does.</summary>
public sealed class HudScreenAbilityTooltip : HudTooltip
{
    public void SetupAbilityData(AbilityDefinition ability)
    {
        ShowHeading(ability.AbilityName, "General/Ability/txtActive", ability.ClockCycle);
        DescriptionTxt.Describe(ability.AbilityDesc);
    }
}
