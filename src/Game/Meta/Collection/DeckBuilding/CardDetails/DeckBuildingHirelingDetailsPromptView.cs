/*
 * Fills the part of a details prompt that is particular to hirelings: the two effect texts, the
 * panels around them and the grid of stats. ShowStats does it in one pass from the data it is
 * given, asking the match's hireling module for the numbers by clock cycle at the shown level.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework.Texts;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardDetails;

/// <summary>What a hireling is like by day and by night.</summary>
public sealed class DeckBuildingHirelingDetailsPromptView : CardDetailsPromptView
{
    public required Text DayEffectTxt { get; set; }

    public required Text NightEffectTxt { get; set; }

    public required SceneObject DayPanel { get; set; }

    /// <summary>Beside the moon, for what holds by day and by night.</summary>
    public required SceneObject NightPanelSun { get; set; }

    public required HeroStatsGrid StatsGrid { get; set; }

    protected override void ShowStats(DeckBuildingCollectableVisualData data, bool showsGains)
    {
        DayEffectTxt.Describe(data.Card.DayEffect);
        NightEffectTxt.Describe(data.Card.NightEffect);
        // Equal effects are told once: the day panel goes, and the night panel stands for both
        // with its sun lit.
        var isSame = data.Card.DayEffect == data.Card.NightEffect;
        DayPanel.SetActive(!isSame);
        NightPanelSun.SetActive(isSame);

        var hirelings = GamePlayEngine.Module<IInGameHirelingsModule>();
        var level = data.Spell.Level;
        StatsGrid.SetStatsData(StatVisualData.Of(cycle => hirelings.GetHirelingInfo(data.Spell, level, cycle), static _ => false)
            .Select(row => row with { DayUpgradeValue = Gain(row.Stat, EClockCycle.Day), NightUpgradeValue = Gain(row.Stat, EClockCycle.Night) }));

        // A stat that the upgrade info does not list gains 0, and without showsGains the module is
        // not asked for gains.
        int Gain(ECharacterInfoType stat, EClockCycle cycle) =>
            showsGains ? hirelings.GetHirelingUpgradeInfo(data.Card.CardId, level, cycle).GetValueOrDefault(stat) : 0;
    }
}
