using Fennow.Engine.UI;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework.Texts;

namespace Fennow.Game.UI.Match.Hud.Tooltips;

/// <summary>What a hireling is like, by day and by night.</summary>
public sealed class HudScreenMinionTooltip : HudUnitTooltip
{
    public required Text DayEffectTxt { get; set; }

    public required Text NightEffectTxt { get; set; }

    /// <param name="unit">The hireling itself, once it is on the board.</param>
    public void SetupMinionData(MatchCard summons, Entity unit = default)
    {
        var (card, spell, hirelings) = (summons.Definition, summons.Spell, GamePlayEngine.Module<IInGameHirelingsModule>());
        ShowHeading(card.CardName, "Screens/HudScreen/txtHireling", level: spell.Level);
        DescriptionTxt.Describe(card.CardDesc);
        (DayEffectTxt.Term, NightEffectTxt.Term) = (card.DayEffect, card.NightEffect);

        // One line for both says it once, behind both medals.
        DayEffectTxt.Object.SetActive(card.DayEffect != card.NightEffect);
        ShowUnit(StatVisualData.Of(cycle => hirelings.GetHirelingInfo(spell, spell.Level, cycle), stat => hirelings.IsMainStat(spell, stat)), unit);
    }
}
