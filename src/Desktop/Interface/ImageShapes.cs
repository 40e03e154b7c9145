/*
 * Works out which rectangle of the interface shows which part of a texture, and passes both to the
 * quad writer. Drawing an image finds its sprite, sets the ink and then picks one way: covering
 * its box, whole, or cut to its fill. Ink and cuts are handed to the writer separately, so they
 * have to be set before the quads they are meant for. Places count upwards but texture rows
 * downwards, which is why texture rectangles get negative heights here.
 */
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.UI;
using Fennow.Engine.UI.Sprites;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.Interface;

/// <summary>Turns images into rectangles: plain, whole or in nine slices, and as far as they are filled.</summary>
internal sealed class ImageShapes(QuadWriter quads, TextureCache textures, Platform platform)
{
    /// <summary>What an image without a sprite shows.</summary>
    private const string Plain = "white";

    /// <summary>
    /// Names already complained of, so that a sprite asked for in frame after frame is logged once.
    /// </summary>
    private readonly HashSet<string> missing = [];

    public void Draw(Image image, ColorShift shift)
    {
        if (SpriteOf(image) is not { } sprite)
        {
            return;
        }

        var box = image.KeepsAspect ? Fit(sprite.Size, image.Area.Rect) : image.Area.Rect;
        // A plain image has one colour all over, so the shift can go straight into its ink and the
        // shading gets none; for other sprites the shading has to do it.
        if (sprite.Name == Plain)
        {
            quads.SetInk(InterfaceEffects.Shift(image.Color, shift), InterfaceEffects.ImageShading(ColorShift.None));
        }
        else
        {
            quads.SetInk(image.Color, InterfaceEffects.ImageShading(shift));
        }

        // Covering comes first and ignores the fill. With a fill direction, an amount of 0 or less
        // draws nothing.
        if (image.Covers)
        {
            DrawCovering(sprite, box);
        }
        else if (image.Fill == FillDirection.None || image.FillAmount >= 1)
        {
            Draw(sprite, box);
        }
        else if (image.FillAmount > 0)
        {
            DrawFilled(sprite, box, image.Fill, image.FillAmount);
        }
    }

    public void Draw(TextureImage image, ColorShift shift)
    {
        if (textures.Find(image.Texture) is { } texture)
        {
            var part = image.Part;
            if (image.Covers)
            {
                // A whole texture of 200 by 100 in a square box shows (0.5, 1) of itself: its full
                // height and the middle half of its width.
                var seen = part.Size * Covering(new Vector2(texture.Width, texture.Height) * part.Size, image.Area.Rect.Size);
                part = new Rect(part.Center - (seen / 2), seen);
            }

            quads.SetInk(image.Color, InterfaceEffects.ImageShading(shift));
            quads.Draw(texture, image.Area.Rect, new Rect(part.X, 1 - part.Y, part.Width, -part.Height));
        }
    }

    /// <summary>With the pen's ink, and its margin around the box.</summary>
    public void Draw(Sprite sprite, Rect box)
    {
        // The corners of a frame keep their size when it is stretched.
        var growth = box.Size / sprite.Size;
        var atlas = AtlasOf(sprite, sprite.IsSliced ? 1 : Math.Min(growth.X, growth.Y));
        if (sprite.Name == Plain)
        {
            // A texel rectangle without size gives all corners the same point, so nothing beside
            // the sprite is read, however large the box.
            quads.Draw(atlas, box, new Rect(Texels(sprite, atlas, 0).Center, Vector2.Zero));
        }
        else if (sprite.IsSliced)
        {
            DrawSliced(sprite, atlas, box);
        }
        else
        {
            // A sprite that reaches its own edge would fade into the gap beside it.
            var texels = Texels(sprite, atlas, sprite.Margin > 0 ? 0 : 2);
            // The box is meant for the sprite without its margin: with a margin of 4 and a size of
            // 64, a box of 128 grows by 8 on each side.
            quads.Draw(atlas, Grow(box, sprite.Margin * box.Size / sprite.Size), texels);
        }
    }

    /// <param name="growth">How many times its own size it is drawn in.</param>
    private Texture2D AtlasOf(Sprite sprite, float growth) => textures.AtlasOf(sprite, sprite.Scale / (growth * quads.Scale));

    private void DrawCovering(Sprite sprite, Rect box)
    {
        var atlas = AtlasOf(sprite, Math.Max(box.Width / sprite.Size.X, box.Height / sprite.Size.Y));
        var texels = Texels(sprite, atlas, 2);
        var part = texels.Size * Covering(sprite.Size, box.Size);
        quads.Draw(atlas, box, new Rect(texels.Center - (part / 2), part));
    }

    /// <summary>The fraction of an image that is seen where it fills a box without being stretched.</summary>
    private static Vector2 Covering(Vector2 image, Vector2 box) => box / (image * Math.Max(box.X / image.X, box.Y / image.Y));

    private void DrawSliced(Sprite sprite, Texture2D atlas, Rect box)
    {
        // In a box too small for its borders the whole frame shrinks, so that its corners stay round.
        var scale = Math.Min(1, Math.Min(box.Width, box.Height) / (2 * (sprite.Cut - sprite.Margin)));
        // With a cut of 20, a margin of 4 and a box of 100 by 24, the scale is 24 / 32 = 0.75. The
        // outer frame then lies 3 beyond the box and the inner one 15 within that, so the upper
        // and lower corners just meet.
        var outer = Grow(box, new Vector2(sprite.Margin * scale));
        var inner = Grow(outer, new Vector2(-sprite.Cut * scale));
        var (outerTexels, innerTexels) = (Texels(sprite, atlas, 0), Texels(sprite, atlas, sprite.Cut * sprite.Scale));
        ReadOnlySpan<Vector2> places = [outer.Min, inner.Min, inner.Max, outer.Max];
        ReadOnlySpan<Vector2> texels = [outerTexels.Min, innerTexels.Min, innerTexels.Max, outerTexels.Max];
        // How many times smaller the middle is drawn than its own size: 60 shrunk to 20 gives 3. A
        // stretched middle comes out below 1, which the loop raises to 1.
        var squeeze = (sprite.Size - new Vector2(2 * (sprite.Cut - sprite.Margin))) * scale / inner.Size;
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                quads.Draw(atlas, Slice(places, column, row), Slice(texels, column, row), Math.Max(column == 1 ? squeeze.X : 1, row == 1 ? squeeze.Y : 1));
            }
        }
    }

    private void DrawFilled(Sprite sprite, Rect box, FillDirection fill, float amount)
    {
        if (fill is not (FillDirection.Clockwise or FillDirection.CounterClockwise))
        {
            // A vector (a, b, c) stands for the points where a * x + b * y + c is at least 0. For
            // a box at 10 with a width of 100 and an amount of 0.3, FromLeft gives (-1, 0, 40): x
            // up to 40 stays.
            quads.Keep(fill switch
            {
                FillDirection.FromLeft => new Vector3(-1, 0, box.X + (box.Width * amount)),
                FillDirection.FromRight => new Vector3(1, 0, (box.Width * amount) - box.Max.X),
                FillDirection.FromBottom => new Vector3(0, -1, box.Y + (box.Height * amount)),
                _ => new Vector3(0, 1, (box.Height * amount) - box.Max.Y),
            });
            Draw(sprite, box);
            return;
        }

        // Up to a half turn is what two straight cuts leave.
        var way = fill == FillDirection.Clockwise ? 1 : -1;
        // An amount of 0.75 takes two passes, from 0 to 0.5 and from 0.5 to 0.75.
        for (var start = 0f; start < amount; start += 0.5f)
        {
            quads.Keep(Beyond(start), -Beyond(Math.Min(amount, start + 0.5f)));
            Draw(sprite, box);
        }

        Vector3 Beyond(float turn)
        {
            // Turn 0 points straight up from the centre of the box. For a clockwise fill, onward
            // is then (1, 0), which keeps the right half; at a quarter turn it is (0, -1), the
            // lower half.
            var (sine, cosine) = MathF.SinCos(turn * MathF.Tau);
            var onward = new Vector2(cosine * way, -sine);
            return new Vector3(onward, -Vector2.Dot(onward, box.Center));
        }
    }

    private Sprite? SpriteOf(Image image)
    {
        if (image.ResolvedSprite is { } resolved)
        {
            return resolved;
        }

        if (image.Sprite.Length == 0 && platform.Sprites.TryFind(Plain, out var plain))
        {
            return plain;
        }

        if (missing.Add(image.Sprite))
        {
            platform.Log.Error($"There is no sprite \"{image.Sprite}\", which the image \"{image.Object.Name}\" wants to show.");
        }

        return null;
    }

    /// <summary>From the sprite's lower left corner; an atlas counts its rows from the top.</summary>
    private static Rect Texels(Sprite sprite, Texture2D atlas, float inset)
    {
        // Without an inset, a sprite of 30 by 40 at (10, 20) starts at (10, 60) and has the size
        // (30, -40), before both are divided by the atlas's size.
        var size = TextureCache.SizeOf(atlas);
        return new Rect(
            new Vector2(sprite.X + inset, sprite.Y + sprite.Height - inset) / size,
            new Vector2(sprite.Width - (2 * inset), (2 * inset) - sprite.Height) / size);
    }

    private static Rect Slice(ReadOnlySpan<Vector2> lines, int column, int row) =>
        new(lines[column].X, lines[row].Y, lines[column + 1].X - lines[column].X, lines[row + 1].Y - lines[row].Y);

    private static Rect Grow(Rect box, Vector2 by) => new(box.Min - by, box.Size + (2 * by));

    private static Rect Fit(Vector2 shape, Rect room)
    {
        var size = shape * Math.Min(room.Width / shape.X, room.Height / shape.Y);
        return new Rect(room.Center - (size / 2), size);
    }
}
