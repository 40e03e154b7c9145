using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting;
using Fennow.Engine.UI.Sprites;

namespace Fennow.ContentBuilder.Atlases;

/// <summary>One image file with the sprites on it.</summary>
internal sealed class AtlasPage(string name)
{
    private readonly List<(SpriteRecipe Recipe, Sprite Sprite)> places = [];
    private int width;
    private int height;

    public string Name => name;

    public IEnumerable<Sprite> Sprites => places.Select(place => place.Sprite);

    public void Add(SpriteRecipe recipe, Sprite sprite, int gap)
    {
        places.Add((recipe, sprite));
        width = Math.Max(width, sprite.X + sprite.Width + gap);
        height = Math.Max(height, sprite.Y + sprite.Height + gap);
    }

    /// <summary>Gives the content of its file.</summary>
    public byte[] Paint()
    {
        using var sheet = new AtlasBitmap(RoundUp(width), RoundUp(height));
        Parallel.ForEach(places, place => sheet.Paint(place.Sprite.X, place.Sprite.Y, place.Sprite.Width, place.Sprite.Height,
            place.Sprite.Scale, place.Sprite.Margin, canvas => place.Recipe.Paint(canvas, new Box(0, 0, place.Recipe.Width, place.Recipe.Height))));
        return sheet.ToAtlasFile();
    }

    /// <summary>A side that halves without a rest keeps each sprite at its place in the smaller copies.</summary>
    private static int RoundUp(int side) => (side + 31) / 32 * 32;
}
