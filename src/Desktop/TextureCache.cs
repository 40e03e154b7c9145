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
    /// <summary>Up to this width of the frame nothing is drawn from an atlas's largest copy, which is three quarters of it.</summary>
    private const int WidestSmallFrame = 600;

    /// <summary>Of all atlases together in a small frame, unless a single screen shows more.</summary>
    private const long MostPixels = 10_000_000;

    private readonly Dictionary<string, Atlas> atlases = [];
    private readonly Dictionary<string, Texture2D> made = [];
    private int frame;
    private bool hasPreviews;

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

    public Texture2D AtlasOf(Sprite sprite)
    {
        var atlas = atlases.GetValueOrDefault(sprite.Atlas)
            ?? (hasPreviews && reader.Preview(sprite.Atlas) is { } preview ? Upload(sprite.Atlas, preview) : Upload(sprite.Atlas, reader.Take(sprite.Atlas)));
        atlas.LastFrame = frame;
        return atlas.Texture;
    }

    /// <summary>Tells that a texture is drawn again without having been asked for.</summary>
    public void Keep(Texture2D shown) => (shown.Tag as Atlas)?.LastFrame = frame;

    /// <summary>Before a frame is drawn: from the first large one on, the atlases are there in full.</summary>
    public void Serve(int frameWidth)
    {
        frame++;
        if (frameWidth > WidestSmallFrame && reader.FirstLevel > 0)
        {
            Dispose();
            reader.ReadInFull();
            Version++;
        }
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
            Upload(name, reader.Take(name)).LastFrame = lastFrame;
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
    }

    private Atlas Upload(string name, AtlasPixels pixels)
    {
        var texture = new Texture2D(device, pixels.Width, pixels.Height, mipmap: true, SurfaceFormat.Color);
        for (var level = 0; level < pixels.Levels.Count; level++)
        {
            texture.SetData(level, null, pixels.Levels[level], 0, pixels.Levels[level].Length);
        }

        var atlas = new Atlas(texture, new Vector2(pixels.Width << pixels.FirstLevel, pixels.Height << pixels.FirstLevel));
        texture.Tag = atlas;
        return atlases[name] = atlas;
    }

    private void DropUnused()
    {
        var most = reader.FirstLevel > 0 ? MostPixels : 4 * MostPixels;
        var pixels = atlases.Values.Sum(static atlas => (long)atlas.Texture.Width * atlas.Texture.Height);
        foreach (var (name, atlas) in atlases.OrderBy(static entry => entry.Value.LastFrame).ToList())
        {
            if (pixels <= most || atlas.LastFrame >= frame - 1)
            {
                return;
            }

            pixels -= (long)atlas.Texture.Width * atlas.Texture.Height;
            atlas.Texture.Dispose();
            atlases.Remove(name);
        }
    }

    private sealed record Atlas(Texture2D Texture, Vector2 Size)
    {
        public int LastFrame { get; set; }
    }
}
