using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.Tests.UI.Framework;

/// <summary>Looks at a screen's texts as a proofreader would.</summary>
public static class Readability
{
    /// <summary>What letters may stand out by without anybody seeing it.</summary>
    private const float Slack = 2;

    public static List<Text> TextsOf(SceneObject screen)
    {
        List<Text> texts = [];
        screen.GetAll(texts);
        return texts.FindAll(static text => text.Value.Length > 0);
    }

    /// <summary>No term in place of its text, no character that the font lacks, none outside its text's rectangle.</summary>
    public static void Check(SceneObject screen)
    {
        foreach (var text in TextsOf(screen))
        {
            var (box, place) = (text.Area.Rect, $"\"{text.Value}\" in {screen.Name}/{text.Object.Name}");
            Assert.DoesNotMatch(@"^[A-Z]\w+/[A-Za-z]|\{\[", text.Value);
            foreach (var glyph in text.Placed.Glyphs)
            {
                var right = glyph.Position.X + (glyph.Font.Advance(glyph.Glyph) * glyph.Size);
                Assert.True(glyph.Glyph != 0, $"The font lacks a character of {place}.");
                Assert.True(
                    glyph.Position.X >= box.Min.X - Slack && right <= box.Max.X + Slack
                        && glyph.Position.Y >= box.Min.Y - Slack && glyph.Position.Y + (glyph.Font.CapHeight * glyph.Size) <= box.Max.Y + Slack,
                    $"There is no room for {place}.");
            }
        }
    }
}
