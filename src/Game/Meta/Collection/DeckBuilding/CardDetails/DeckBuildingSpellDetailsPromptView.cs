/*
 * Lays out what SpellStats.Of works out for a spell: rows of numbers, an optional area and chips
 * for its categories. The selection and the gains are settled there, so this view only hides what
 * is absent and hands each entry to its slot or chip.
 */
using Fennow.Game.Content.Textures;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardDetails;

/// <summary>The numbers of a spell, its area, and its categories, each of which explains itself when pressed.</summary>
public sealed class DeckBuildingSpellDetailsPromptView : CardDetailsPromptView
{
    public required Repeater SpellStatsGrid { get; set; }

    public required SpellStatSlot AoeStatSlot { get; set; }

    public required TextureItem AoeGridImage { get; set; }

    public required Repeater EffectDescriptions { get; set; }

    protected override void ShowStats(DeckBuildingCollectableVisualData data, bool showsGains)
    {
        var stats = SpellStats.Of(data.Card, data.Spell.Level, showsGains);
        SpellStatsGrid.Object.SetActive(stats.Rows.Count > 0);
        SpellStatsGrid.Show(stats.Rows, static (SpellStatSlot slot, SpellStat row) => slot.SetStatData(row));
        AoeStatSlot.Object.SetActive(stats.Area is not null);
        // An area can come without damage, for a spell with a range and a valid grid texture; its
        // Info is then null.
        if (stats.Area is { } area)
        {
            AoeStatSlot.SetStatData(area);
            AoeGridImage.UpdateTexture(data.Card.AoeGridTexture);
        }

        EffectDescriptions.Show(stats.Categories, static (DeckBuildingSpellDetailsEffectDescription chip, CardEffectDescriptionEntry entry) => chip.SetupData(entry));
    }
}
