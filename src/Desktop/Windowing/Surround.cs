using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.Windowing;

/// <summary>
/// Fills what the letterbox leaves of the window: the frame's colours run on beyond its edges, blurred, and fade into
/// the ink. All that is worked out in small textures, so only their stretching over the window costs anything.
/// </summary>
internal sealed class Surround
{
    private const int Side = 160;
    private const float Brightness = 0.5f;

    private readonly GraphicsDevice device;
    private readonly SpriteBatch batch;

    /// <summary>The frame, ever smaller. Each is half of the one before, so that the filter averages all of its pixels.</summary>
    private readonly RenderTarget2D[] blurs;

    /// <summary>The whole window in small.</summary>
    private readonly RenderTarget2D glow;

    /// <summary>Clear in its middle and ink at its edges.</summary>
    private readonly Texture2D vignette;

    public Surround(GraphicsDevice device, SpriteBatch batch)
    {
        (this.device, this.batch) = (device, batch);
        blurs = [.. ((int[])[32, 16, 8, 4]).Select(width => new RenderTarget2D(device, width, 2 * width))];
        glow = new RenderTarget2D(device, Side, Side);
        vignette = new Texture2D(device, Side, Side);
        vignette.SetData([.. Enumerable.Range(0, Side * Side).Select(static index => Shade(new Vector2(index % Side, index / Side)))]);
    }

    /// <summary>Leaves the window as the device's target, drawn all around the viewport.</summary>
    public void Draw(Texture2D frame, Letterbox viewport, Point window)
    {
        // A pixel that rounding has left over is not worth it.
        if (viewport is { X: <= 1, Y: <= 1 })
        {
            device.Clear(FrameRenderer.Backdrop);
            return;
        }

        DrawGlow(Blur(frame), new Vector2(window.X / (float)viewport.Width, window.Y / (float)viewport.Height));
        device.SetRenderTarget(null);

        var texel = window.ToVector2() / Side;
        var band = viewport.X > viewport.Y ? new Point((int)(viewport.X / texel.X) + 1, Side) : new Point(Side, (int)(viewport.Y / texel.Y) + 1);

        // Unfiltered, which is cheaper without a graphics card: neighbours differ too little for anybody to see the steps.
        batch.Begin(blendState: BlendState.Opaque, samplerState: SamplerState.PointClamp);
        foreach (var corner in (ReadOnlySpan<Point>)[Point.Zero, new Point(Side) - band])
        {
            batch.Draw(glow, corner.ToVector2() * texel, new Rectangle(corner, band), Color.White, 0, Vector2.Zero, texel, SpriteEffects.None, 0);
        }

        batch.End();
    }

    private static Color Shade(Vector2 texel)
    {
        var fromMiddle = (((texel + new Vector2(0.5f)) * 2 / Side) - Vector2.One).Length();
        return FrameRenderer.Backdrop * (1 - (Brightness * MathHelper.SmoothStep(1, 0, fromMiddle / 1.3f)));
    }

    private Texture2D Blur(Texture2D frame)
    {
        foreach (var blur in blurs)
        {
            device.SetRenderTarget(blur);
            batch.Begin(blendState: BlendState.Opaque, samplerState: SamplerState.LinearClamp);
            batch.Draw(frame, blur.Bounds, Color.White);
            batch.End();
            frame = blur;
        }

        return frame;
    }

    /// <param name="reach">The window's size, in viewports.</param>
    private void DrawGlow(Texture2D blurred, Vector2 reach)
    {
        // A source that reaches beyond the texture repeats its outermost pixels.
        var source = blurred.Bounds;
        source.Inflate((reach.X - 1) * source.Width / 2, (reach.Y - 1) * source.Height / 2);
        device.SetRenderTarget(glow);
        batch.Begin(samplerState: SamplerState.LinearClamp);
        batch.Draw(blurred, glow.Bounds, source, Color.White);
        batch.Draw(vignette, glow.Bounds, Color.White);
        batch.End();
    }
}
