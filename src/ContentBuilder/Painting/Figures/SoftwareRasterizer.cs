using System.Numerics;
using Fennow.ContentBuilder.Drawing;
using Fennow.Engine;
using Fennow.Engine.World;

namespace Fennow.ContentBuilder.Painting.Figures;

/// <summary>
/// Draws figures without a graphics card. First each of several samples in a pixel finds its nearest triangle; then that
/// triangle is lit once for the pixel, by the formula of the game's shader without its brush strokes.
/// </summary>
/// <param name="density">Pixels for one unit of the canvas.</param>
internal sealed class SoftwareRasterizer(RasterCamera rasterCamera, int width, int height, float density)
{
    private const int SamplesAcross = 2;

    private static readonly Vector3 OutlineShade = new(0.2f, 0.14f, 0.26f);

    private readonly float[] nearness = new float[width * height * SamplesAcross * SamplesAcross];
    private readonly Face?[] seen = new Face?[width * height * SamplesAcross * SamplesAcross];
    private readonly Vector3 toLight = Vector3.Normalize(rasterCamera.Lighting.From);
    private readonly Vector3 key = rasterCamera.Lighting.Key.Rgb * Shading.KeyStrength;
    private readonly Vector3 sky = rasterCamera.Lighting.Sky.Rgb;
    private readonly Vector3 bounce = rasterCamera.Lighting.Bounce.Rgb;
    private readonly Vector3 rimLight = rasterCamera.Lighting.Rim.Rgb;
    private readonly float glowStrength = rasterCamera.Lighting.Glow;

    /// <summary>Paints the figures and their glows over what is in the box, which begins at the origin.</summary>
    /// <param name="keepsGlowsInside">For a sprite without a frame, whose edge would show where it cuts a glow.</param>
    public static void Paint(Canvas canvas, Box box, RasterCamera rasterCamera, IReadOnlyList<PosedMesh> sitters, bool keepsGlowsInside = false)
    {
        var (width, height) = ((int)MathF.Round(box.Width * canvas.Density), (int)MathF.Round(box.Height * canvas.Density));
        var rasterizer = new SoftwareRasterizer(rasterCamera, width, height, canvas.Density);
        foreach (var posed in sitters)
        {
            rasterizer.Expose(posed);
        }

        canvas.Pixels(box, width, height, rasterizer.Develop());
        foreach (var lamp in sitters.SelectMany(posed => posed.Lamps))
        {
            var (at, radius, tone) = (rasterCamera.Project(lamp.At), rasterCamera.SizeOf(lamp.Size, lamp.At), HexColor.Of(lamp.Color));
            if (keepsGlowsInside)
            {
                var toEdge = MathF.Min(MathF.Min(at.X, box.Width - at.X), MathF.Min(at.Y, box.Height - at.Y));
                radius = MathF.Min(radius, MathF.Max(1, toEdge));
            }

            var strength = 0.5f * MathF.Min(1, lamp.Power);
            canvas.Shine(Shape.Circle(at.X, at.Y, radius), Fill.Around(at.X, at.Y, radius, (0, tone.At(strength)), (0.5f, tone.At(strength / 4)), (1, tone.At(0))));
        }
    }

    public void Expose(PosedMesh posed)
    {
        var mesh = posed.Mesh;
        var surface = Array.ConvertAll(mesh.Vertices, vertex => SurfaceCorner(posed, vertex));
        var outline = new Vertex[surface.Length];
        for (var i = 0; i < surface.Length; i++)
        {
            var grown = surface[i].Place + surface[i].Normal * posed.Line;
            outline[i] = surface[i] with { Spot = SpotOf(grown), Own = Color.FromBytes(mesh.Vertices[i].Color).Rgb * posed.Tint * OutlineShade };
        }

        for (var i = 0; i < mesh.Triangles.Length; i += 3)
        {
            var (a, b, c) = (mesh.Triangles[i], mesh.Triangles[i + 1], mesh.Triangles[i + 2]);
            Draw(surface[a], surface[b], surface[c], posed);
            if (posed.Line > 0)
            {
                // Turned round: of the grown figure only the far side shows, around the figure itself.
                Draw(outline[a], outline[c], outline[b], lit: null);
            }
        }
    }

    /// <summary>Row by row from the top, red in the lowest byte, the colours multiplied by their alpha.</summary>
    public uint[] Develop()
    {
        var pixels = new uint[width * height];
        for (var pixel = 0; pixel < pixels.Length; pixel++)
        {
            var (sum, color) = (Vector4.Zero, Vector4.Zero);
            var (left, top) = (pixel % width * SamplesAcross, pixel / width * SamplesAcross);
            Face? last = null;
            for (var sample = 0; sample < SamplesAcross * SamplesAcross; sample++)
            {
                var (x, y) = (left + sample % SamplesAcross, top + sample / SamplesAcross);
                if (seen[y * width * SamplesAcross + x] is { } face)
                {
                    color = ReferenceEquals(face, last) ? color : new Vector4(ColorOf(face, x, y), 1);
                    (sum, last) = (sum + color, face);
                }
            }

            var bytes = sum * (255f / (SamplesAcross * SamplesAcross)) + new Vector4(0.5f);
            pixels[pixel] = (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (uint)bytes.W << 24;
        }

        return pixels;
    }

    /// <summary>Twice the area of a triangle; above 0 when its corners go round clockwise on the canvas.</summary>
    private static float Area(Vector3 a, Vector3 b, Vector3 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    /// <summary>The three areas that a sample makes with the sides: all are at least 0 inside the triangle.</summary>
    private static Vector3 Weights(Vector3 a, Vector3 b, Vector3 c, int x, int y)
    {
        var sample = new Vector3(x + 0.5f, y + 0.5f, 0);
        return new Vector3(Area(sample, b, c), Area(sample, c, a), Area(sample, a, b));
    }

    private Vector3 SpotOf(Vector3 place) => rasterCamera.Project(place) * new Vector3(density * SamplesAcross, density * SamplesAcross, 1);

    private Vertex SurfaceCorner(PosedMesh posed, ColoredVertex vertex)
    {
        var place = posed.PlaceOf(vertex);
        var feet = Vector3.Lerp(Shading.DarkFeet.AsVector3(), Vector3.One, Ease.Step(0, Shading.DarkFeet.W, vertex.Position.Y));
        return new Vertex(
            SpotOf(place),
            place,
            Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, posed.Pose[vertex.Bone])),
            Color.FromBytes(vertex.Color).Rgb * feet * posed.Tint,
            new Vector3(vertex.Light, vertex.Glow, vertex.Gloss) / 255);
    }

    private void Draw(in Vertex first, in Vertex second, in Vertex third, PosedMesh? lit)
    {
        var (a, b, c) = (first.Spot, second.Spot, third.Spot);
        var (min, max, area) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)), Area(a, b, c));
        if (area <= 0 || min.Z <= 0)
        {
            return;
        }

        var (face, depths, across) = (new Face(first, second, third, lit), new Vector3(a.Z, b.Z, c.Z) / area, width * SamplesAcross);
        var (left, right) = (Math.Max(0, (int)min.X), Math.Min(across - 1, (int)max.X));
        var (top, bottom) = (Math.Max(0, (int)min.Y), Math.Min(height * SamplesAcross - 1, (int)max.Y));
        for (var y = top; y <= bottom; y++)
        {
            for (var x = left; x <= right; x++)
            {
                var weights = Weights(a, b, c, x, y);
                if (Vector3.GreaterThanOrEqualAll(weights, Vector3.Zero) && Vector3.Dot(weights, depths) is var near && near > nearness[y * across + x])
                {
                    (nearness[y * across + x], seen[y * across + x]) = (near, face);
                }
            }
        }
    }

    private Vector3 ColorOf(Face face, int x, int y)
    {
        var (a, b, c) = (face.A, face.B, face.C);
        var fractions = Weights(a.Spot, b.Spot, c.Spot, x, y) / Area(a.Spot, b.Spot, c.Spot);
        Vector3 Mix(Vector3 ofA, Vector3 ofB, Vector3 ofC) => ofA * fractions.X + ofB * fractions.Y + ofC * fractions.Z;

        var own = Mix(a.Own, b.Own, c.Own);
        var color = face.Lit is not { } posed
            ? own
            : Light(own, Vector3.Normalize(Mix(a.Normal, b.Normal, c.Normal)), Mix(a.Place, b.Place, c.Place), Mix(a.Finish, b.Finish, c.Finish), posed);
        return Vector3.Clamp(color, Vector3.Zero, Vector3.One);
    }

    private Vector3 Light(Vector3 own, Vector3 normal, Vector3 place, Vector3 finish, PosedMesh posed)
    {
        var toEye = Vector3.Normalize(rasterCamera.Eye - place);
        var (open, glow, gloss) = (finish.X, finish.Y, finish.Z);
        var sun = Ease.Step(0.36f, 0.92f, Vector3.Dot(normal, toLight) / 2 + 0.5f);
        var edge = 1 - MathF.Max(Vector3.Dot(normal, toEye), 0);
        var rim = edge * edge * edge * Ease.Step(-0.3f, 0.7f, normal.Y) * posed.Rim;
        var shine = gloss > 0 ? MathF.Pow(MathF.Max(Vector3.Dot(normal, Vector3.Normalize(toLight + toEye)), 0), 24) * gloss : 0;
        var ambient = Vector3.Lerp(bounce, sky, normal.Y / 2 + 0.5f);
        var lit = own * (ambient * open + key * sun * (open + 1) / 2) + rimLight * rim * open + key * shine * 0.4f;
        return Vector3.Lerp(lit * 1.1f / (1 + 0.18f * MathF.Max(lit.X, MathF.Max(lit.Y, lit.Z))), own * glowStrength, glow);
    }

    /// <param name="Spot">Where the lens puts it, in samples.</param>
    /// <param name="Finish">The light that its neighbours leave, its glow and its gloss.</param>
    private readonly record struct Vertex(Vector3 Spot, Vector3 Place, Vector3 Normal, Vector3 Own, Vector3 Finish);

    /// <param name="Lit">Whose surface it is; null for a piece of an outline, which takes no light.</param>
    private sealed record Face(Vertex A, Vertex B, Vertex C, PosedMesh? Lit);
}
