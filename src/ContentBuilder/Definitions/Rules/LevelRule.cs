using System.Globalization;
using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.Engine.Assets;
using Fennow.Protocol.Match;

namespace Fennow.ContentBuilder.Definitions.Rules;

/// <summary>Players pay for each level of a card, so each has to change a number: of the card, or of what it gives, lays or summons.</summary>
internal static class LevelRule
{
    public static IEnumerable<Finding> Check(DefinitionSet set) =>
        from card in set.Spells
        where card.Value is { SpellType: ESpellType.Card or ESpellType.Minion, Level: > 1 }
        let level = card.Value.Level
        let before = set.Spells.Find($"{card.Name[..^2]}{level - 1:00}")
        where NumbersOf(set, card.Node, level).SequenceEqual(NumbersOf(set, before.Node, level - 1))
        select card.Node.Origin.Fault(
            $"Level {level} costs gold and changes nothing, as growth is rounded.",
            "Let a number grow by 1 or more with each level.");

    /// <summary>All numbers of a definition but the levels' own, and of what it names: pieces, and whatever exists for this level alone.</summary>
    private static IEnumerable<decimal> NumbersOf(DefinitionSet set, Node definition, int level)
    {
        HashSet<string> known = [];
        var suffix = level.ToString("00", CultureInfo.InvariantCulture);
        return In(definition);

        IEnumerable<decimal> In(Node node) => node.Content switch
        {
            decimal number => [number],
            string name => known.Add(name) && Find(name) is { } named ? In(named) : [],
            _ => node.Items.Concat(node.Fields.Where(static field => !field.Name.EndsWith("level", StringComparison.OrdinalIgnoreCase)).Select(static field => field.Value)).SelectMany(In),
        };

        Node? Find(string name) => set.Entities.Find(name)?.Node
            ?? (name.EndsWith(suffix, StringComparison.Ordinal) ? set.Spells.Find(name)?.Node ?? set.Statuses.Find(name)?.Node ?? set.Stats.Find(name)?.Node : null);
    }
}
