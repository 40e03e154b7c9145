using System.Numerics;
using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Figures;
using Fennow.Engine.World;

namespace Fennow.ContentBuilder.Painting.Campaign;

/// <summary>A figure seen from above, drawn once: a wood is the same few trees hundreds of times.</summary>
internal sealed class FigureStamp
{
    /// <summary>In tiles, for the glow of lamps.</summary>
    private const float Margin = 0.4f;

    private static readonly Vector3 eye = new(0, 15, -28);

    private readonly Layer image;
    private readonly float unit;

    /// <param name="unit">The pixels of one tile, for the largest that it will be drawn.</param>
    public FigureStamp(FigureModel model, int turn, Lighting lighting, float unit)
    {
        var pose = model.PoseAt(FigureStateMachine.Idle, 0, Matrix4x4.CreateRotationY(float.DegreesToRadians(180 - turn)));
        var posed = new PosedFigure(model, pose) { Line = 0.01f, Rim = Shading.RimOfLand };
        var lens = Matrix4x4.CreateLookAtLeftHanded(eye, Vector3.Zero, Vector3.UnitY) * Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(0.3f, 1, 1, 60);
        var camera = new RasterCamera(lens, eye, lighting, new Box(-0.5f, -0.5f, 1, 1));
        camera = camera.Zoomed(1 / camera.Project(Vector3.UnitX).X, Vector2.Zero, Vector2.Zero);

        var spots = Array.ConvertAll(posed.Mesh.Vertices, vertex => camera.Project(posed.PlaceOf(vertex)).AsVector2());
        var (min, max) = (spots.Aggregate(Vector2.Min), spots.Aggregate(Vector2.Max));
        Bounds = new Box(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        this.unit = unit;
        var room = Bounds.Inset(-Margin);
        var box = new Box(0, 0, (int)(room.Width * unit), (int)(room.Height * unit));
        var fitted = camera.Zoomed(unit, new Vector2(room.Left, room.Top), Vector2.Zero);
        image = new Layer((int)box.Width, (int)box.Height, canvas => SoftwareRasterizer.Paint(canvas, box, fitted, [posed]));
        Lamps = [.. posed.Lamps];
    }

    /// <summary>In tiles, around its foot.</summary>
    public Box Bounds { get; }

    public Lamp[] Lamps { get; }

    /// <param name="size">The pixels of one tile.</param>
    /// <param name="veil">Laid over it, as strongly as its opacity says.</param>
    public void Paint(Canvas canvas, Vector2 foot, float size, HexColor veil) =>
        canvas.Moved(foot.X + (Bounds.Left - Margin) * size, foot.Y + (Bounds.Top - Margin) * size, size / unit, () => canvas.Draw(image, veil));
}
