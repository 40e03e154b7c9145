/*
 * Turns a text into the flat list of measured pieces that TextLayout breaks into lines and places.
 * Read goes from front to back: a tag that Apply accepts changes the style kept in the fields or
 * adds a sprite, and everything else passes through Add in the style reached by then. That style
 * starts afresh with each Read. Advances and kernings include the font size but not the layout's
 * scale, so shrinking needs no new reading.
 */
using System.Text;
using Fennow.Engine.UI.Sprites;

namespace Fennow.Engine.UI;

/// <summary>Reads a text with its markup into measured pieces.</summary>
internal sealed class TextPieceReader
{
    /// <summary>Sprites stand a little higher than the capitals beside them.</summary>
    private const float SpriteHeight = 1.15f;

    /// <summary>Between a character and a sprite without a space, as behind a price.</summary>
    private const float SpriteMargin = 0.12f;

    private readonly List<Color> colors = [];
    private readonly List<float> sizes = [];
    private TextFormat format;
    private SpriteTable? sprites;
    /// <summary>
    /// Counted rather than switched, so that the inner of two nested bold tags can close and the
    /// text stays bold.
    /// </summary>
    private int boldDepth;
    private int italicDepth;

    public void Read(ReadOnlySpan<char> text, in TextFormat textFormat, SpriteTable? known, List<TextPiece> pieces)
    {
        format = textFormat;
        sprites = known;
        pieces.Clear();
        colors.Clear();
        sizes.Clear();
        boldDepth = italicDepth = 0;
        while (!text.IsEmpty)
        {
            // A refused tag falls through: its '<' is added as a character and the rest is read as
            // ordinary text.
            if (format.HasMarkup && text[0] == '<' && TextTag.TryRead(text, out var tag) && Apply(tag, pieces))
            {
                text = text[tag.Length..];
                continue;
            }

            // Half a surrogate pair decodes to the replacement character with a length of 1, so
            // the loop moves on even in damaged text.
            Rune.DecodeFromUtf16(text, out var character, out var length);
            text = text[length..];
            Add(character, pieces);
        }
    }

    private float Size => sizes.Count > 0 ? sizes[^1] : format.Size;

    private bool Apply(TextTag tag, List<TextPiece> pieces)
    {
        switch (tag.Kind)
        {
            case TextTagKind.Bold:
                boldDepth += tag.IsClosing ? -1 : 1;
                return true;
            case TextTagKind.Italic:
                italicDepth += tag.IsClosing ? -1 : 1;
                return true;
            case TextTagKind.Color when tag.IsClosing:
                RemoveLast(colors);
                return true;
            case TextTagKind.Color when TextTag.TryReadColor(tag.Value, out var color):
                colors.Add(color);
                return true;
            case TextTagKind.Size when tag.IsClosing:
                RemoveLast(sizes);
                return true;
            // Percentages and differences count from the format's size, not from an enclosing tag:
            // 50% inside 50% is still half.
            case TextTagKind.Size when TextTag.TryReadSize(tag.Value, format.Size, out var size):
                sizes.Add(size);
                return true;
            case TextTagKind.Sprite when FindSprite(tag.Value) is { } sprite:
                // At size 40 a sprite of 64 by 32 becomes 46 high and advances by 92, from which
                // the layout works out the height again.
                var height = Size * SpriteHeight;
                pieces.Add(new TextPiece
                {
                    Sprite = sprite,
                    Size = Size,
                    Advance = height * sprite.Size.X / sprite.Size.Y,
                    Kerning = pieces is [.., { Font: not null, IsSpace: false }] ? SpriteMargin * Size : 0,
                });
                return true;
            default:
                return false;
        }
    }

    private Sprite? FindSprite(ReadOnlySpan<char> name)
    {
        if (sprites is null)
        {
            return null;
        }

        if (int.TryParse(name, out var number))
        {
            return sprites.Numbered.GetValueOrDefault(number);
        }

        return sprites.TryFind(name.ToString(), out var sprite) ? sprite : null;
    }

    private void Add(Rune character, List<TextPiece> pieces)
    {
        if (character.Value == '\n')
        {
            pieces.Add(new TextPiece { IsLineEnd = true, Size = Size });
            return;
        }
        if (character.Value == '\t')
        {
            character = new Rune(' ');
        }

        // Tabs must be replaced before this, being control characters too. Dropping '\r' leaves a
        // single line end for "\r\n".
        if (Rune.IsControl(character))
        {
            return;
        }

        var font = boldDepth > 0 ? format.Font.Bold : format.Font;
        if (italicDepth > 0)
        {
            font = font.Italic;
        }

        // A modifier is a blank without width: it keeps its piece, by which a field counts the caret's place.
        var isModifier = IsEmojiModifier(character);
        // When no font is found for the character, the style's own font stays, so the piece still
        // has one to be drawn with.
        font = isModifier ? font : font.WithGlyphFor(character) ?? font;
        var glyph = font.Glyph(character);
        var isSpace = character.Value == ' ';
        var before = pieces.Count > 0 ? pieces[^1] : default;

        // What begins with a hyphen is one word, as "-20" or "--server".
        var joinsWords = character.Value == '-' && before.Font is not null && !before.IsSpace && before.Glyph != glyph;
        // Glyph numbers belong to their font, so a pair is kerned only within one. At size 40, an
        // advance of 0.5 and a letter spacing of 0.1 give 24. A modifier counts as a space so that
        // the layout draws nothing, but allows no break.
        pieces.Add(new TextPiece
        {
            Font = font,
            Glyph = glyph,
            Size = Size,
            Color = colors.Count > 0 ? colors[^1] : null,
            Advance = isModifier ? 0 : (font.Advance(glyph) + format.LetterSpacing + (isSpace ? format.WordSpacing : 0)) * Size,
            Kerning = before.Font == font ? font.Kerning(before.Glyph, glyph) * Size : 0,
            IsSpace = isSpace || isModifier,
            AllowsBreak = isSpace || joinsWords || character.Value is '/' or '\u200B' or '\u2013' or '\u2014',
        });
    }

    /// <summary>Joiners, variation selectors, skin tones and tags: emoji are drawn plain, in the text's colour, and one by one.</summary>
    private static bool IsEmojiModifier(Rune character) =>
        character.Value is 0x200D or 0x20E3 or 0xFE0E or 0xFE0F or (>= 0x1F3FB and <= 0x1F3FF) or (>= 0xE0020 and <= 0xE007F);

    /// <summary>
    /// A closing tag without an opening one changes nothing, yet Apply still takes it out of the
    /// text.
    /// </summary>
    private static void RemoveLast<T>(List<T> list)
    {
        if (list.Count > 0)
        {
            list.RemoveAt(list.Count - 1);
        }
    }
}
