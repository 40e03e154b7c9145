using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Definitions.Sheets;

/// <summary>Puts the animations, sounds and visual effects of a spell's "look" in front of what the spell does.</summary>
internal sealed class Looks(DefinitionFolder folder)
{
    private static readonly string[] Stages = ["caster", "tile", "target"];

    private readonly Dictionary<string, Node> looks = folder.Rows("looks").ToDictionary(row => row.Name, row => Checked(row.Node, folder));

    /// <param name="isCastByHand">Traps, statuses and collectibles cast without an animation that one could wait for.</param>
    public Node Dress(Node spell, bool isCastByHand)
    {
        if (spell["look"] is not { } written)
        {
            return spell;
        }

        var words = $"{written.Content}".Split('.', 2);
        if (!looks.TryGetValue(words[0], out var look))
        {
            folder.Findings.Add(written.Origin.Fault($"There is no look \"{words[0]}\".", Finding.Suggest(words[0], looks.Keys)));
            return spell.Without("look");
        }

        if (words is [_, [var first, .. var rest] element])
        {
            look = Row.Fill(look, "{element}", element, written.Origin);
            look = Row.Fill(look, "{Element}", char.ToUpperInvariant(first) + rest, written.Origin);
        }

        return spell.Without("look").With(new
        {
            BaseSpellEffects = Before(spell["baseSpellEffects"], isCastByHand ? look["caster"] : null, look["tile"]),
            SpellEffects = Before(spell["spellEffects"], look["target"]),
        });
    }

    /// <summary>Lets the medal of a card or ability rise over its caster.</summary>
    /// <param name="isSecret">The opponent is not to see which it is.</param>
    public Node AddIcon(Node spell, string medal, bool isSecret)
    {
        var steps = looks.GetValueOrDefault("icon")?["caster"]?.Map(step => Row.Fill(step, "{element}", medal, spell.Origin).With(new { IsSecret = isSecret }));
        return spell.With(new { BaseSpellEffects = Before(spell["baseSpellEffects"], steps) });
    }

    private static Node Checked(Node look, DefinitionFolder folder)
    {
        folder.Findings.AddRange(look.Without(Stages).Fields
            .Select(field => field.Value.Origin.Fault("A look has no such field.", Finding.Suggest(field.Name, Stages))));
        return look;
    }

    /// <summary>Effects that are no list stay as they are, for the reader to tell.</summary>
    private static object Before(Node? effects, params Node?[] stages) => effects is { Content: not Node[] }
        ? effects
        : stages.Append(effects).SelectMany(stage => stage?.Items ?? []);
}
