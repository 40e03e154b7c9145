using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Info;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.UI.Framework.Texts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.Hud.Tooltips;

/// <summary>What a card of the hand does, in words and in numbers.</summary>
public sealed class HudScreenSpellTooltip : HudTooltip
{
    public required SceneObject StatRows { get; set; }

    public List<HudScreenSpellTooltipStat> Stats { get; } = [];

    public void SetupSpellData(MatchCard card)
    {
        var cycle = card.Spell.ClockCycle;
        ShowHeading(card.Definition.CardName, cycle switch { EClockCycle.Day => "Generic/VovAvov", EClockCycle.Night => "Generic/VivarIrads", _ => "" }, cycle);
        DescriptionTxt.Describe(card.Definition.CardDesc);

        var lines = LinesOf(card.SpellId).ToList();
        StatRows.SetActive(lines.Count > 0);
        foreach (var (index, slot) in Stats.Index())
        {
            slot.Object.SetActive(index < lines.Count);
            if (index < lines.Count)
            {
                slot.SetupStatData(lines[index].Entry, lines[index].Info);
            }
        }
    }

    private static IEnumerable<(CardStatEntry Entry, SpellEffectInfo Info)> LinesOf(SpellId spellId)
    {
        foreach (var info in GamePlayEngine.Module<ISpellModule>().SpellInfoSystem.GetSpellInfos(spellId).DistinctBy(static info => info.Type))
        {
            if (info.Type is not (ESpellInfoType.Trap or ESpellInfoType.Trick or ESpellInfoType.Curse)
                && GameEngine.Module<ICardModule>().GetCardStatEntry(info.Type) is { } entry)
            {
                yield return (entry, info);
            }
        }
    }
}
