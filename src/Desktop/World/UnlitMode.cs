using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.World;

/// <summary>How unlit triangles join the frame.</summary>
internal sealed class UnlitMode(BlendState blending, DepthStencilState depth)
{
    /// <summary>Covers by alpha and adds the rest, so that glowing and covering things go in one batch.</summary>
    public static UnlitMode SeeThrough { get; } = new(BlendState.AlphaBlend, DepthStencilState.DepthRead);

    public static UnlitMode OnTop { get; } = new(BlendState.AlphaBlend, DepthStencilState.None);

    public static UnlitMode Solid { get; } = new(BlendState.AlphaBlend, DepthStencilState.Default);

    /// <summary>Multiplies what is there, as light does.</summary>
    public static UnlitMode Brighten { get; } = new(
        new BlendState
        {
            ColorSourceBlend = Blend.DestinationColor,
            ColorDestinationBlend = Blend.One,
            AlphaSourceBlend = Blend.Zero,
            AlphaDestinationBlend = Blend.One,
        },
        DepthStencilState.DepthRead);

    /// <summary>Swaps light and dark, whatever lies in front.</summary>
    public static UnlitMode Invert { get; } = new(
        new BlendState
        {
            ColorSourceBlend = Blend.InverseDestinationColor,
            ColorDestinationBlend = Blend.InverseSourceColor,
            AlphaSourceBlend = Blend.Zero,
            AlphaDestinationBlend = Blend.One,
        },
        DepthStencilState.None);

    public static UnlitMode Replace { get; } = new(BlendState.Opaque, DepthStencilState.None);

    /// <summary>Replaces too, but smoothly: for an image whose pixels do not lie on those of the target.</summary>
    public static UnlitMode Stretch { get; } = new(BlendState.Opaque, DepthStencilState.None);

    public BlendState Blending => blending;

    public DepthStencilState Depth => depth;
}
