using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Definitions.Sheets;

/// <summary>Puts the animations, sounds and visual effects of a spell's "look" in front of what the spell does.</summary>
internal sealed class Looks(DefinitionFolder folder)
{
    private const string Light = "light";

    private static readonly string[] stages = ["caster", "tile", "target"];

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

        if (words is [_, [_, ..] element])
        {
            look = Row.Fill(look, "{element}", element, written.Origin);
            look = Row.Fill(look, "{Element}", Capital(element), written.Origin);
        }

        return spell.Without("look").With(new
        {
            BaseSpellEffects = Before(spell["baseSpellEffects"], [.. isCastByHand ? look["caster"]?.Items ?? [] : [], .. look["tile"]?.Items ?? []]),
            SpellEffects = Before(spell["spellEffects"], look["target"]?.Items ?? []),
        });
    }

    /// <summary>Begins the spell of a card or ability: light gathers around its caster, and the medal rises.</summary>
    /// <param name="look">As the spell names it: the light has its colour.</param>
    /// <param name="isSecret">The opponent is not to see which it is.</param>
    public Node AddOpening(Node spell, string look, string medal, bool isSecret)
    {
        var light = looks.GetValueOrDefault(look.Split('.')[0])?[Light]?.Content as string ?? Capital(look.Split('.')[^1]);

        // The more it costs, the more of it there is.
        var size = 0.7m + (0.2m * ((spell["cost"]?["costQuantity"]?.Content as decimal?) ?? 1));
        var gathering = Steps("gather", light).Select(step => step.With(new { VfxArguments = new { Scale = new[] { size, size, size } } }));
        return spell.With(new
        {
            BaseSpellEffects = Before(spell["baseSpellEffects"], [.. gathering.Concat(Steps("icon", medal)).Select(step => step.With(new { IsSecret = isSecret }))]),
        });

        IEnumerable<Node> Steps(string name, string element) => looks.GetValueOrDefault(name)?["caster"]?.Items.Select(step => Row.Fill(step, "{element}", element, spell.Origin)) ?? [];
    }

    private static Node Checked(Node look, DefinitionFolder folder)
    {
        folder.Findings.AddRange(look.Without([.. stages, Light]).Fields
            .Select(field => field.Value.Origin.Fault("A look has no such field.", Finding.Suggest(field.Name, stages))));
        return look;
    }

    private static string Capital(string word) => word is [var first, .. var rest] ? char.ToUpperInvariant(first) + rest : word;

    /// <summary>Effects that are no list stay as they are, for the reader to tell.</summary>
    private static object Before(Node? effects, IReadOnlyList<Node> steps) => effects is { Content: not Node[] } ? effects : steps.Concat(effects?.Items ?? []);
}
