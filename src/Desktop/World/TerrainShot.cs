using System.Numerics;
using Fennow.Engine.World;

namespace Fennow.Desktop.World;

/// <summary>
/// What an image of the land shows. It can stand in for another viewpoint: warped, its ground lies exactly right, and
/// what stands on the ground nearly so, because the lens is long.
/// </summary>
/// <param name="View">With the light in which it is drawn.</param>
/// <param name="IsWide">Whether it shows more than the camera does, and that more coarsely.</param>
internal readonly record struct TerrainShot(Land Land, Matrix4x4 Placement, int Width, int Height, Viewpoint View, bool IsWide = false)
{
    /// <summary>So much that a close-up of a tile at the edge lies in it.</summary>
    private const float Overscan = 1.4f;

    /// <summary>From further away: with the whole board and what is around it, since that is where the camera goes.</summary>
    public TerrainShot Widened()
    {
        var (min, max, toClip) = (-Vector2.One, Vector2.One, Placement * View.ViewProjection);
        foreach (var corner in (ReadOnlySpan<Vector2>)[Vector2.Zero, Land.Size])
        {
            if (Vector4.Transform(new Vector3(corner.X, 0, corner.Y), toClip) is { W: > 0 } seen)
            {
                (min, max) = (Vector2.Min(min, seen.AsVector2() / seen.W), Vector2.Max(max, seen.AsVector2() / seen.W));
            }
        }

        var scale = 2 / (Overscan * MathF.Max(max.X - min.X, max.Y - min.Y));
        var crop = Matrix4x4.CreateTranslation(new Vector3((min + max) / -2, 0)) * Matrix4x4.CreateScale(scale, scale, 1);
        return this with { View = View with { ViewProjection = View.ViewProjection * crop }, IsWide = true };
    }

    /// <summary>Whether it holds all the ground that the other one shows, in the same light.</summary>
    public bool Covers(in TerrainShot other)
    {
        var isSameLand = Land == other.Land && Placement == other.Placement && (Width, Height) == (other.Width, other.Height);
        if (!isSameLand || View.Lighting != other.View.Lighting || !Matrix4x4.Invert(WarpTo(other), out var back))
        {
            return false;
        }

        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, -1), (-1, 1), (1, 1)])
        {
            var seen = Vector4.Transform(new Vector2(x, y), back);
            if (!(MathF.Abs(seen.X) <= seen.W && MathF.Abs(seen.Y) <= seen.W))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>From its clip space over the ground into that of the other one.</summary>
    public Matrix4x4 WarpTo(in TerrainShot other) =>
        View.ViewProjection == other.View.ViewProjection ? Matrix4x4.Identity
        : Matrix4x4.Invert(GroundToClip(), out var toGround) ? toGround * other.GroundToClip()
        : default;

    /// <summary>From its clip space to x and y of the board's plane.</summary>
    public Matrix4x4? ToGround() => Matrix4x4.Invert(GroundToClip(), out var toGround) ? toGround : null;

    /// <summary>Takes a point of the board's plane as x and y, and leaves z alone, so that it has an inverse.</summary>
    private Matrix4x4 GroundToClip()
    {
        var seen = Placement * View.ViewProjection;
        return Matrix4x4.Create(seen.X with { Z = 0 }, seen.Z with { Z = 0 }, Vector4.UnitZ, seen.W with { Z = 0 });
    }
}
