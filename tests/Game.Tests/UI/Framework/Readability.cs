using System.Numerics;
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

    /// <summary>
    /// In an upright frame and in both ends of a wide one: no term in place of its text, no character that the font lacks,
    /// none outside its text's rectangle, and no text upon another.
    /// </summary>
    public static void Check(SceneObject screen)
    {
        var (platform, size) = (screen.Platform, screen.Platform.Screen.Size);
        foreach (var (width, height) in (ReadOnlySpan<(int, int)>)[(1080, 1920), (1440, 1080), (1920, 1080)])
        {
            platform.Screen.Resize(width, height);
            platform.Interface.Arrange();
            TextsOf(screen).ForEach(text => CheckLetters(text, $"\"{text.Value}\" in {screen.Name}/{text.Object.Name} at {width} x {height}"));
            CheckPlaces(screen, $"at {width} x {height}");
        }

        platform.Screen.Resize((int)size.X, (int)size.Y);
        platform.Interface.Arrange();
    }

    private static void CheckLetters(Text text, string place)
    {
        var box = text.Area.Rect;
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

    private static void CheckPlaces(SceneObject screen, string shape)
    {
        List<(string Value, Rect Place)> seen = [];
        foreach (var item in screen.Platform.Interface.Drawing.Items)
        {
            if (item is not { Source: Graphic { Color.A: > 0.5f } graphic, Alpha: > 0.5f } || !IsIn(screen, graphic.Object))
            {
                continue;
            }

            if (graphic is not Text text)
            {
                // A tooltip has a ground of its own, which covers what is written below.
                seen.RemoveAll(below => below.Place.Overlaps(graphic.Area.Bounds.Intersect(item.Clip)));
                continue;
            }

            var place = LettersOf(text).Intersect(item.Clip);
            if (place.Width <= Slack || place.Height <= Slack)
            {
                continue;
            }

            var other = seen.Find(other => other.Place.Intersect(place) is { Width: > Slack, Height: > Slack });
            Assert.True(other.Value is null, $"\"{text.Value}\" lies upon \"{other.Value}\" in {screen.Name} {shape}.");
            seen.Add((text.Value, place));
        }
    }

    private static bool IsIn(SceneObject screen, SceneObject? inner)
    {
        while (inner is not null && inner != screen)
        {
            inner = inner.Parent;
        }

        return inner is not null;
    }

    /// <summary>The room that its letters take, in pixels of the viewport.</summary>
    private static Rect LettersOf(Text text)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var glyph in text.Placed.Glyphs)
        {
            foreach (var corner in (ReadOnlySpan<Vector2>)[Vector2.Zero, new(glyph.Font.Advance(glyph.Glyph) * glyph.Size, glyph.Font.CapHeight * glyph.Size)])
            {
                var seen = text.Area.ToWorld(new Vector3(glyph.Position + corner, 0));
                (min, max) = (Vector2.Min(min, new Vector2(seen.X, seen.Y)), Vector2.Max(max, new Vector2(seen.X, seen.Y)));
            }
        }

        return min.X <= max.X ? new Rect(min, max - min) : default;
    }
}
