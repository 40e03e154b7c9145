using System.Numerics;
using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Cards;
using Fennow.Engine.World;

namespace Fennow.ContentBuilder.Painting.Figures;

/// <summary>Sprites of one figure: on a card, in a round portrait or on a square tile, each framed by the figure's own size.</summary>
internal sealed class PortraitPainter
{
    /// <summary>Degrees by which it looks past the viewer, to the right.</summary>
    private const float Turn = 20;

    private static readonly Vector3 eye = new(0, 1.75f, -7);
    private static readonly Vector3 aim = new(0, 0.7f, 0);

    private static readonly RasterCamera rasterCamera = new(
        Matrix4x4.CreateLookAtLeftHanded(eye, aim, Vector3.UnitY) * Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(0.3f, 1, 1, 20),
        eye, Lighting.Studio with { Sky = Lighting.Studio.Sky.Brighter(1.12f) }, new Box(0, 0, 1, 1));

    private readonly PosedFigure posed;
    private readonly PosedFigure atRest;
    private readonly HexColor accent;

    public PortraitPainter(FigureModel model, string clip = FigureStateMachine.Idle, float moment = 0)
    {
        posed = Pose(model, clip, moment, Turn);
        atRest = Pose(model, FigureStateMachine.Idle, moment: 0, Turn);
        accent = HexColor.Of(model.Accent);
    }

    /// <summary>Fills the window of a card's frame. The level covers its feet.</summary>
    public SpriteRecipe Card(string name) => Framed(name, 216, 296, corner: 16, scale: 2, (canvas, box) =>
    {
        CardPartPainter.PaintUnitGround(canvas, box);
        PaintRays(canvas, box, box.Height * 0.4f, "#FFF0C8");
        PaintWhole(canvas, box, new Box(-8, 16, box.Width + 16, 244));
    });

    /// <summary>The figure of a card on a disc, which cuts off its feet.</summary>
    public SpriteRecipe Disc(string name) => Framed(name, 160, 160, corner: 80, scale: 2, (canvas, box) =>
    {
        canvas.Fill(Shape.Rectangle(box), Fill.Around(box.CentreX, 60, 124, (0, "#FFD9A0"), (0.45f, "#B7668E"), (1, "#3A2260")));
        PaintWhole(canvas, box, new Box(2, 14, box.Width - 4, 150));
    });

    /// <summary>Head and shoulders on a disc of the figure's colour.</summary>
    public SpriteRecipe Face(string name) => Framed(name, 256, 256, corner: 128, scale: 1.5f, (canvas, box) =>
    {
        PaintAccent(canvas, box, "#251A48");

        // A hero wears its colour too, and needs a darker ground to stand out from.
        CardPartPainter.PaintPortraitShade(canvas, box);
        var (bone, head) = posed.Model.Points["head"];
        var at = Vector3.Transform(head, posed.Pose[bone]);
        var close = rasterCamera.Zoomed(box.Height / rasterCamera.SizeOf(0.98f, at), rasterCamera.Project(at).AsVector2(), new Vector2(box.CentreX + 6, box.Height * 0.42f));
        SoftwareRasterizer.Paint(canvas, box, close, [posed with { Line = 0.009f }]);
    });

    /// <summary>From head to foot, before the figure's colour.</summary>
    public SpriteRecipe Tile(string name, bool isNight) => Framed(name, 256, 256, corner: 22, scale: 1.5f, (canvas, box) =>
    {
        PaintAccent(canvas, box, isNight ? "#1B1850" : "#4A2460");
        if (isNight)
        {
            // Those of the night are dark themselves, and stand out against the moon.
            canvas.Fill(Shape.Circle(box.CentreX, 112, 98), ((HexColor)"#E4E0FF").At(0.6f));
        }

        PaintWhole(canvas, box, new Box(4, 10, box.Width - 8, 232));
    });

    /// <summary>From head to foot with nothing behind it, large enough to fill half a screen. Below the feet is room for the shadow.</summary>
    public SpriteRecipe Cutout(string name) =>
        new(name, 520, 600, (canvas, box) => PaintWhole(canvas, box, new Box(24, 8, box.Width - 48, box.Height - 52), isCutout: true)) { Scale = 1.3f };

    private static PosedFigure Pose(FigureModel model, string clip, float moment, float turn) =>
        new(model, model.PoseAt(clip, moment, Matrix4x4.CreateRotationY(float.DegreesToRadians(180 - turn)))) { Line = 0.012f };

    private static void PaintOnGround(Canvas canvas, Box box, RasterCamera view, PosedFigure posed, bool keepsGlowsInside)
    {
        var (ground, radius) = (view.Project(Vector3.Zero), view.SizeOf(0.38f, Vector3.Zero));
        canvas.Shadow(Shape.Ellipse(ground.X + 4, ground.Y, radius, radius / 4), Palette.Shade.At(0.55f), drop: 0, blur: 12);
        SoftwareRasterizer.Paint(canvas, box, view, [posed], keepsGlowsInside);
    }

    private static SpriteRecipe Framed(string name, float width, float height, float corner, float scale, Action<Canvas, Box> paint) =>
        new(name, width, height, (canvas, box) => canvas.Inside(Shape.Rounded(box, corner), () => paint(canvas, box))) { Scale = scale };

    private static void PaintRays(Canvas canvas, Box box, float y, HexColor tone) =>
        canvas.Fill(Shape.Rays(box.CentreX, y, 12, box.Height), Fill.Around(box.CentreX, y, box.Height * 0.7f, (0, tone.At(0.3f)), (1, tone.At(0))));

    private void PaintAccent(Canvas canvas, Box box, HexColor edge)
    {
        var y = box.Height * 0.4f;
        canvas.Fill(Shape.Rectangle(box), Fill.Around(box.CentreX, y, box.Height * 0.72f, (0, "#FFF3D8"), (0.36f, accent), (1, edge)));
        PaintRays(canvas, box, y, Palette.White);
    }

    /// <summary>As large as the room allows, standing on its lower edge. In no pose is it larger than at rest.</summary>
    /// <param name="isCutout">Without a frame. In one, a figure that leaves height to spare is lifted a little, and a long weapon may leave it.</param>
    private void PaintWhole(Canvas canvas, Box box, Box room, bool isCutout = false)
    {
        var (min, max) = BoundsOf(posed);
        var factor = MathF.Min(FactorFor(posed), FactorFor(atRest));

        // A long weapon or tail pushes the body only half as far from the middle as it would need.
        var middle = (rasterCamera.Project(Vector3.Zero).X + (min.X + max.X) / 2) / 2;
        if (isCutout)
        {
            // No frame explains there why a wing ends.
            var reach = (box.Width / 2 - 8) / factor;
            middle = Math.Clamp(middle, max.X - reach, min.X + reach);
        }

        var spare = isCutout ? 0 : room.Height - (max.Y - min.Y) * factor;
        var fitted = rasterCamera.Zoomed(factor, new Vector2(middle, max.Y), new Vector2(room.CentreX, room.Bottom - spare / 3));
        PaintOnGround(canvas, box, fitted, posed, keepsGlowsInside: isCutout);

        float FactorFor(PosedFigure figure)
        {
            var (from, to) = BoundsOf(figure);
            return MathF.Min(room.Width / (to.X - from.X), room.Height / (to.Y - from.Y));
        }
    }

    private static (Vector2 Min, Vector2 Max) BoundsOf(PosedFigure figure)
    {
        var tips = figure.Lamps.Where(lamp => lamp.Flame > 0).SelectMany(lamp => new Vector3[] { new(-0.3f, 0, 0), new(0.3f, 0, 0), new(0, 0.8f, 0) }.Select(way => lamp.At + way * lamp.Flame));
        var spots = Array.ConvertAll([.. figure.Mesh.Vertices.Select(vertex => figure.PlaceOf(vertex)), .. tips], place => rasterCamera.Project(place).AsVector2());
        return (spots.Aggregate(Vector2.Min), spots.Aggregate(Vector2.Max));
    }
}
