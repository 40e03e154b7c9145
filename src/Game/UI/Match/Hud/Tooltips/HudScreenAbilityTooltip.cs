using Fennow.Game.Match.Spells.Abilities;

namespace Fennow.Game.UI.Match.Hud.Tooltips;

/// <summary>What the hero's active ability does.</summary>
public sealed class HudScreenAbilityTooltip : HudTooltip
{
    public void SetupAbilityData(AbilityDefinition ability)
    {
        ShowHeading(ability.AbilityName, "General/Ability/txtActive", ability.ClockCycle);
        Describe(DescriptionTxt, ability.AbilityDesc);
    }
}
