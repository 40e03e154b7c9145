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
    private const int MostCorners = 14;

    private Matrix4x4 placement;
    private Rect clip;
    private Rect solid;
    private float alpha;
    private Microsoft.Xna.Framework.Color color;
    private Vector4 shading;
    private Vector3? firstCut;
    private Vector3? secondCut;

    /// <summary>Pixels of the viewport for one unit of the graphic.</summary>
    public float Scale => MathF.Sqrt(MathF.Abs((placement.M11 * placement.M22) - (placement.M12 * placement.M21)));

    /// <param name="opaque">Between this and the edge of what is visible, it fades away.</param>
    public void Begin(Graphic graphic, Rect visible, Rect opaque, float groupAlpha)
    {
        (placement, clip, solid, alpha) = (graphic.Area.WorldMatrix, visible, opaque, groupAlpha);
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

        var (isInside, isSolid) = (true, true);
        for (var i = 0; i < count; i++)
        {
            var position = Vector2.Transform(corners[i].AsVector2(), placement);
            corners[i] = new Vector4(position, corners[i].Z, corners[i].W);
            isInside &= clip.Contains(position);
            isSolid &= solid.Contains(position);
        }

        if (!isInside)
        {
            count = Cut(corners, count, new Vector3(1, 0, -clip.X));
            count = Cut(corners, count, new Vector3(0, 1, -clip.Y));
            count = Cut(corners, count, new Vector3(-1, 0, clip.Max.X));
            count = Cut(corners, count, new Vector3(0, -1, clip.Max.Y));
        }

        var look = squeeze > 1 ? shading with { W = MathF.Log2(squeeze) } : shading;
        if (!isSolid)
        {
            count = AddFading(texture, corners, count, look, new Vector3(1, 0, -clip.X), solid.X - clip.X);
            count = AddFading(texture, corners, count, look, new Vector3(0, 1, -clip.Y), solid.Y - clip.Y);
            count = AddFading(texture, corners, count, look, new Vector3(-1, 0, clip.Max.X), clip.Max.X - solid.Max.X);
            count = AddFading(texture, corners, count, look, new Vector3(0, -1, clip.Max.Y), clip.Max.Y - solid.Max.Y);
        }

        if (count >= 3)
        {
            mesh.Add(texture, corners[..count], color, look);
        }
    }

    /// <summary>Adds what lies within a distance of an edge, the clearer the nearer it is.</summary>
    /// <returns>How many corners the rest has.</returns>
    private int AddFading(Texture2D texture, Span<Vector4> corners, int count, Vector4 look, Vector3 edge, float distance)
    {
        if (distance <= 0 || count < 3)
        {
            return count;
        }

        Span<Vector4> near = stackalloc Vector4[MostCorners];
        corners.CopyTo(near);
        var nearCount = Cut(near, count, new Vector3(0, 0, distance) - edge);
        if (nearCount >= 3)
        {
            mesh.Add(texture, near[..nearCount], color, look, edge / distance);
        }

        return Cut(corners, count, edge - new Vector3(0, 0, distance));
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
