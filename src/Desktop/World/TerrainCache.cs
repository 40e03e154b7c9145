using System.Numerics;
using Fennow.Engine.World;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.World;

/// <summary>
/// Keeps images of the land that one camera sees, because drawing it costs several frames' time without a graphics card.
/// A moving camera gets a warped image, and a changing light a fade between the images of its two ends.
/// </summary>
internal sealed class TerrainCache(GraphicsDevice device, SurfaceRenderers surfaces) : IDisposable
{
    /// <summary>A drag pauses for a frame or two between the mouse's reports; that is no rest yet.</summary>
    private const int FramesToRest = 4;

    private Images leaving = new(device, surfaces);
    private Images coming = new(device, surfaces);
    private Matrix4x4? lastViewProjection;
    private int framesUntilRest;

    /// <summary>Whether a camera has asked for it in this frame.</summary>
    public bool IsUsed { get; set; }

    /// <summary>Makes the target the current one and fills it with the land.</summary>
    public void Draw(Land land, in Matrix4x4 placement, in Viewpoint view, in LightFade light, RenderTarget2D target)
    {
        IsUsed = true;
        var hasMoved = lastViewProjection is { } last && last != view.ViewProjection;
        (framesUntilRest, lastViewProjection) = (hasMoved ? FramesToRest : Math.Max(0, framesUntilRest - 1), view.ViewProjection);

        var subject = new TerrainSubject(land, placement, light.To, target.Width, target.Height);
        var isFading = light.Fraction < 1 && light.From != light.To;
        if (isFading && coming.Lighting == light.From)
        {
            (leaving, coming) = (coming, leaving);
        }

        var under = isFading ? leaving.Choose(subject with { Lighting = light.From }, view, framesUntilRest == 0) : null;
        var over = coming.Choose(subject, view, framesUntilRest == 0);
        device.SetRenderTarget(target);
        surfaces.Begin(view);
        under?.Show(view, alpha: 1);
        over.Show(view, isFading ? light.Fraction : 1);
    }

    public void Dispose()
    {
        leaving.Dispose();
        coming.Dispose();
    }

    /// <summary>The land in one light: as the camera saw it when it last rested, and a coarser image of more than that.</summary>
    private sealed class Images(GraphicsDevice device, SurfaceRenderers surfaces) : IDisposable
    {
        private const float Overscan = 1.25f;

        private readonly TerrainImage sharp = new(device, surfaces);
        private readonly TerrainImage wide = new(device, surfaces);

        /// <summary>That it was last asked for.</summary>
        public Lighting? Lighting { get; private set; }

        /// <summary>Draws one anew if it has none that will do.</summary>
        public TerrainImage Choose(in TerrainSubject subject, in Viewpoint view, bool isAtRest)
        {
            Lighting = subject.Lighting;
            if (sharp.Subject == subject && (sharp.ViewProjection == view.ViewProjection || (!isAtRest && sharp.Covers(view))))
            {
                return sharp;
            }

            if (isAtRest)
            {
                sharp.Draw(subject, view);
                return sharp;
            }

            if (wide.Subject != subject || !wide.Covers(view))
            {
                wide.Draw(subject, Widened(view, subject));
            }

            return wide;
        }

        public void Dispose()
        {
            sharp.Dispose();
            wide.Dispose();
        }

        /// <summary>Takes in the whole board too, since that is where the camera goes.</summary>
        private static Viewpoint Widened(in Viewpoint view, in TerrainSubject subject)
        {
            var (min, max, toClip) = (-Vector2.One, Vector2.One, subject.Placement * view.ViewProjection);
            foreach (var corner in (ReadOnlySpan<Vector2>)[Vector2.Zero, subject.Land.Size])
            {
                if (Vector4.Transform(new Vector3(corner.X, 0, corner.Y), toClip) is { W: > 0 } seen)
                {
                    (min, max) = (Vector2.Min(min, seen.AsVector2() / seen.W), Vector2.Max(max, seen.AsVector2() / seen.W));
                }
            }

            var scale = 2 / (Overscan * MathF.Max(max.X - min.X, max.Y - min.Y));
            var crop = Matrix4x4.CreateTranslation(new Vector3((min + max) / -2, 0)) * Matrix4x4.CreateScale(scale, scale, 1);
            return view with { ViewProjection = view.ViewProjection * crop };
        }
    }
}
