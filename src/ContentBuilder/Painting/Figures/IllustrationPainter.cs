using System.Numerics;
using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Board;
using Fennow.ContentBuilder.Painting.Skies;
using Fennow.Engine;
using Fennow.Engine.Templates;
using Fennow.Engine.World;

namespace Fennow.ContentBuilder.Painting.Figures;

/// <summary>
/// Paints a set as its camera sees it, as large as that camera's <c>textureSize</c>: first the scenery and the figures with
/// the tag "ground", on them the board's marks and the shadows, then all other figures. The tag "night" on the set is its hour.
/// </summary>
internal sealed class IllustrationPainter
{
    private const string GroundTag = "ground";

    /// <summary>In pixels. What fills a whole frame is then still sharp in one that is 1080 high.</summary>
    private const float LargestWidth = 2300;

    private const float Line = 0.01f;

    /// <summary>The ground is seen so flatly that all of it counts as an edge.</summary>
    private const float RimOfGround = 0.1f;

    /// <summary>The rasterizer knows neither haze nor lamplight on the land; these bring it close to that of a match.</summary>
    private static readonly Vector3 landByDay = new(1.2f, 1.28f, 1.08f), landByNight = new(0.72f, 0.86f, 1.3f);

    private readonly Dictionary<string, SpriteRecipe> marks = BoardSprites.All.ToDictionary(static recipe => recipe.Name);
    private readonly RasterCamera camera;
    private readonly List<PosedMesh> ground = [];
    private readonly List<PosedMesh> standing = [];
    private readonly List<(string Sprite, Matrix4x4 Placement)> decals = [];
    private readonly List<(Vector3 At, float Radius)> shadows = [];

    public IllustrationPainter(Platform platform, Template set, SharedFigures models)
    {
        var world = platform.World;
        var root = set.Instantiate(platform);
        var isNight = root.Tag == "night";
        world.Globals.SetFloat(Scenery.DayNight, isNight ? 1 : 0);
        var lens = world.Cameras.Single();
        platform.Screen.Resize((int)lens.TextureSize.X, (int)lens.TextureSize.Y);
        camera = new RasterCamera(lens.View * lens.Projection, lens.Transform.Position, world.LightingOf(lens), new Box(0, 0, lens.TextureSize.X, lens.TextureSize.Y));

        if (root.GetInChildren<Scenery>() is { Land: { } land } scenery)
        {
            ground.AddRange(land.Chunks.Select(chunk => new PosedLand(chunk, scenery.Transform.WorldMatrix) { Rim = RimOfGround, Tint = isNight ? landByNight : landByDay }));
        }

        decals.AddRange(world.Renderers.OfType<MeshRenderer>().Select(static decal => (decal.Texture, decal.Transform.WorldMatrix)));
        foreach (var figure in world.Renderers.OfType<Figure>())
        {
            Add(figure, models);
        }
    }

    /// <summary>What stands behind sets without a scenery, so that the two can drift apart.</summary>
    public static IEnumerable<SpriteRecipe> Backdrops => [Backdrop("illustrations/day", isNight: false), Backdrop("illustrations/night", isNight: true)];

    public SpriteRecipe Recipe(string name) => new(name, camera.Field.Width, camera.Field.Height, Paint) { Scale = MathF.Min(1, LargestWidth / camera.Field.Width) };

    private static SpriteRecipe Backdrop(string name, bool isNight) =>
        LandscapePainter.Recipe(name, 1200, scale: 0.75f, (canvas, box) => StagePainter.PaintBackdrop(canvas, box, isNight), wings: 740);

    private void Add(Figure figure, SharedFigures models)
    {
        if (models.Find(figure.Model) is not { } model)
        {
            return;
        }

        var posed = new PosedFigure(model, figure.Pose().ToArray()) { Tint = figure.Color.Rgb };
        if (figure.Object.Tag == GroundTag)
        {
            ground.Add(posed with { Rim = RimOfGround, Line = Line / 2 });
            return;
        }

        standing.Add(posed with { Line = figure.Stance == Stance.Unit ? 2 * Line : Line });
        if (figure.Base.Length > 0)
        {
            decals.Add((figure.Base, Matrix4x4.CreateTranslation(figure.Transform.Position)));
        }
        else if (figure.CastsShadow)
        {
            shadows.Add((figure.Transform.Position, model.Shadow * figure.Transform.WorldScale.X));
        }
    }

    private void Paint(Canvas canvas, Box box) => canvas.Inside(Shape.Rectangle(box), () =>
    {
        SoftwareRasterizer.Paint(canvas, box, camera, ground);
        foreach (var (sprite, placement) in decals)
        {
            var mark = marks[sprite];
            var square = new Box(0, 0, mark.Width, mark.Height);
            OnGround(canvas, square, placement, () => mark.Paint(canvas, square));
        }

        foreach (var (at, radius) in shadows)
        {
            OnGround(canvas, new Box(0, 0, 2, 2), Matrix4x4.CreateScale(3 * radius) * Matrix4x4.CreateTranslation(at), () =>
                canvas.Fill(Shape.Circle(1, 1, 1), Fill.Around(1, 1, 1, (0.4f, Palette.Shade.At(0.5f)), (1, Palette.Shade.At(0)))));
        }

        SoftwareRasterizer.Paint(canvas, box, camera, standing);
    });

    /// <summary>Paints the box onto a lying square of size 1, its top on the far side.</summary>
    private void OnGround(Canvas canvas, Box box, Matrix4x4 placement, Action paint)
    {
        canvas.Warped(box, [Corner(-0.5f, 0.5f), Corner(0.5f, 0.5f), Corner(0.5f, -0.5f), Corner(-0.5f, -0.5f)], paint);

        (float X, float Y) Corner(float x, float z)
        {
            var spot = camera.Project(Vector3.Transform(new Vector3(x, 0, z), placement));
            return (spot.X, spot.Y);
        }
    }
}
