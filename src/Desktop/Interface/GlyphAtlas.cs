using System.Numerics;
using Fennow.Engine.UI;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.Interface;

/// <summary>Where the distance field of a character lies.</summary>
/// <param name="Box">Around its start on the baseline, in fractions of the font size.</param>
internal sealed record GlyphPlace(Texture2D Page, Rect Box, Rect Texels);

/// <summary>The distance fields of all characters shown so far. One field serves every size and every outline.</summary>
internal sealed class GlyphAtlas(GraphicsDevice device) : IDisposable
{
    public const SurfaceFormat Format = SurfaceFormat.Alpha8;

    private const int PageSide = 2048;

    private readonly Dictionary<(Font Font, int Glyph), GlyphPlace?> places = [];
    private readonly List<(Font Font, int Glyph)> missing = [];
    private readonly List<Texture2D> pages = [];
    private int x;
    private int y;
    private int rowHeight;

    /// <summary>Makes the fields that are missing for a frame, on all processors: a new screen may need a hundred.</summary>
    public void Prepare(ReadOnlySpan<DrawItem> items)
    {
        foreach (ref readonly var item in items)
        {
            foreach (ref readonly var glyph in item.Source is Text text ? text.Placed.Glyphs : [])
            {
                if (places.TryAdd((glyph.Font, glyph.Glyph), null))
                {
                    missing.Add((glyph.Font, glyph.Glyph));
                }
            }
        }

        if (missing.Count > 0)
        {
            AddMissing();
        }
    }

    /// <summary>Of one that was prepared; null for a character without ink.</summary>
    public GlyphPlace? Find(Font font, int glyph) => places[(font, glyph)];

    public void Dispose() => pages.ForEach(static page => page.Dispose());

    private void AddMissing()
    {
        var outlines = missing.ConvertAll(static key => key.Font.Outline(key.Glyph));
        var fields = new DistanceField?[outlines.Count];
        Parallel.For(0, fields.Length, i => fields[i] = DistanceField.Of(outlines[i]));
        for (var i = 0; i < fields.Length; i++)
        {
            places[missing[i]] = fields[i] is { } field ? Add(field) : null;
        }

        missing.Clear();
    }

    private GlyphPlace Add(DistanceField field)
    {
        if (x + field.Width > PageSide)
        {
            (x, y, rowHeight) = (0, y + rowHeight, 0);
        }

        if (pages.Count == 0 || y + field.Height > PageSide)
        {
            pages.Add(new Texture2D(device, PageSide, PageSide, mipmap: false, Format));
            (x, y, rowHeight) = (0, 0, 0);
        }

        pages[^1].SetData(0, new Microsoft.Xna.Framework.Rectangle(x, y, field.Width, field.Height), field.Values, 0, field.Values.Length);
        // From the middle of the first value to that of the last, so that nothing of a neighbour is read.
        var texels = new Rect(new Vector2(x + 0.5f, y + 0.5f) / PageSide, new Vector2(field.Width - 1, field.Height - 1) / PageSide);
        x += field.Width;
        rowHeight = Math.Max(rowHeight, field.Height);
        return new GlyphPlace(pages[^1], field.Box, texels);
    }
}
