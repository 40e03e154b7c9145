/*
 * Checks how a text with markup is measured, broken into lines, shrunk and placed as glyphs and
 * sprites. Each test gives a text to Read, and then either asks Measure for its size or calls
 * Arrange with a rectangle before it looks at Glyphs, LineCount or Scale. Expected widths are not
 * written as numbers but taken from other texts through Width, so they hold for whatever the fonts
 * contain.
 */
using Fennow.Engine.UI;
using Fennow.Engine.UI.Sprites;

namespace Fennow.Engine.Tests.UI.Text;

public class TextLayoutTests
{
    /// <summary>
    /// Static fields are initialized in the order they are written, and body takes its font from
    /// this one, so it has to stay first.
    /// </summary>
    private static readonly FontLibrary fonts = OpenFonts();
    private static readonly TextFormat body = new(fonts.Get("AlegreyaSans-Medium"), 40, LineHeight: 1.25f);
    private static readonly SpriteTable sprites = CreateSprites();
    private readonly TextLayout layout = new();

    /// <summary>
    /// Each pair has to come out equally wide: two letters at half size are as wide as one, and one
    /// letter at 40 + 40 as wide as two.
    /// </summary>
    [Theory]
    [InlineData("<size=50%>aa</size>", "a")]
    [InlineData("<size=+40>a</size>", "aa")]
    [InlineData("a<sprite name=\"coin\">", "a<sprite=42>")]
    [InlineData("<color=red>a</color>", "a")]
    public void Markup_changes_the_width_only_by_what_it_shows(string text, string alike) =>
        Assert.Equal(Width(alike), Width(text), 0.01f);

    [Fact]
    public void Bold_letters_are_wider() => Assert.True(Width("a<b>b</b>") > Width("ab"));

    /// <summary>
    /// A tag that cannot be understood stays as text. Spaces place no glyph, so "1 &lt; 2" gives
    /// three.
    /// </summary>
    [Theory]
    [InlineData("1 < 2")]
    [InlineData("<shout>")]
    [InlineData("<color=nocolour>")]
    [InlineData("<sprite name=\"nothing\">")]
    [InlineData("<size=>")]
    public void What_is_no_markup_is_shown(string text) => Assert.Equal(text.Count(character => character != ' '), Placed(text).Length);

    [Fact]
    public void Other_players_cannot_use_markup()
    {
        layout.Read("<b>x</b>", body with { HasMarkup = false });
        layout.Arrange(default, TextAlignment.TopLeft);

        Assert.Equal(8, layout.Glyphs.Length);
    }

    [Fact]
    public void Lines_break_at_spaces_and_long_words_where_the_line_ends()
    {
        layout.Read("one two three\nfour", body with { Wraps = true });

        // The extra 1 keeps rounding from breaking a line that just fits. With room for "three"
        // each of the four words has its own line; with room for "one two" there are three lines,
        // and without a limit only the written line break counts.
        Assert.Equal(50 * 4, layout.Measure(Width("three") + 1).Y);
        Assert.Equal(50 * 3, layout.Measure(Width("one two") + 1).Y);
        Assert.Equal(50 * 2, layout.Measure().Y);

        layout.Read(new string('w', 20), body with { Wraps = true });
        Assert.Equal(50 * 4, layout.Measure(Width("wwwww") + 1).Y);
    }

    /// <summary>
    /// The width is 5 short of the whole text, so two lines are needed. Left alignment fills the
    /// first line as far as it goes, while centring evens both out.
    /// </summary>
    [Theory]
    [InlineData(TextAlignment.Left, "one two three", "four")]
    [InlineData(TextAlignment.Center, "one two", "three four")]
    [InlineData(TextAlignment.Center, "a", "remarkable")]
    public void Centred_lines_are_about_equally_long_and_break_in_no_word(TextAlignment alignment, string first, string second)
    {
        layout.Read($"{first} {second}", body with { Wraps = true });
        layout.Arrange(new Rect(0, 0, layout.Measure().X - 5, 200), alignment);

        // A lambda cannot capture a span, so the glyphs are copied. Those on one line share their
        // height, which tells the lines apart.
        var glyphs = layout.Glyphs.ToArray();
        Assert.Equal(2, layout.LineCount);
        Assert.Equal(second.Count(char.IsLetter), glyphs.Count(glyph => glyph.Position.Y == glyphs[^1].Position.Y));
    }

    /// <summary>
    /// The number is the index of the first glyph on the second line. In "so well-known" seven
    /// glyphs come before "known"; in "so -20" the hyphen begins the word, so it moves down
    /// together with the digits and only "so" stays.
    /// </summary>
    [Theory]
    [InlineData("so well-known", "so well-", 7)]
    [InlineData("so -20", "so -", 2)]
    [InlineData("so --server", "so --", 2)]
    public void Lines_break_behind_a_hyphen_only_inside_a_word(string text, string room, int nextLine)
    {
        layout.Read(text, body with { Wraps = true });
        layout.Arrange(new Rect(0, 0, Width(room) + 1, 200), TextAlignment.TopLeft);

        var glyphs = layout.Glyphs.ToArray();
        Assert.Equal(nextLine, Array.FindIndex(glyphs, glyph => glyph.Position.Y != glyphs[0].Position.Y));
    }

    [Fact]
    public void A_sprite_keeps_off_the_character_before_it_unless_there_is_a_space()
    {
        var sprite = Width("<sprite=42>");

        Assert.True(Width("9<sprite=42>") > Width("9") + sprite + 1);
        // "9 9" less "9" is the width of a digit and a space, so here the space is the only gap
        // before the sprite.
        Assert.Equal(Width("9 9") - Width("9") + sprite, Width("9 <sprite=42>"), 0.01f);
    }

    [Fact]
    public void What_follows_a_sprite_without_a_space_stays_beside_it()
    {
        layout.Read("pay <sprite=42>?", body with { Wraps = true }, sprites);
        layout.Arrange(new Rect(0, 0, layout.Measure().X - 5, 200), TextAlignment.TopLeft);

        // Only the question mark would be too much for the first line, but it takes the sprite
        // down with it, which then starts the second line at 0.
        Assert.Equal(2, layout.LineCount);
        Assert.Equal(0, layout.Sprites[0].Box.X);
    }

    /// <summary>
    /// At 0.9 of its width the text fits by shrinking alone. At 0.7 it would have to go below 0.8,
    /// so it stops there and takes a second line.
    /// </summary>
    [Theory]
    [InlineData(0.9f, 1, 0.9f)]
    [InlineData(0.7f, 2, 0.8f)]
    public void A_label_shrinks_to_four_fifths_and_then_breaks(float fraction, int lines, float scale)
    {
        layout.Read("Die Heldin kehrt zurück", body);
        layout.Arrange(new Rect(0, 0, layout.Measure().X * fraction, 200), TextAlignment.Center);

        Assert.Equal(lines, layout.LineCount);
        Assert.Equal(scale, layout.Scale, 0.01f);
    }

    [Fact]
    public void A_small_text_does_not_shrink_below_what_can_be_read()
    {
        layout.Read("Lantern Keepers", body with { Size = 26 });
        layout.Arrange(new Rect(0, 0, 60, 20), TextAlignment.Center);

        Assert.Equal(1, layout.Scale);
    }

    /// <summary>
    /// Y grows upwards and a line is 50 high, so in a height of 200 the top line has its middle at
    /// 175 and the bottom one at 25. Half the capital height above the baseline must meet it.
    /// </summary>
    [Theory]
    [InlineData(TextAlignment.TopLeft, 0, 175)]
    [InlineData(TextAlignment.Center, 0.5f, 100)]
    [InlineData(TextAlignment.BottomRight, 1, 25)]
    public void Capitals_stand_in_the_middle_of_their_line(TextAlignment alignment, float across, float middle)
    {
        layout.Read("H", body);
        layout.Arrange(new Rect(0, 0, 300, 200), alignment);

        var glyph = layout.Glyphs[0];
        Assert.Equal((300 - Width("H")) * across, glyph.Position.X, 0.01f);
        Assert.Equal(middle, glyph.Position.Y + (body.Font.CapHeight * glyph.Size / 2), 0.01f);
    }

    [Fact]
    public void Letters_that_lean_towards_each_other_stand_closer() =>
        Assert.True(Width("AV") < Width("A") + Width("V") - 0.5f);

    [Fact]
    public void A_name_in_another_alphabet_uses_a_font_that_has_it()
    {
        layout.Read("Жar", body with { Font = fonts.Get("Cinzel-Black") });
        layout.Arrange(default, TextAlignment.TopLeft);

        Assert.Equal("AlegreyaSans-Black", layout.Glyphs[0].Font.Name);
        Assert.Equal("Cinzel-Black", layout.Glyphs[1].Font.Name);
    }

    [Fact]
    public void An_emoji_is_found_two_fonts_further_and_its_modifiers_take_no_room()
    {
        layout.Read("🦉", body with { Font = fonts.Get("Cinzel-Black") });
        layout.Arrange(default, TextAlignment.TopLeft);

        Assert.Equal("NotoEmoji-SemiBold", layout.Glyphs[0].Font.Name);
        Assert.Equal(Width("\u2764👍"), Width("\u2764\uFE0F👍🏽"));
    }

    [Fact]
    public void A_text_that_changes_costs_no_memory()
    {
        string[] texts = ["12:34 left for <b>you</b>", "12:35 left for <b>you</b>"];
        // Four rounds show each text twice before counting starts, so what is allocated once is
        // already there.
        for (var round = 0; round < 4; round++)
        {
            Show(texts[round % 2]);
        }

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var round = 0; round < 100; round++)
        {
            Show(texts[round % 2]);
        }

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Show(string text)
        {
            layout.Read(text, body with { Wraps = true });
            layout.Arrange(new Rect(0, 0, 150, 300), TextAlignment.Center);
        }
    }

    /// <summary>
    /// Measures with a layout of its own, so that it can be called between Read, Measure and
    /// Arrange on the shared one without replacing its text.
    /// </summary>
    private float Width(string text)
    {
        var other = new TextLayout();
        other.Read(text, body, sprites);
        return other.Measure().X;
    }

    private ReadOnlySpan<PlacedGlyph> Placed(string text)
    {
        layout.Read(text, body, sprites);
        layout.Arrange(default, TextAlignment.TopLeft);
        return layout.Glyphs;
    }

    private static SpriteTable CreateSprites()
    {
        var table = new SpriteTable();
        table.Add(new Sprite("coin", "icons", 0, 0, 64, 32));
        table.AddNumber(42, "coin");
        return table;
    }

    private static FontLibrary OpenFonts()
    {
        var fonts = new FontLibrary();
        TestFonts.Open(fonts);
        return fonts;
    }
}
