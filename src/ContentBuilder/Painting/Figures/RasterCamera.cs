using System.Numerics;
using Fennow.ContentBuilder.Drawing;
using Fennow.Engine.World;

namespace Fennow.ContentBuilder.Painting.Figures;

/// <summary>From where figures are seen, in which light, and where that puts them on the canvas.</summary>
/// <param name="Field">Where the whole view lies on the canvas; it may be larger than the image.</param>
internal sealed record RasterCamera(Matrix4x4 ViewProjection, Vector3 Eye, Lighting Lighting, Box Field)
{
    /// <summary>X and y on the canvas; z is larger for what is nearer, and runs evenly over a triangle there.</summary>
    public Vector3 Project(Vector3 point)
    {
        var seen = Vector4.Transform(point, ViewProjection);
        return new Vector3(Field.CentreX + seen.X / seen.W * Field.Width / 2, Field.CentreY - seen.Y / seen.W * Field.Height / 2, 1 / seen.W);
    }

    /// <summary>How long something upright of this length is on the canvas.</summary>
    public float SizeOf(float length, Vector3 at) => Project(at).Y - Project(at + Vector3.UnitY * length).Y;

    /// <summary>The same view, enlarged and moved so that what lay at one place of the canvas lies at another.</summary>
    public RasterCamera Zoomed(float factor, Vector2 from, Vector2 to) => this with
    {
        Field = new Box(to.X + (Field.Left - from.X) * factor, to.Y + (Field.Top - from.Y) * factor, Field.Width * factor, Field.Height * factor),
    };
}
