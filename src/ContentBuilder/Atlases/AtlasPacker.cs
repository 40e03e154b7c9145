using Fennow.ContentBuilder.Painting;
using Fennow.Engine.UI.Sprites;

namespace Fennow.ContentBuilder.Atlases;

/// <summary>Finds a place for each sprite: rows of falling height, as many pages as it takes. A larger one than a page has one for itself.</summary>
internal static class AtlasPacker
{
    private const int PageSide = 2048;

    /// <summary>Every graphics card takes an atlas of this size.</summary>
    private const int LargestSide = 4096;

    /// <summary>Free pixels around each sprite, so that two levels of smaller copies do not mix neighbours.</summary>
    private const int Gap = 4;

    public static List<AtlasPage> Pack(string name, IEnumerable<SpriteRecipe> recipes)
    {
        var pages = new List<AtlasPage>();
        var (x, y, rowHeight) = (Gap, Gap, 0);
        foreach (var recipe in recipes.OrderByDescending(Height).ThenByDescending(Width).ThenBy(recipe => recipe.Name, StringComparer.Ordinal))
        {
            var (width, height) = (Width(recipe), Height(recipe));
            if (Math.Max(width, height) > LargestSide - 2 * Gap)
            {
                throw new InvalidOperationException($"The recipe {recipe.Name} has {width} x {height} pixels and fits on no atlas of {LargestSide}: paint it smaller.");
            }

            if (x + width + Gap > PageSide)
            {
                (x, y, rowHeight) = (Gap, y + rowHeight + Gap, 0);
            }

            if (pages.Count == 0 || y + height + Gap > PageSide || width + 2 * Gap > PageSide)
            {
                pages.Add(new AtlasPage($"{name}-{pages.Count + 1}"));
                (x, y, rowHeight) = (Gap, Gap, 0);
            }

            pages[^1].Add(recipe, new Sprite(recipe.Name, pages[^1].Name, x, y, width, height)
            {
                Scale = recipe.Scale, Margin = recipe.Margin, Cut = recipe.Cut,
            }, Gap);
            x += width + Gap;
            rowHeight = Math.Max(rowHeight, width + 2 * Gap > PageSide ? PageSide : height);
        }
        return pages;
    }

    private static int Width(SpriteRecipe recipe) => (int)MathF.Ceiling((recipe.Width + 2 * recipe.Margin) * recipe.Scale);

    private static int Height(SpriteRecipe recipe) => (int)MathF.Ceiling((recipe.Height + 2 * recipe.Margin) * recipe.Scale);
}
