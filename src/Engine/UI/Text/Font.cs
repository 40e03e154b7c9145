using System.Numerics;
using System.Text;
using StbTrueTypeSharp;

namespace Fennow.Engine.UI;

/// <summary>One face of a typeface. All measures are fractions of the font size; y grows upwards from the baseline.</summary>
public sealed unsafe class Font
{
    private const int StepsInCurve = 6;

    private readonly StbTrueType.stbtt_fontinfo info;
    private readonly float unit;
    private readonly int figures;
    private Lazy<Font>? bold;
    private Lazy<Font>? italic;
    private Lazy<Font>? fallback;
    private readonly Dictionary<int, int> glyphs = [];
    private readonly Dictionary<int, float> advances = [];
    private readonly Dictionary<(int, int), float> kerning = [];

    /// <param name="figures">The glyph of the lining 0, with 1 to 9 behind it, in a font whose usual figures have
    /// different heights, which would dance in a counter. 0: the font's own.</param>
    public Font(string name, byte[] file, int figures = 0)
    {
        Name = name;
        this.figures = figures;
        info = StbTrueType.CreateFont(file, 0) ?? throw new InvalidDataException($"{name} is no TrueType font.");
        unit = StbTrueType.stbtt_ScaleForMappingEmToPixels(info, 1);
        CapHeight = Bounds(Glyph(new Rune('H'))).Top;
    }

    public string Name { get; }

    /// <summary>The face that <c>&lt;b&gt;</c> changes to; itself when there is no bolder one.</summary>
    public Font Bold => bold?.Value ?? this;

    /// <summary>The face that <c>&lt;i&gt;</c> changes to; itself when there is none.</summary>
    public Font Italic => italic?.Value ?? this;

    public float CapHeight { get; }

    /// <summary>Names the related faces, which are read only when a text uses them.</summary>
    public void Relate(Lazy<Font>? boldFace, Lazy<Font>? italicFace, Lazy<Font>? fallbackFace) =>
        (bold, italic, fallback) = (boldFace, italicFace, fallbackFace);

    /// <summary>Itself, or the first of its fallbacks that has the character, such as an emoji or a letter of another alphabet.</summary>
    public Font? WithGlyphFor(Rune character) => Glyph(character) > 0 ? this : fallback?.Value.WithGlyphFor(character);

    /// <summary>0 where the font has none.</summary>
    public int Glyph(Rune character)
    {
        if (glyphs.TryGetValue(character.Value, out var glyph))
        {
            return glyph;
        }

        glyph = figures > 0 && character.Value is >= '0' and <= '9'
            ? figures + character.Value - '0'
            : StbTrueType.stbtt_FindGlyphIndex(info, character.Value);
        return glyphs[character.Value] = glyph;
    }

    public float Advance(int glyph)
    {
        if (advances.TryGetValue(glyph, out var advance))
        {
            return advance;
        }

        int width, bearing;
        StbTrueType.stbtt_GetGlyphHMetrics(info, glyph, &width, &bearing);
        return advances[glyph] = width * unit;
    }

    /// <summary>How much closer (below 0) or further apart the two stand than their advance says.</summary>
    public float Kerning(int left, int right)
    {
        if (kerning.TryGetValue((left, right), out var shift))
        {
            return shift;
        }

        return kerning[(left, right)] = StbTrueType.stbtt_GetGlyphKernAdvance(info, left, right) * unit;
    }

    /// <summary>The glyph's closed contours as straight pieces, each from its start to its end; none for a space.</summary>
    public List<(Vector2 From, Vector2 To)> Outline(int glyph)
    {
        var pieces = new List<(Vector2, Vector2)>();
        StbTrueType.stbtt_vertex* vertices;
        var count = StbTrueType.stbtt_GetGlyphShape(info, glyph, &vertices);
        var start = Vector2.Zero;
        var last = Vector2.Zero;
        for (var index = 0; index < count; index++)
        {
            var vertex = vertices[index];
            var next = new Vector2(vertex.x, vertex.y) * unit;
            switch (vertex.type)
            {
                case StbTrueType.STBTT_vmove:
                    Add(last, start);
                    start = next;
                    break;
                case StbTrueType.STBTT_vline:
                    Add(last, next);
                    break;
                default:
                    AddCurve(last, new Vector2(vertex.cx, vertex.cy) * unit, next);
                    break;
            }
            last = next;
        }
        Add(last, start);
        StbTrueType.stbtt_FreeShape(info, vertices);
        return pieces;

        void Add(Vector2 from, Vector2 to)
        {
            if (from != to)
            {
                pieces.Add((from, to));
            }
        }

        void AddCurve(Vector2 from, Vector2 control, Vector2 to)
        {
            var before = from;
            for (var step = 1; step <= StepsInCurve; step++)
            {
                var fraction = (float)step / StepsInCurve;
                var point = Vector2.Lerp(Vector2.Lerp(from, control, fraction), Vector2.Lerp(control, to, fraction), fraction);
                Add(before, point);
                before = point;
            }
        }
    }

    private (float Bottom, float Top) Bounds(int glyph)
    {
        int left, bottom, right, top;
        StbTrueType.stbtt_GetGlyphBox(info, glyph, &left, &bottom, &right, &top);
        return (bottom * unit, top * unit);
    }
}
