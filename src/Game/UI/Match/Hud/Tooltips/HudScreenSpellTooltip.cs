/*
 * Shows a card's heading and description, then its numbers in a fixed set of rows. The numbers
 * come from two iterators: ComingTurns works out the turns a clock-changing card would bring, and
 * LinesOf pairs the effects, already reckoned for the caster, with their icons and names.
 * SetupSpellData joins both and deals them out to the rows in order.
 */
using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Effects.Board;
using Fennow.Game.Match.Spells.Info;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.UI.Framework.Texts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.Hud.Tooltips;

/// <summary>What a card of the hand does, in words and in numbers.</summary>
public sealed class HudScreenSpellTooltip : HudTooltip
{
    public required SceneObject StatRows { get; set; }

    /// <summary>
    /// The count of these rows is the limit on how many numbers can be seen.
    /// </summary>
    public List<HudScreenSpellTooltipStat> Stats { get; } = [];

    /// <param name="caster">The hero who would play it.</param>
    public void SetupSpellData(MatchCard card, EntityId caster)
    {
        var cycle = card.Spell.ClockCycle;
        ShowHeading(card.Definition.CardName, cycle switch { EClockCycle.Day => "Generic/VovAvov", EClockCycle.Night => "Generic/VivarIrads", _ => "" }, cycle);
        DescriptionTxt.Describe(card.Definition.CardDesc);

        // The coming turns go first, so they take the first row whenever there are any.
        List<(CardStatEntry Entry, SpellEffectInfo Info)> lines = [.. ComingTurns(card.Spell), .. LinesOf(card.EffectsBy(caster))];
        StatRows.SetActive(lines.Count > 0);
        // Goes through the rows and not the lines, so rows left from a longer card are switched
        // off. With 2 lines and 4 rows, rows 0 and 1 are filled and 2 and 3 hidden.
        foreach (var (index, slot) in Stats.Index())
        {
            slot.Object.SetActive(index < lines.Count);
            if (index < lines.Count)
            {
                slot.SetupStatData(lines[index].Entry, lines[index].Info);
            }
        }
    }

    private static IEnumerable<(CardStatEntry Entry, SpellEffectInfo Info)> LinesOf(IEnumerable<SpellEffectInfo> infos)
    {
        foreach (var info in infos)
        {
            // Traps, tricks and curses get no row, nor does a type for which the card module has
            // no entry.
            if (info.Type is not (ESpellInfoType.Trap or ESpellInfoType.Trick or ESpellInfoType.Curse)
                && GameEngine.Module<ICardModule>().GetCardStatEntry(info.Type) is { } entry)
            {
                yield return (entry, info);
            }
        }
    }

    /// <summary>How much night a card makes of what is left of the day, or the other way round, if it does that and can be played now.</summary>
    private static IEnumerable<(CardStatEntry Entry, SpellEffectInfo Info)> ComingTurns(SpellDefinition spell)
    {
        var clock = GamePlayEngine.Module<IClockModule>();
        if (spell.GetSpellEffectData<ModifyTimeEffectData>() is { IsHalfRound: true } && spell.ClockCycle.IsNow())
        {
            var legend = GameEngine.Module<ICardModule>().GetCardStatEntry(ESpellInfoType.TimeModification);
            // A new entry is made because the name depends on the clock: by day the card brings
            // night turns, by night day turns. Only the icon is taken from the module's entry.
            var entry = new CardStatEntry
            {
                StatTextureId = legend?.StatTextureId ?? TextureId.Invalid,
                StatNameLocId = clock.EffectiveState.IsDay ? "CardStats/NightTurns" : "CardStats/DayTurns",
            };
            // Half the clock less the place in the present half: with a full length of 12 and a
            // NormalizedCycle of 2 it shows 4.
            yield return (entry, new SpellEffectInfo(ESpellInfoType.TimeModification, (clock.FullClockLength / 2) - clock.EffectiveState.NormalizedCycle));
        }
    }
}
