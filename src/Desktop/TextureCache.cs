using System.Numerics;
using Fennow.Engine.UI.Sprites;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop;

/// <summary>The textures by their ids: the atlases, and images made while the game runs.</summary>
public sealed class TextureCache(GraphicsDevice device, AtlasReader reader) : IDisposable
{
    /// <summary>Up to this width of the frame nothing is drawn from an atlas's largest copy, which is three quarters of it.</summary>
    private const int WidestSmallFrame = 600;

    private readonly Dictionary<string, Texture2D> atlases = [];
    private readonly Dictionary<string, Texture2D> made = [];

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
    public Vector2 SizeOf(Texture2D atlas) => new(atlas.Width << reader.FirstLevel, atlas.Height << reader.FirstLevel);

    /// <summary>Before a frame is drawn: from the first large one on, the atlases are there in full.</summary>
    public void Serve(int frameWidth)
    {
        if (frameWidth > WidestSmallFrame && reader.FirstLevel > 0)
        {
            Dispose();
            reader.ReadInFull();
            Version++;
        }
    }

    /// <summary>Brings at most one further atlas to the graphics card, so that it is there before it is needed.</summary>
    public void UploadAhead()
    {
        reader.ReadAllAhead();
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
        var texture = new Texture2D(device, pixels.Width, pixels.Height, mipmap: true, SurfaceFormat.Color);
        for (var level = 0; level < pixels.Levels.Count; level++)
        {
            texture.SetData(level, null, pixels.Levels[level], 0, pixels.Levels[level].Length);
        }

        return atlases[name] = texture;
    }
}
