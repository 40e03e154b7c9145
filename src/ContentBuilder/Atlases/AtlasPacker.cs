using Fennow.ContentBuilder.Painting;
using Fennow.Engine.UI.Sprites;

namespace Fennow.ContentBuilder.Atlases;

/// <summary>Finds a place for each picture: rows of falling height, as many pages as it takes.</summary>
internal static class AtlasPacker
{
    private const int PageSide = 2048;

    /// <summary>Free pixels around each picture, so that two levels of smaller copies do not mix neighbours.</summary>
    private const int Gap = 4;

    public static List<AtlasPage> Pack(string name, IEnumerable<SpriteRecipe> pictures)
    {
        var pages = new List<AtlasPage>();
        var (x, y, rowHeight) = (Gap, Gap, 0);
        foreach (var picture in pictures.OrderByDescending(Height).ThenByDescending(Width).ThenBy(picture => picture.Name, StringComparer.Ordinal))
        {
            var (width, height) = (Width(picture), Height(picture));
            if (Math.Max(width, height) > PageSide - 2 * Gap)
            {
                throw new InvalidOperationException($"The picture {picture.Name} has {width} x {height} pixels and fits on no atlas of {PageSide}: paint it smaller.");
            }

            if (x + width + Gap > PageSide)
            {
                (x, y, rowHeight) = (Gap, y + rowHeight + Gap, 0);
            }

            if (pages.Count == 0 || y + height + Gap > PageSide)
            {
                pages.Add(new AtlasPage($"{name}-{pages.Count + 1}"));
                (x, y, rowHeight) = (Gap, Gap, 0);
            }

            pages[^1].Add(picture, new Sprite(picture.Name, pages[^1].Name, x, y, width, height)
            {
                Scale = picture.Scale, Margin = picture.Margin, Cut = picture.Cut,
            }, Gap);
            x += width + Gap;
            rowHeight = Math.Max(rowHeight, height);
        }
        return pages;
    }

    private static int Width(SpriteRecipe picture) => (int)MathF.Ceiling((picture.Width + 2 * picture.Margin) * picture.Scale);

    private static int Height(SpriteRecipe picture) => (int)MathF.Ceiling((picture.Height + 2 * picture.Margin) * picture.Scale);
}
