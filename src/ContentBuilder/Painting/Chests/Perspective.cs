using System.Numerics;
using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Chests;

/// <summary>
/// Looks at a thing from above and from its right, and lets a painter work on its flat faces, from back to front.
/// X runs to the right, Y up and Z towards the viewer; the thing's origin is the canvas's.
/// </summary>
/// <param name="turn">Radians, as is the tilt.</param>
internal sealed class Perspective(Canvas canvas, float turn, float tilt)
{
    private const float Distance = 1700;

    private readonly Matrix4x4 view = Matrix4x4.CreateRotationY(-turn) * Matrix4x4.CreateRotationX(tilt);

    public Shape Outline(params IEnumerable<Vector3> corners) => Shape.Polygon([.. corners.Select(Project)]);

    /// <summary>Paints a rectangle by its upper left corner and its two sides, unless it looks away.</summary>
    public void Face(Vector3 corner, Vector3 across, Vector3 down, Action<Box> paint)
    {
        (float X, float Y)[] points = [Project(corner), Project(corner + across), Project(corner + across + down), Project(corner + down)];
        var area = (points[1].X - points[0].X) * (points[3].Y - points[0].Y) - (points[1].Y - points[0].Y) * (points[3].X - points[0].X);
        if (area > 1)
        {
            var box = new Box(0, 0, across.Length(), down.Length());
            canvas.Warped(box, points, () => paint(box));
        }
    }

    private (float X, float Y) Project(Vector3 point)
    {
        var seen = Vector3.Transform(point, view);
        var nearness = Distance / (Distance - seen.Z);
        return (seen.X * nearness, -seen.Y * nearness);
    }
}
