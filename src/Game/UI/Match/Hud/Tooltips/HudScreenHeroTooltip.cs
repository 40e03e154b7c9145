/*
 * Fills the tooltip of a hero in two steps. The overload for a player looks up the definition, the
 * passive ability and the unit on the board, and hands them to the other, which can also show a
 * hero without a unit. The base classes then draw the heading, numbers and statuses.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework.Texts;

namespace Fennow.Game.UI.Match.Hud.Tooltips;

/// <summary>A player's hero: its role, its numbers and its passive ability.</summary>
public sealed class HudScreenHeroTooltip : HudUnitTooltip
{
    public required SceneObject PassiveRow { get; set; }

    public required HeroAbilitySlot PassiveAbility { get; set; }

    public required Text PassiveAbilityTitleTxt { get; set; }

    public required Text PassiveAbilityDescTxt { get; set; }

    /// <summary>The hero that the player has brought into the match.</summary>
    public void SetupHeroData(IPlayerInfo player)
    {
        // Without a definition nothing is set, and the tooltip keeps what it showed before.
        if (GameEngine.Module<IHeroModule>().Config.GetHeroDefinitionForEntityDefitionId(player.HeroDefinitionId) is { } hero)
        {
            SetupHeroData(
                hero, player.Level, GamePlayEngine.Module<IInGameAbilityModule>().GetAbility(player, ESpellActivationType.Passive),
                GamePlayEngine.Module<IEntityModule>().GetPlayerHero(player.PlayerId));
        }
    }

    /// <param name="unit">The hero itself, once it is on the board.</param>
    public void SetupHeroData(HeroDefinition hero, int level, AbilityDefinition? passive, Entity unit = default)
    {
        var heroes = GameEngine.Module<IHeroModule>();
        ShowHeading(hero.HeroName, hero.HeroArchetype, level: level);
        var stats = StatVisualData.Of(cycle => heroes.GetHeroInfo(hero.HeroId, level, cycle), stat => heroes.IsMainStat(hero.HeroId, stat));
        // With a default unit the numbers stay those of the level and no statuses show; a unit on
        // the board brings its own health and bonuses.
        ShowUnit(stats, unit);
        PassiveRow.SetActive(passive is not null);
        if (passive is not null)
        {
            PassiveAbility.Show(passive);
            // The ability's name is itself a term, so it is translated first and then put into the
            // surrounding phrase.
            PassiveAbilityTitleTxt.Compose(texts => texts.Get("Screens/HudScreen/txtPassive", ("name", texts[passive.AbilityName])));
            PassiveAbilityDescTxt.Describe(passive.AbilityDesc);
        }
    }
}
