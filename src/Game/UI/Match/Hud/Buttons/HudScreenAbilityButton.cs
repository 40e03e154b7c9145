/*
 * Shows the hero's active ability on its button: one call fills the slot with the ability, the
 * other only switches the tint with whether it can be used.
 */
using Fennow.Engine.UI;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Meta.Collection.Widgets;

namespace Fennow.Game.UI.Match.Hud.Buttons;

/// <summary>The hero's active ability.</summary>
public sealed class HudScreenAbilityButton : HudButton
{
    public required HeroAbilitySlot Ability { get; set; }

    public required CanvasGroup Tinted { get; set; }

    public void SetupAbilityData(AbilityDefinition ability) => Ability.Show(ability);

    public void UpdateAbilityState(bool canUse) => Tinted.Shift = canUse ? ColorShift.None : ColorShift.NotNow;
}
