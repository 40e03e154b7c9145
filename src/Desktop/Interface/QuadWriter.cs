using System.Numerics;
using Fennow.Engine.UI;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.Interface;

/// <summary>
/// Puts the rectangles of one graphic into the mesh: from its own units into the viewport, and cut where a fill or a mask
/// ends. Cutting the triangles, and not the drawing, keeps masked things in the same batch as all others.
/// </summary>
internal sealed class QuadWriter(InterfaceMesh mesh)
{
    /// <summary>Four corners and one more for each cut.</summary>
    private const int MostCorners = 12;

    private Matrix4x4 placement;
    private Rect clip;
    private float alpha;
    private Microsoft.Xna.Framework.Color color;
    private Vector4 shading;
    private Vector3? firstCut;
    private Vector3? secondCut;

    /// <summary>Pixels of the viewport for one unit of the graphic.</summary>
    public float Scale => MathF.Sqrt(MathF.Abs((placement.M11 * placement.M22) - (placement.M12 * placement.M21)));

    public void Begin(Graphic graphic, Rect visible, float groupAlpha)
    {
        (placement, clip, alpha) = (graphic.Area.WorldMatrix, visible, groupAlpha);
        Keep(null);
    }

    public void SetInk(Engine.Color ink, Vector4 newShading)
    {
        var opacity = Math.Clamp(ink.A * alpha, 0, 1);
        color = new Microsoft.Xna.Framework.Color(ink.R * opacity, ink.G * opacity, ink.B * opacity, opacity);
        shading = newShading;
    }

    /// <summary>From now on only those points are drawn, in the graphic's units, for which X * x + Y * y + Z is not negative.</summary>
    public void Keep(Vector3? first, Vector3? second = null) => (firstCut, secondCut) = (first, second);

    /// <param name="texels">Fractions of the texture; its lower left corner goes to that of the box.</param>
    /// <param name="squeeze">How much more it is shrunk than what lies beside it, whose sharpness it is to have.</param>
    public void Draw(Texture2D texture, Rect box, Rect texels, float squeeze = 1)
    {
        if (box.Width <= 0 || box.Height <= 0)
        {
            return;
        }

        Span<Vector4> corners = stackalloc Vector4[MostCorners];
        corners[0] = new Vector4(box.Min, texels.X, texels.Y);
        corners[1] = new Vector4(box.Max.X, box.Y, texels.Max.X, texels.Y);
        corners[2] = new Vector4(box.Max, texels.Max.X, texels.Max.Y);
        corners[3] = new Vector4(box.X, box.Max.Y, texels.X, texels.Max.Y);
        var count = firstCut is { } first ? Cut(corners, 4, first) : 4;
        count = secondCut is { } second ? Cut(corners, count, second) : count;

        var isInside = true;
        for (var i = 0; i < count; i++)
        {
            var position = Vector2.Transform(corners[i].AsVector2(), placement);
            corners[i] = new Vector4(position, corners[i].Z, corners[i].W);
            isInside &= clip.Contains(position);
        }

        if (!isInside)
        {
            count = Cut(corners, count, new Vector3(1, 0, -clip.X));
            count = Cut(corners, count, new Vector3(0, 1, -clip.Y));
            count = Cut(corners, count, new Vector3(-1, 0, clip.Max.X));
            count = Cut(corners, count, new Vector3(0, -1, clip.Max.Y));
        }

        if (count >= 3)
        {
            mesh.Add(texture, corners[..count], color, squeeze > 1 ? shading with { W = MathF.Log2(squeeze) } : shading);
        }
    }

    /// <returns>How many corners are left.</returns>
    private static int Cut(Span<Vector4> corners, int count, Vector3 edge)
    {
        Span<Vector4> kept = stackalloc Vector4[MostCorners];
        var keptCount = 0;
        for (var i = 0; i < count; i++)
        {
            var (from, to) = (corners[i], corners[(i + 1) % count]);
            var (fromSide, toSide) = (Side(from), Side(to));
            if (fromSide >= 0)
            {
                kept[keptCount++] = from;
            }

            if (fromSide * toSide < 0)
            {
                kept[keptCount++] = Vector4.Lerp(from, to, fromSide / (fromSide - toSide));
            }
        }

        kept[..keptCount].CopyTo(corners);
        return keptCount;

        float Side(Vector4 corner) => (edge.X * corner.X) + (edge.Y * corner.Y) + edge.Z;
    }
}
