/*
 * Renders a snowman from the authored content into a small square picture and checks light, soft
 * edges, alpha and depth on its pixels. At poses the figure at a given depth, and Develop exposes
 * the figures one after the other with a fixed camera and returns the colours row by row. The eye
 * stands at z -5 and looks towards greater z.
 */
using System.Numerics;
using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting.Figures;
using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Engine.World;
using Fennow.Game.Core;

namespace Fennow.ContentBuilder.Tests.Painting;

public sealed class SoftwareRasterizerTests
{
    private const int Side = 64;

    private static readonly Vector3 eye = new(0, 0.3f, -5);
    private static readonly Vector3 red = new(1, 0, 0);
    private static readonly Vector3 blue = new(0, 0, 1);

    private readonly FigureModel snowman;

    public SoftwareRasterizerTests()
    {
        var platform = new Platform(new ManualClock());
        platform.Assets.Add(new FolderSource(Installation.AuthoredContent));
        snowman = platform.World.Figures.Find("Snowman")!;
    }

    [Fact]
    public void A_figure_is_lit_from_the_left_and_has_soft_edges_on_a_clear_ground()
    {
        var pixels = Develop(At(0, new Vector3(0.5f)));

        Assert.Equal(Color.Clear, pixels[0]);
        // Skipping 32 rows of 64 pixels leads to the start of the middle row. Only its opaque
        // pixels count, so that soft edges do not distort the comparison.
        var belly = pixels.Skip(Side * Side / 2).Take(Side).Where(static pixel => pixel.A == 1).ToArray();
        // Compares mirrored places: of 24 pixels, number 3 from the left and number 3 from the
        // right. The tint is grey, so green can stand for brightness.
        Assert.True(belly[belly.Length / 8].G > belly[^(1 + (belly.Length / 8))].G + 0.03f);
        Assert.Contains(pixels, static pixel => pixel.A is > 0.2f and < 0.8f);
        // Red or blue above alpha would show that a colour was not multiplied.
        Assert.All(pixels, static pixel => Assert.True(MathF.Max(pixel.R, pixel.B) <= pixel.A, "Colours are multiplied by their alpha."));
    }

    [Fact]
    public void The_nearer_figure_hides_the_other_in_whichever_order_they_come_and_one_behind_the_eye_is_not_seen()
    {
        // From the eye these lie 5 and 6 units ahead and 3 units behind.
        var (near, far, behind) = (At(0, red), At(1, blue), At(-8, blue));

        var pixels = Develop(near, far, behind);

        // The second picture has the other order and lacks the figure behind the eye, so equality
        // proves both claims at once.
        Assert.Equal(pixels, Develop(far, near));
        // The pixel in the middle, where both figures overlap, must show the nearer red one.
        Assert.True(pixels[(Side * Side / 2) + (Side / 2)] is { R: > 0.5f, B: < 0.2f });
    }

    private static Color[] Develop(params PosedFigure[] sitters)
    {
        // An opening of 0.3 radians shows about 1.5 units of height at z 0. What is seen must lie
        // from 1 to 20 units ahead.
        var view = Matrix4x4.CreateLookToLeftHanded(eye, Vector3.UnitZ, Vector3.UnitY) * Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(0.3f, 1, 1, 20);
        var rasterizer = new SoftwareRasterizer(new RasterCamera(view, eye, Lighting.Studio, new Box(0, 0, Side, Side)), Side, Side, density: 1);
        Array.ForEach(sitters, rasterizer.Expose);
        return Array.ConvertAll(rasterizer.Develop(), Color.FromBytes);
    }

    private PosedFigure At(float z, Vector3 tint) => new(snowman, snowman.PoseAt("idle", 0, Matrix4x4.CreateTranslation(0, 0, z))) { Tint = tint };
}
