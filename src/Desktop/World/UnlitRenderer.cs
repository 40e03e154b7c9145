using System.Numerics;
using System.Runtime.InteropServices;
using Fennow.Desktop.Effects;
using Fennow.Engine.UI;
using Microsoft.Xna.Framework.Graphics;
using Color = Fennow.Engine.Color;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Fennow.Desktop.World;

/// <summary>A corner of something unlit in the world.</summary>
/// <param name="Ink">See <see cref="UnlitRenderer.Ink"/>.</param>
[StructLayout(LayoutKind.Sequential)]
internal readonly record struct UnlitVertex(Vector3 Position, uint Ink, Vector2 Uv);

/// <summary>Draws unlit triangles in the order in which they come. Those with the same texture and mode go in one call.</summary>
internal sealed class UnlitRenderer(GraphicsDevice device, WorldTextures textures) : IDisposable
{
    private const int MostCorners = 3 * 4096;

    private static readonly VertexDeclaration layout = VertexPositionColorTexture.VertexDeclaration;

    private readonly Effect effect = Mgfx.Create(
        device,
        """
        attribute vec3 position; attribute vec4 color; attribute vec2 place;
        varying vec4 ink; varying vec2 uv;
        void main() { ink = color; uv = place; gl_Position = vec4(position, 1.0) * ViewProjection; MG_FIX }
        """,
        "varying vec4 ink; varying vec2 uv; void main() { gl_FragColor = texture2D(Image, uv) * ink; }",
        [ShaderValue.Matrix("ViewProjection", ShaderStages.Vertex)],
        ["Image"],
        [new("position", VertexElementUsage.Position), new("color", VertexElementUsage.Color), new("place", VertexElementUsage.TextureCoordinate)]);

    private readonly RasterizerState bothSides = new() { CullMode = CullMode.None, ScissorTestEnable = true };
    private readonly UnlitVertex[] corners = new UnlitVertex[MostCorners];
    private Matrix4x4 viewProjection;
    private UnlitMode mode = UnlitMode.SeeThrough;
    private TextureRegion patch;
    private int count;

    /// <summary>While it is there, triangles are written down in it and not drawn.</summary>
    public DisplayList? Recording { get; set; }

    /// <summary>A colour as this renderer takes it.</summary>
    /// <param name="cover">How much it takes away of what lies behind: pure light takes nothing.</param>
    public static uint Ink(Color color, float cover = 1) => new Color(color.R * color.A, color.G * color.A, color.B * color.A, color.A * cover).ToBytes();

    public void Begin(in Viewpoint view) => viewProjection = view.ViewProjection;

    /// <summary>Chooses what the next triangles are drawn with.</summary>
    public void Use(string texture, UnlitMode next) => Use(textures.Find(texture), next);

    /// <summary>Every three of them are a triangle.</summary>
    /// <param name="uv">From (0, 0) at the image's bottom left to (1, 1).</param>
    public void AddCorner(Vector3 position, Vector2 uv, uint ink)
    {
        if (count == MostCorners)
        {
            Flush();
        }

        corners[count++] = new UnlitVertex(position, ink, patch.Origin + (uv * patch.Extent));
    }

    /// <summary>The whole image around a middle, from which the two ways lead to its right and upper edge.</summary>
    public void AddSquare(Vector3 middle, Vector3 right, Vector3 up, uint ink) => AddBand(middle - right, up, ink, middle + right, up, ink);

    /// <summary>The image from its left end to its right one, or a stretch of it, each end with the way to its upper edge.</summary>
    public void AddBand(Vector3 from, Vector3 fromUp, uint fromInk, Vector3 to, Vector3 toUp, uint toInk, float left = 0, float right = 1)
    {
        AddCorner(from - fromUp, new Vector2(left, 0), fromInk);
        AddCorner(from + fromUp, new Vector2(left, 1), fromInk);
        AddCorner(to + toUp, new Vector2(right, 1), toInk);
        AddCorner(from - fromUp, new Vector2(left, 0), fromInk);
        AddCorner(to + toUp, new Vector2(right, 1), toInk);
        AddCorner(to - toUp, new Vector2(right, 0), toInk);
    }

    /// <summary>Replaces the target's image with one of the same size.</summary>
    public void Cover(Texture2D image) => Cover(image, Matrix4x4.Identity, alpha: 1);

    /// <summary>Copies a part of an image, in its pixels, to a place on the target. Between two pixels it has their mean.</summary>
    public void Copy(Texture2D image, Rect part, Rectangle place) => Copy(image, part, place, Matrix4x4.Identity);

    /// <param name="warp">From the place's clip space into itself.</param>
    public void Copy(Texture2D image, Rect part, Rectangle place, in Matrix4x4 warp)
    {
        var (whole, size) = (device.Viewport, new Vector2(image.Width, image.Height));
        device.Viewport = new Viewport(place);
        var isExact = part.Size == new Vector2(place.Width, place.Height) && part.Min == Vector2.Round(part.Min);
        Use(new TextureRegion(image, new Vector2(part.X, part.Max.Y) / size, new Vector2(part.Width, -part.Height) / size), isExact ? UnlitMode.Replace : UnlitMode.Stretch);
        Fill(warp, Color.White);
        device.Viewport = whole;
    }

    /// <param name="warp">From the image's clip space into the target's.</param>
    public void Cover(Texture2D image, in Matrix4x4 warp, float alpha)
    {
        Use(TextureRegion.Whole(image), alpha < 1 ? UnlitMode.OnTop : warp.IsIdentity ? UnlitMode.Replace : UnlitMode.Stretch);
        Fill(warp, Color.White.WithAlpha(alpha));
    }

    /// <param name="alphaAt">How much of the image there is at a place of its clip space.</param>
    public void Cover(Texture2D image, in Matrix4x4 warp, Func<Vector2, float> alphaAt)
    {
        const int Columns = 36, Rows = 6;
        Flush();
        Use(TextureRegion.Whole(image), UnlitMode.OnTop);
        var kept = viewProjection;
        viewProjection = warp;
        for (var cell = 0; cell < Columns * Rows; cell++)
        {
            var (x, y) = (cell % Columns, cell / Columns);
            foreach (var (right, up) in (ReadOnlySpan<(int, int)>)[(0, 0), (0, 1), (1, 1), (0, 0), (1, 1), (1, 0)])
            {
                var uv = new Vector2((x + right) / (float)Columns, (y + up) / (float)Rows);
                var place = (2 * uv) - Vector2.One;
                AddCorner(new Vector3(place, 0), uv, Ink(Color.White.WithAlpha(alphaAt(place))));
            }
        }

        Flush();
        viewProjection = kept;
    }

    /// <summary>Stretches what it uses over the whole target, at once.</summary>
    public void FillTarget(Color color) => Fill(Matrix4x4.Identity, color);

    public void Flush()
    {
        if (count > 0 && Recording is { } list)
        {
            list.Add(patch.Texture, mode, corners.AsSpan(0, count));
        }
        else if (count > 0)
        {
            Draw(patch.Texture, mode, corners, 0, count);
        }

        count = 0;
    }

    public void Draw(Texture2D texture, UnlitMode drawn, UnlitVertex[] triangles, int first, int length)
    {
        (device.BlendState, device.DepthStencilState, device.RasterizerState) = (drawn.Blending, drawn.Depth, bothSides);
        device.SamplerStates[0] = drawn == UnlitMode.Replace ? SamplerState.PointClamp : SamplerState.LinearClamp;
        effect.Parameters["ViewProjection"].SetValue(viewProjection);
        effect.Parameters["Image"].SetValue(texture);
        effect.ApplyAfresh();
        device.DrawUserPrimitives(PrimitiveType.TriangleList, triangles, first, length / 3, layout);
    }

    public void Dispose()
    {
        effect.Dispose();
        bothSides.Dispose();
    }

    private void Fill(in Matrix4x4 warp, Color color)
    {
        Flush();
        var kept = viewProjection;
        viewProjection = warp;
        AddSquare(Vector3.Zero, Vector3.UnitX, Vector3.UnitY, Ink(color));
        Flush();
        viewProjection = kept;
    }

    private void Use(TextureRegion image, UnlitMode next)
    {
        if (image.Texture != patch.Texture || next != mode)
        {
            Flush();
        }

        (patch, mode) = (image, next);
    }
}
