/*
 * Describes the chest by corners in space and hands each flat face to Perspective, which skips
 * those that look away and otherwise calls back with a box that starts at 0, 0. Inside such a
 * callback the coordinates are those of the face, and ChestMaterials does the drawing. Nothing
 * compares depths, so the order of calls alone decides what covers what: ink silhouettes first,
 * then faces from back to front, the lock last. Perspective and the materials must draw on the
 * same canvas as this class, or the pieces would miss their faces.
 */
using System.Numerics;
using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Chests;

/// <summary>Puts a chest together: a box with a vaulted lid, standing on the canvas's origin.</summary>
internal sealed class ChestPainter(Canvas canvas, ChestMaterials materials, float turn)
{
    private const float Tilt = 0.33f;
    private const float Width = 420;
    private const float Depth = 270;
    private const float Height = 205;
    private const float Side = Width / 2;
    private const float Front = Depth / 2;
    private const float Vault = 132;
    private const float Strap = 34;
    private const float Contour = 18;
    private const int LidPlanks = 7;

    private static readonly HexColor light = "#FFE9A8";
    private static readonly Vector3 across = new(Width, 0, 0);

    private readonly Perspective eye = new(canvas, turn, Tilt);

    public void PaintClosed()
    {
        PaintBox();
        PaintLid();
        // The lock comes after the lid because it reaches over the box's upper edge: its middle is
        // 34 below that edge, its radius at least 58.
        PaintLock();
    }

    /// <summary>Without its lid, and full of light.</summary>
    public void PaintOpenBox()
    {
        PaintBox();
        // This face lies flat at the box's top. Its corner is at the back on the left and its
        // second side runs towards the viewer, so the upper edge of the callback's box is the
        // hinge.
        eye.Face(new Vector3(-Side, Height, -Front), across, new Vector3(0, 0, Depth), box =>
        {
            materials.Strap(canvas, box);
            var hollow = box.Inset(26);
            canvas.Fill(Shape.Rounded(hollow, 8), Fill.Spread(hollow, 0.5f, 0.7f, 0.75f, (0, Palette.White), (0.45f, "#FFF6D0"), (0.75f, "#FFD065"), (1, "#E8862E")));
            canvas.Line(Shape.Rounded(hollow, 8), Palette.Ink, 5);
        });
        PaintLock();
    }

    /// <summary>The inside of the lid, which leans back from its hinge.</summary>
    public void PaintOpenLid()
    {
        // The two factors make a vector almost as long as Depth, 269.8 against 270, so the lid
        // keeps its size while it leans back by about 14 degrees.
        var up = new Vector3(0, Depth * 0.97f, -Depth * 0.24f);
        var corner = new Vector3(-Side, Height, -Front) + up;
        // The corner is the raised edge and the second side leads back down to the hinge, so that
        // y grows from the lid's front edge towards the hinge.
        eye.Face(corner, across, -up, box =>
        {
            if (materials.Splendour == 2)
            {
                // Painted before the lid, which hides the star's lower part. Its points reach up
                // to -46, beyond the face's own box.
                materials.Plate(canvas, Shape.Star(box.CentreX, 16, 12, 62, 40));
            }

            canvas.Silhouette(Shape.Rounded(box, 5), Palette.Ink, Contour);
            materials.Strap(canvas, box);
            var hollow = box.Inset(Strap - 4);
            materials.Planks(canvas, hollow, 5, seed: 40);
            foreach (var x in (float[])[0.22f, 0.78f])
            {
                materials.Band(canvas, new Box(box.Width * x - 11, hollow.Top + 2, 22, hollow.Height - 4));
            }

            var shape = Shape.Rectangle(hollow);
            canvas.Fill(shape, Fill.Down(hollow.Top, hollow.Bottom, Palette.Shade.At(0.6f), Palette.Shade.At(0.15f), Palette.Shade.At(0)));
            // The glow's middle lies just below the hollow, at 1.05 of its height, so that the
            // light seems to come out of the box. It goes over the shade, which is darkest at the
            // top.
            canvas.Fill(shape, Fill.Spread(hollow, 0.5f, 1.05f, 0.7f, (0, light), (0.4f, light.At(0.5f)), (1, light.At(0))));
            canvas.Line(shape, Palette.Ink, 5);
            Rivets(box.Left + 15, box.Right - 15, box.Top + 15);
            if (materials.Splendour > 0)
            {
                materials.Jewel(canvas, box.CentreX, 12, 17, 24);
            }
        });
    }

    /// <summary>A point of the lid's vault, from 0 at its hinge to <see cref="LidPlanks"/> at its front.</summary>
    private static Vector3 OnVault(float x, float step)
    {
        // The steps divide half an ellipse into equal angles. Step 0 gives a height of 239 and a
        // depth of -135, step 7 the same height at 135, and halfway the vault is at its highest,
        // 371.
        var (sin, cos) = MathF.SinCos(MathF.PI * step / LidPlanks);
        return new Vector3(x, Height + Strap + sin * Vault, -cos * Front);
    }

    private void PaintBox()
    {
        // The shadow's outline is the footprint, 14 wider on every side, and it must come before
        // the walls that stand on it.
        canvas.Shadow(eye.Outline(Level(0, 14)), Palette.Shade.At(0.55f), 14, 24);
        PaintWalls(0, Height, (box, isFront) =>
        {
            materials.Planks(canvas, box, 4, seed: isFront ? 3 : 11);
            canvas.Fill(Shape.Rectangle(box), Fill.Down(box.Top, box.Bottom, Palette.Shade.At(0.25f), Palette.Shade.At(0), Palette.Shade.At(0.4f)));
            materials.Strap(canvas, box with { Top = box.Bottom - Strap, Height = Strap });
            materials.Strap(canvas, box with { Height = 24 });
            // Posts are 50 wide and stand out by 4 at both ends: on a front of 420 they cover -4
            // to 46 and 374 to 424.
            foreach (var left in (float[])[-4, box.Right - 46])
            {
                var post = new Box(left, 0, 50, box.Height + 8);
                materials.Strap(canvas, post);
                materials.Rivet(canvas, post.CentreX, 28);
                materials.Rivet(canvas, post.CentreX, post.Bottom - 26);
                if (materials.Splendour > 0)
                {
                    materials.Jewel(canvas, post.CentreX, post.CentreY, 15, 28);
                }
            }

            if (!isFront)
            {
                canvas.Line(Shape.Circle(box.CentreX, 104, 30), Palette.Ink, 8);
                materials.Plate(canvas, Shape.Circle(box.CentreX, 104, 36).Without(Shape.Circle(box.CentreX, 104, 24)));
                // The knob comes last, since it covers the top of the ring, which ends at the
                // knob's middle: 104 less 36 is 68.
                materials.Plate(canvas, Shape.Circle(box.CentreX, 68, 14));
            }
        });
    }

    private void PaintLid()
    {
        var steps = Enumerable.Range(0, LidPlanks + 1).ToArray();
        // A strip of the vault lies between step - 1 and step, hence the start at 1. All
        // silhouettes are painted before any plank, or the ink of one strip would run over its
        // neighbour.
        foreach (var step in steps[1..])
        {
            canvas.Silhouette(eye.Outline(OnVault(-Side, step - 1), OnVault(Side, step - 1), OnVault(Side, step), OnVault(-Side, step)), Palette.Ink, Contour);
        }

        PaintWalls(Height, Height + Strap, (box, _) =>
        {
            materials.Strap(canvas, box.Inset(-3));
            Rivets(box.Left + 21, box.Right - 21, box.CentreY);
        });
        // The corner is the front one, and the first side runs to the back. With a turn of 0 this
        // face looks away and is skipped, as is the right wall.
        eye.Face(new Vector3(Side, Height + Strap + Vault, Front), new Vector3(0, 0, -Depth), new Vector3(0, -Vault, 0), PaintGable);
        foreach (var step in steps[1..])
        {
            var corner = OnVault(-Side, step - 1);
            eye.Face(corner, across, OnVault(-Side, step) - corner, box => PaintLidPlank(box, step));
        }
    }

    private void PaintGable(Box box)
    {
        // Follows the same angles as OnVault, so that the gable's corners meet those of the
        // planks. Step 0, the hinge, is on the right here because the face runs from front to
        // back. An inset shortens both half axes: 28 leaves 107 and 104 of 135 and 132.
        Shape Arch(float inset) => Shape.Polygon([.. Enumerable.Range(0, LidPlanks + 1).Select(step =>
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * step / LidPlanks);
            return (box.CentreX + cos * (Front - inset), box.Bottom - sin * (Vault - inset));
        })]);

        materials.Plate(canvas, Arch(0));
        canvas.Inside(Arch(28), () => materials.Planks(canvas, box, 3, seed: 20));
        canvas.Line(Arch(28), Palette.Ink, 4);
        // The same shade as PaintWalls lays over the right wall, so that the whole side looks
        // equally dark.
        canvas.Fill(Arch(0), Palette.Shade.At(0.32f));
    }

    private void PaintLidPlank(Box box, int step)
    {
        materials.Planks(canvas, box, 1, seed: 30 + step);
        Box[] bands = [box with { Left = 0, Width = 42 }, box with { Left = box.Right - 42, Width = 42 }, box with { Left = box.CentreX - 26, Width = 52 }];
        foreach (var band in bands)
        {
            materials.Band(canvas, band);
            // Step 5 of 7 is the third plank from the front, where the gleam also falls.
            if (materials.Splendour == 2 && step == LidPlanks - 2)
            {
                materials.Jewel(canvas, band.CentreX, band.CentreY, 14, 22);
            }
            else
            {
                materials.Rivet(canvas, band.CentreX, band.CentreY);
            }
        }

        // The light stands above and in front: it gleams on the third plank from the front.
        HexColor LightAt(float edge) => MathF.Abs(edge - (LidPlanks - 2.4f)) is var away && away < 1
            ? Palette.White.At(0.3f * (1 - away))
            : Palette.Shade.At(MathF.Min(0.5f, 0.18f * (away - 1)));
        // Nine samples run from the plank's upper edge, step - 1, to its lower one, step.
        // Neighbours share the value at their common edge, so the light flows on without a break.
        // It peaks at 4.6 with white at 0.3; edge 4 is 0.6 away and gets 0.12, edge 7 is 2.4 away
        // and gets shade at 0.25, and the shade stops at 0.5.
        canvas.Fill(Shape.Rectangle(box), Fill.Down(box.Top, box.Bottom, [.. Enumerable.Range(0, 9).Select(part => LightAt(step - 1 + part / 8f))]));
    }

    /// <summary>
    /// The face floats 10 in front of the wall, so that the lock seems to stand out from it.
    /// </summary>
    private void PaintLock() =>
        eye.Face(new Vector3(-Side, Height, Front + 10), across, new Vector3(0, -Height, 0), box => materials.Lock(canvas, box.CentreX, 34));

    /// <summary>The two walls that can be seen; the right one lies in shade.</summary>
    private void PaintWalls(float foot, float top, Action<Box, bool> paint)
    {
        var down = new Vector3(0, foot - top, 0);
        // The ink's corners lie 4 further out than the walls and 6 below their foot.
        var (upper, lower) = (Level(top, 4), Level(foot - 6, 4));
        for (var wall = 0; wall < 2; wall++)
        {
            // Corners 0 and 1 bound the front wall, 1 and 2 the right one.
            canvas.Silhouette(eye.Outline(upper[wall], upper[wall + 1], lower[wall + 1], lower[wall]), Palette.Ink, Contour - 4);
        }

        canvas.Silhouette(eye.Outline(Level(top, 0)), Palette.Ink, Contour);
        eye.Face(new Vector3(Side, top, Front), new Vector3(0, 0, -Depth), down, box =>
        {
            paint(box, false);
            // Shade goes on after the wall is painted, and 4 beyond it, since the posts stand out
            // that far.
            canvas.Fill(Shape.Rectangle(box.Inset(-4)), Palette.Shade.At(0.32f));
        });
        // The front follows the right wall, so that its posts cover the edge between them.
        eye.Face(new Vector3(-Side, top, Front), across, down, box => paint(box, true));
    }

    /// <summary>The box's corners at one height, from the front left one over the front right.</summary>
    private static Vector3[] Level(float y, float wider) =>
        [new(-Side - wider, y, Front + wider), new(Side + wider, y, Front + wider), new(Side + wider, y, -Front - wider), new(-Side - wider, y, -Front - wider)];

    private void Rivets(float left, float right, float y)
    {
        const int Gaps = 5;
        // Five gaps need six rivets, with one at each end. From 15 to 405 they stand 78 apart.
        for (var index = 0; index <= Gaps; index++)
        {
            materials.Rivet(canvas, float.Lerp(left, right, (float)index / Gaps), y);
        }
    }
}
