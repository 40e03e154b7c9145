using System.Numerics;
using Fennow.Engine.UI.Sprites;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop;

/// <summary>The textures by their ids: the atlases, and pictures made while the game runs.</summary>
public sealed class TextureShelf(GraphicsDevice device, AtlasReader reader) : IDisposable
{
    /// <summary>Up to this width of the picture nothing is drawn from an atlas's largest copy, which is three quarters of it.</summary>
    private const int WidestSmallPicture = 600;

    private readonly Dictionary<string, Texture2D> atlases = [];
    private readonly Dictionary<string, Texture2D> made = [];
    private int firstLevel = 1;

    /// <summary>Rises whenever an id comes to mean another texture.</summary>
    public int Version { get; private set; }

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

    public Texture2D AtlasOf(Sprite sprite) => atlases.GetValueOrDefault(sprite.Atlas) ?? Upload(sprite.Atlas);

    /// <summary>In the pixels in which its sprites are placed; the texture itself may be smaller.</summary>
    public Vector2 SizeOf(Texture2D atlas) => new(atlas.Width << firstLevel, atlas.Height << firstLevel);

    /// <summary>Before a picture is drawn: from the first large one on, the atlases are there in full.</summary>
    public void Serve(int pictureWidth)
    {
        if (pictureWidth > WidestSmallPicture && firstLevel > 0)
        {
            Dispose();
            firstLevel = 0;
            Version++;
        }
    }

    /// <summary>Brings at most one further atlas to the graphics card, so that it is there before it is needed.</summary>
    public void UploadAhead()
    {
        if (reader.FindReady() is { } name)
        {
            Upload(name);
        }
    }

    public void Dispose()
    {
        foreach (var atlas in atlases.Values)
        {
            atlas.Dispose();
        }

        atlases.Clear();
    }

    private Texture2D Upload(string name)
    {
        var pixels = reader.Take(name);
        var texture = new Texture2D(device, pixels.Width >> firstLevel, pixels.Height >> firstLevel, mipmap: true, SurfaceFormat.Color);
        for (var level = firstLevel; level < pixels.Levels.Count; level++)
        {
            texture.SetData(level - firstLevel, null, pixels.Levels[level], 0, pixels.Levels[level].Length);
        }

        return atlases[name] = texture;
    }
}
