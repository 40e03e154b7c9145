using System.Numerics;
using Fennow.Engine.UI.Sprites;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop;

/// <summary>
/// The textures by their ids: the atlases, and images made while the game runs. An atlas is read when it is first shown,
/// and goes when others need its place.
/// </summary>
public sealed class TextureCache(GraphicsDevice device, AtlasReader reader) : IDisposable
{
    /// <summary>Up to this width of the frame no atlas comes with its largest copy, which is three quarters of it.</summary>
    private const int WidestSmallFrame = 600;

    /// <summary>
    /// With so many texels for each pixel, a shader reads the copy of half the size anyway: a graphics card from 1.74 on, but a
    /// processor that does its work only from somewhere between 1.84 and 1.89 on.
    /// </summary>
    private const float TexelsOfSmallCopy = 1.89f;

    /// <summary>Of all atlases together, unless a single screen shows more.</summary>
    private const long MostPixels = 10_000_000;

    private readonly Dictionary<string, Atlas> atlases = [];
    private readonly Dictionary<string, Texture2D> made = [];

    /// <summary>Smaller copies that something in this frame may still show.</summary>
    private readonly List<Texture2D> outgrown = [];
    private int frame;
    private bool hasPreviews;
    private bool isLarge;

    /// <summary>Rises whenever an id comes to mean another texture.</summary>
    public int Version { get; private set; }

    /// <summary>In the pixels in which its sprites are placed; the texture itself may be smaller.</summary>
    public static Vector2 SizeOf(Texture2D atlas) => ((Atlas)atlas.Tag).Size;

    /// <summary>Lets interface images show a texture, which stays its maker's. Null takes it away.</summary>
    public void Set(string id, Texture2D? texture)
    {
        if (Find(id) == texture)
        {
            return;
        }

        Version++;
        if (texture is null)
        {
            made.Remove(id);
        }
        else
        {
            made[id] = texture;
        }
    }

    public Texture2D? Find(string id) => made.GetValueOrDefault(id);

    /// <param name="texels">How many the sprite has for each pixel in which it is drawn.</param>
    public Texture2D AtlasOf(Sprite sprite, float texels)
    {
        var (name, level) = (sprite.Atlas, isLarge && texels < TexelsOfSmallCopy ? 0 : 1);
        if (!atlases.TryGetValue(name, out var atlas))
        {
            atlas = Upload(name, hasPreviews && !reader.IsReady(name, level) && reader.ReadAhead(name, level) ? reader.Preview(name) : reader.Take(name, level));
        }
        else if (atlas.FirstLevel > level && !(hasPreviews && reader.ReadAhead(name, level)))
        {
            outgrown.Add(atlas.Texture);
            atlas = Upload(name, reader.Take(name, level));
            Version++;
        }

        atlas.LastFrame = frame;
        return atlas.Texture;
    }

    /// <summary>Tells that a texture is drawn again without having been asked for.</summary>
    public void Keep(Texture2D shown) => (shown.Tag as Atlas)?.LastFrame = frame;

    /// <summary>Before a frame is drawn.</summary>
    public void Serve(int frameWidth)
    {
        frame++;
        isLarge |= frameWidth > WidestSmallFrame;
        outgrown.ForEach(static texture => texture.Dispose());
        outgrown.Clear();
    }

    /// <summary>
    /// After each frame of a window, which must not wait for an atlas: from now on a new one shows a coarse copy at first. This
    /// brings at most one in its full sharpness to the graphics card.
    /// </summary>
    public void Sharpen()
    {
        hasPreviews = true;
        if (reader.FindReady() is { } name)
        {
            var lastFrame = atlases.Remove(name, out var preview) ? preview.LastFrame : frame;
            preview?.Texture.Dispose();
            Upload(name, reader.Take(name, firstLevel: 1)).LastFrame = lastFrame;
            Version++;
            DropUnused();
        }
    }

    public void Dispose()
    {
        foreach (var atlas in atlases.Values)
        {
            atlas.Texture.Dispose();
        }

        atlases.Clear();
        outgrown.ForEach(static texture => texture.Dispose());
        outgrown.Clear();
    }

    private Atlas Upload(string name, AtlasPixels pixels)
    {
        var texture = new Texture2D(device, pixels.Width, pixels.Height, mipmap: true, SurfaceFormat.Color);
        for (var level = 0; level < pixels.Levels.Count; level++)
        {
            texture.SetData(level, null, pixels.Levels[level], 0, pixels.Levels[level].Length);
        }

        var atlas = new Atlas(texture, new Vector2(pixels.Width << pixels.FirstLevel, pixels.Height << pixels.FirstLevel), pixels.FirstLevel);
        texture.Tag = atlas;
        return atlases[name] = atlas;
    }

    private void DropUnused()
    {
        var pixels = atlases.Values.Sum(static atlas => (long)atlas.Texture.Width * atlas.Texture.Height);
        foreach (var (name, atlas) in atlases.OrderBy(static entry => entry.Value.LastFrame).ToList())
        {
            if (pixels <= MostPixels || atlas.LastFrame >= frame - 1)
            {
                return;
            }

            pixels -= (long)atlas.Texture.Width * atlas.Texture.Height;
            atlas.Texture.Dispose();
            atlases.Remove(name);
        }
    }

    private sealed record Atlas(Texture2D Texture, Vector2 Size, int FirstLevel)
    {
        public int LastFrame { get; set; }
    }
}
