using Fennow.ContentBuilder.Atlases;
using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Checks;
using Fennow.ContentBuilder.Painting;
using Fennow.ContentBuilder.Painting.Icons;
using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Art;

/// <summary>Paints the icons that the content names, and the currencies.</summary>
internal static class IconStep
{
    /// <summary>A chosen tab shows its icon larger. Painted for that, it asks for no large copy of all icons.</summary>
    private const float ScaleOfTabs = 2.7f;

    public static BuildStep Create(string content, ArtFolder art, IconList list)
    {
        var uses = IconSearch.Find(content, list.Tints.Keys);
        return AtlasStep.Create("icons", [art.IconsFile, art.IconSetFile], () => Recipes(art.IconsFile, art.IconSet, list, uses)) with
        {
            Facts = string.Join(' ', uses.Select(use => use.Name)),
        };
    }

    private static IEnumerable<SpriteRecipe> Recipes(string file, IconSet set, IconList list, IReadOnlyCollection<IconUse> uses)
    {
        ContentException.ThrowIfAny(
        [
            .. list.Names.Where(entry => entry.Value.Contains('@') && !list.Tints.ContainsKey(entry.Value[(entry.Value.IndexOf('@') + 1)..])).Select(entry => new Finding(
                file, ContentLine.Of(file, $"\"{entry.Key}\""), entry.Key, $"There is no tint for \"{entry.Value}\".", $"Write one of {string.Join(", ", list.Tints.Keys)} behind the @.")),
            .. uses.Where(use => !set.Has(use.Icon))
                .Select(use => new Finding(use.File, use.Line, use.Name, $"The icon set has no \"{use.Icon}\".", "Write one of its names.")),
        ]);
        var tabs = list.Names.Where(static entry => entry.Key.StartsWith("navigation/", StringComparison.Ordinal)).Select(static entry => entry.Value).ToHashSet();
        return uses.Select(use => Recipe(use, list.Tints[use.Tint])).Concat(CurrencyPainter.Recipes);

        SpriteRecipe Recipe(IconUse use, string[] tint) =>
            IconPainter.Recipe(use.Name, set.Find(use.Icon), tint[0], tint[1]) is var recipe && tabs.Contains(use.Name) ? recipe with { Scale = ScaleOfTabs } : recipe;
    }
}
