using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.ContentBuilder.Painting.Cards;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.ContentBuilder.Definitions.Sheets;

/// <summary>Makes spells, cards and statuses, one definition for each level.</summary>
internal sealed class SpellSheet(DefinitionSet set)
{
    /// <summary>The opponent does not see which card of these categories is played.</summary>
    private static readonly string[] secretCategories = [nameof(EPowerCategory.TRAP), nameof(EPowerCategory.TRICK), nameof(EPowerCategory.CURSE)];

    private readonly Looks looks = new(set.Folder);

    public void AddCards()
    {
        foreach (var row in set.Folder.Rows("cards", like: "SpellCard"))
        {
            AddCard(row, row.Node.Without("shown", "tier"), ESpellType.Card);
        }
    }

    /// <summary>Basic attacks, statuses and what those cast.</summary>
    public void AddOthers()
    {
        foreach (var row in set.Folder.Rows("attacks"))
        {
            Add(row, ESpellType.Attack);
        }

        foreach (var row in set.Folder.Rows("status-spells"))
        {
            Add(row with { Node = row.Node.Without("levels") }, ESpellType.None, set.Folder.LevelsOf(row));
        }

        foreach (var row in set.Folder.Rows("statuses"))
        {
            foreach (var (name, _, status) in row.Levels(set.Folder.LevelsOf(row)))
            {
                set.Statuses.Add(name, status.Without("levels").With(new { StatusData = new { StatusDataId = name } }));
            }
        }
    }

    /// <summary>Adds the card and its spell, and tells how many levels it has.</summary>
    public int AddCard(Row row, Node spell, ESpellType type)
    {
        if (Numbers.Card(row.Name) is not { } card)
        {
            set.Folder.Findings.Add(Numbers.Missing(row));
            return 0;
        }

        var levels = IdMappingTables.CardRarity.First(rarity => rarity.Rarity == card.Rarity).MaxLevel;
        Add(row with { Node = spell }, type, levels, medal: type == ESpellType.Card ? row.Name : null);
        set.Discoveries.Add(row.Name, row.Node.Only("tier"));
        set.Cards.Add(row.Name, row.Part("shown").With(new { DebugCardId = row.Name, CardId = card.SpellGroup, card.Rarity, AoeGridTexture = AreaOf(spell) }));
        return levels;
    }

    /// <param name="medal">The card or ability whose icon rises over the caster.</param>
    public void Add(Row row, ESpellType type, int? levels = null, string? medal = null)
    {
        var cost = row.Node["mana"] is { } mana ? new { CostQuantity = mana } : null;
        var spell = looks.Dress(row.Node, isCastByHand: type != ESpellType.None).Without("mana").With(new { SpellType = type, Cost = cost });
        var isSecret = secretCategories.Any($"{spell["powerCategory"]?.Content}".Contains);
        if (type is ESpellType.Card or ESpellType.Ability && spell["onCastSequence"] is null)
        {
            // The camera must not give away where the opponent has laid something hidden.
            spell = spell.With(new { OnCastSequence = isSecret ? "FocusOnTrapSpellCast" : "FocusOnSpellCast" });
        }

        if (medal is not null)
        {
            spell = looks.AddOpening(spell, $"{row.Node["look"]?.Content}", medal, isSecret && type == ESpellType.Card);
        }

        foreach (var (name, level, node) in (row with { Node = spell }).Levels(levels))
        {
            set.Spells.Add(name, node.With(new { Level = level }));
        }
    }

    /// <summary>The sprite of the tiles that a spell hits. The pattern of a shove is the way of its victim, and no area.</summary>
    private string? AreaOf(Node spell) =>
        set.Patterns.Find($"{spell["aoePattern"]?.Content}") is { Value.RangeInfo: > 0 } pattern && $"{spell["targetingMethod"]?.Content}" != nameof(ETargetingMode.Shove)
            ? AreaPainter.SpriteOf(pattern.Name)
            : null;
}
