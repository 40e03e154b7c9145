/*
 * Composes the page about effects from the game's source folder and looks for samples of its
 * Markdown: headings, explanations, permitted values and defaults.
 */
using Fennow.ContentBuilder.Definitions;
using Fennow.Game.Core;

namespace Fennow.ContentBuilder.Tests.Definitions;

public class EffectPageTests
{
    [Fact]
    public void Every_kind_of_effect_is_explained_with_its_fields_their_values_and_defaults()
    {
        var page = EffectPage.Compose(Path.Combine(Installation.Root, "src", "Game"));

        // Two empty lines after a heading mean that the kind has no explanation.
        Assert.DoesNotMatch(@"### \w+EffectData\n\n\n", page);
        Assert.Contains("### ApplyDamageEffectData\n\nDamages a unit.\n", page, StringComparison.Ordinal);
        // A field without an explanation keeps its row, with an empty last cell.
        Assert.Contains("| `damageType` | `FixedValue`, `Percentage` |  |", page, StringComparison.Ordinal);
        Assert.Contains("| `bonusDmgMultiplier` | number = 1 | The factor on the caster's bonus stat. |", page, StringComparison.Ordinal);
        Assert.Contains("### StatModifier\n", page, StringComparison.Ordinal);
    }
}
