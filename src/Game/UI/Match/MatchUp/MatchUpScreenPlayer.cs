/*
 * Extends the player panel with slots for the hero's active and passive ability. SetupPlayerData
 * fills the base panel, then looks up both abilities of that player and passes each to Show.
 */
using Fennow.Game.Match;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.MatchUp;

/// <summary>A player before and after the match, with the hero's two abilities.</summary>
public sealed class MatchUpScreenPlayer : PlayerPanel
{
    public required HeroAbilitySlot ActiveAbility { get; set; }

    public required HeroAbilitySlot PassiveAbility { get; set; }

    public override void SetupPlayerData(IPlayerInfo player, TextureId heroSprite)
    {
        base.SetupPlayerData(player, heroSprite);
        var abilities = GamePlayEngine.Module<IInGameAbilityModule>();
        Show(ActiveAbility, abilities.GetAbility(player, ESpellActivationType.Active));
        Show(PassiveAbility, abilities.GetAbility(player, ESpellActivationType.Passive));
    }

    private static void Show(HeroAbilitySlot slot, AbilityDefinition? ability)
    {
        // A hero may lack either ability. Its slot is then hidden, and switched on again if a
        // later setup finds one.
        slot.Object.SetActive(ability is not null);
        if (ability is not null)
        {
            slot.Show(ability);
        }
    }
}
