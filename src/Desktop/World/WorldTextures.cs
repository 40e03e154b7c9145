using System.Numerics;
using Fennow.Engine;
using Microsoft.Xna.Framework.Graphics;
using Texture = Fennow.Engine.World.Texture;

namespace Fennow.Desktop.World;

/// <summary>An image that is a texture or a part of one.</summary>
/// <param name="Origin">Where its bottom left corner lies in the texture.</param>
/// <param name="Extent">From there to its top right corner.</param>
internal readonly record struct TextureRegion(Texture2D Texture, Vector2 Origin, Vector2 Extent)
{
    public static TextureRegion Whole(Texture2D texture) => new(texture, Vector2.UnitY, new Vector2(1, -1));
}

/// <summary>Finds the image that a material names: one painted in code, what a camera sees, or a sprite.</summary>
internal sealed class WorldTextures(GraphicsDevice device, Platform platform, TextureCache textureCache, WorldResolution resolution) : IDisposable
{
    private static readonly Texture white = Texture.Paint(1, 1, static _ => Color.White);

    private readonly Dictionary<string, (Texture Source, Texture2D Uploaded)> painted = [];
    private readonly HashSet<string> missing = [];

    /// <summary>A texture of an image's pixels, with their colours multiplied by their alpha.</summary>
    public static Texture2D Upload(GraphicsDevice device, Texture image)
    {
        var pixels = new uint[image.Width * image.Height];
        for (var i = 0; i < pixels.Length; i++)
        {
            pixels[i] = UnlitRenderer.Ink(image.Pixel(i % image.Width, i / image.Width));
        }

        var texture = new Texture2D(device, image.Width, image.Height);
        texture.SetData(pixels);
        return texture;
    }

    /// <summary>Plain white for no name, and for an unknown one, which is logged once.</summary>
    public TextureRegion Find(string name)
    {
        if (platform.World.Textures.TryGetValue(name, out var image))
        {
            return Painted(name, image);
        }

        if (textureCache.Find(name) is { } view)
        {
            return TextureRegion.Whole(view);
        }

        if (platform.Sprites.TryFind(name, out var sprite))
        {
            // What is mixed with its neighbours shows nothing of a largest copy.
            var atlas = textureCache.AtlasOf(sprite, texels: resolution.IsSingleSampled(platform.Screen) ? 2 : 1);
            var size = TextureCache.SizeOf(atlas);
            return new TextureRegion(atlas, new Vector2(sprite.X, sprite.Y + sprite.Height) / size, new Vector2(sprite.Width, -sprite.Height) / size);
        }

        if (name.Length > 0 && missing.Add(name))
        {
            platform.Log.Warning($"There is no texture or sprite \"{name}\".");
        }

        return Painted("", white);
    }

    public void Dispose()
    {
        foreach (var (_, uploaded) in painted.Values)
        {
            uploaded.Dispose();
        }
    }

    private TextureRegion Painted(string name, Texture image)
    {
        if (!painted.TryGetValue(name, out var known) || known.Source != image)
        {
            known.Uploaded?.Dispose();
            painted[name] = known = (image, Upload(device, image));
        }

        return TextureRegion.Whole(known.Uploaded);
    }
}
