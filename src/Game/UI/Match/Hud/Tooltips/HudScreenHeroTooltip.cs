using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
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
        if (GameEngine.Module<IHeroModule>().Config.GetHeroDefinitionForEntityDefitionId(player.HeroDefinitionId) is { } hero)
        {
            SetupHeroData(hero, player.Level, GamePlayEngine.Module<IInGameAbilityModule>().GetAbility(player, ESpellActivationType.Passive));
        }
    }

    public void SetupHeroData(HeroDefinition hero, int level, AbilityDefinition? passive)
    {
        var heroes = GameEngine.Module<IHeroModule>();
        ShowHeading(hero.HeroName, hero.HeroArchetype, level: level);
        UnitStats.SetStatsData(StatVisualData.Of(cycle => heroes.GetHeroInfo(hero.HeroId, level, cycle), stat => heroes.IsMainStat(hero.HeroId, stat)));
        PassiveRow.SetActive(passive is not null);
        if (passive is not null)
        {
            PassiveAbility.Show(passive);
            PassiveAbilityTitleTxt.Compose(texts => texts.Get("Screens/HudScreen/txtPassive", ("name", texts[passive.AbilityName])));
            PassiveAbilityDescTxt.Describe(passive.AbilityDesc);
        }
    }
}
