using Fennow.Engine;
using Fennow.Engine.UI.Sprites;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop;

/// <summary>The textures by their ids: atlases, read when they are first shown, and pictures made while the game runs.</summary>
public sealed class TextureShelf(GraphicsDevice device, Platform platform) : IDisposable
{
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

    public Texture2D AtlasOf(Sprite sprite)
    {
        if (!atlases.TryGetValue(sprite.Atlas, out var atlas))
        {
            atlases[sprite.Atlas] = atlas = Upload(Read(platform.Sprites.Atlases[sprite.Atlas]));
        }

        return atlas;
    }

    public void Dispose()
    {
        foreach (var atlas in atlases.Values)
        {
            atlas.Dispose();
        }
    }

    private AtlasPixels Read(string file)
    {
        using var stream = File.OpenRead(Path.Combine(platform.Device.ContentFolder, file));
        return AtlasPixels.Read(stream);
    }

    private Texture2D Upload(AtlasPixels pixels)
    {
        var texture = new Texture2D(device, pixels.Width, pixels.Height, mipmap: true, SurfaceFormat.Color);
        for (var level = 0; level < pixels.Levels.Count; level++)
        {
            texture.SetData(level, null, pixels.Levels[level], 0, pixels.Levels[level].Length);
        }

        return texture;
    }
}
