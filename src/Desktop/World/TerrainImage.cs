using System.Numerics;
using Fennow.Engine.World;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.World;

/// <summary>A finished image of the land.</summary>
internal sealed class TerrainImage(GraphicsDevice device, UnlitRenderer flat) : IDisposable
{
    private RenderTarget2D? texture;

    /// <summary>Null before it was first drawn.</summary>
    public TerrainShot? Shot { get; private set; }

    /// <summary>The frame in which it was last of use.</summary>
    public int LastUse { get; set; }

    /// <summary>Leaves the device with its own texture as target.</summary>
    public void Take(in TerrainShot shot, RenderTarget2D drawn)
    {
        if (texture?.Width != shot.Width || texture.Height != shot.Height)
        {
            texture?.Dispose();
            texture = new ScreenTarget(device, shot.Width, shot.Height);
        }

        Shot = shot;
        device.SetRenderTarget(texture);
        flat.Cover(drawn);
    }

    /// <summary>Lays it over the current target, as the other shot shows the land.</summary>
    public void Show(in TerrainShot other, float alpha)
    {
        if (texture is not null && Shot is { } shot)
        {
            flat.Cover(texture, shot.WarpTo(other), alpha);
        }
    }

    /// <summary>Lays it over the current target as far as the new light has come.</summary>
    public void ShowWave(in TerrainShot other, LightFade light)
    {
        if (texture is not null && Shot is { } shot && shot.ToGround() is { } toGround)
        {
            flat.Cover(texture, shot.WarpTo(other), place =>
            {
                var seen = Vector4.Transform(place, toGround);
                return light.FractionAt(Vector3.Transform(new Vector3(seen.X, 0, seen.Y) / seen.W, shot.Placement));
            });
        }
    }

    public void Dispose() => texture?.Dispose();
}
