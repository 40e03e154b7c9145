/*
 * Turns posed meshes into pixels on the processor and lays them on a canvas. Paint is the way in:
 * it exposes every sitter to one shared depth buffer, develops that into an image, then adds glows
 * and lastly flames. Expose turns a mesh into vertices and faces, and each face that is kept
 * writes its number into the samples where it is nearest. Develop looks up those numbers and
 * lights the faces found, so every sitter must be exposed before it runs. The flames read the same
 * depths afterwards, to stay hidden behind nearer surfaces.
 */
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
    /// <summary>
    /// Two across and two down make four samples a pixel; both buffers are sized and indexed by
    /// this number.
    /// </summary>
    private const int SamplesAcross = 2;

    private static readonly Vector3 ink = new(0.07f, 0.03f, 0.11f);

    /// <summary>
    /// Corners of all meshes in one list, so faces hold positions in it and not those of their own
    /// mesh.
    /// </summary>
    private readonly List<Vertex> vertices = [];
    /// <summary>
    /// The first entry is a placeholder, so that number 0 can mean an empty sample.
    /// </summary>
    private readonly List<Face> faces = [default];
    /// <summary>
    /// Holds 1 / W, larger for what is nearer. Its initial 0 is farther than any face that is
    /// drawn, since those have only depths above 0.
    /// </summary>
    private readonly float[] nearness = new float[width * height * SamplesAcross * SamplesAcross];

    /// <summary>For each sample the number of its face; 0 for none.</summary>
    private readonly int[] seen = new int[width * height * SamplesAcross * SamplesAcross];
    private readonly Vector3 toLight = Vector3.Normalize(rasterCamera.Lighting.From);
    private readonly Vector3 key = rasterCamera.Lighting.Key.Rgb * Shading.KeyStrength;
    private readonly Vector3 sky = rasterCamera.Lighting.Sky.Rgb;
    private readonly Vector3 bounce = rasterCamera.Lighting.Bounce.Rgb;
    private readonly Vector3 rimLight = rasterCamera.Lighting.Rim.Rgb;
    private readonly float glowStrength = rasterCamera.Lighting.Glow;

    /// <summary>Paints the figures, their glows and their flames over what is in the box, which begins at the origin.</summary>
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
        // Glows come after the image because they shine over the figures; no depth is tested for
        // them.
        foreach (var lamp in sitters.SelectMany(posed => posed.Lamps))
        {
            var (at, radius, tone) = (rasterCamera.Project(lamp.At), rasterCamera.SizeOf(lamp.Size, lamp.At), HexColor.Of(lamp.Color));
            if (keepsGlowsInside)
            {
                // The box begins at the origin, so these are the distances to its four sides. A
                // glow of radius 30 that lies 10 from the nearest side shrinks to 10, and one on
                // or beyond a side still keeps a radius of 1.
                var toEdge = MathF.Min(MathF.Min(at.X, box.Width - at.X), MathF.Min(at.Y, box.Height - at.Y));
                radius = MathF.Min(radius, MathF.Max(1, toEdge));
            }

            var strength = 0.5f * MathF.Min(1, lamp.Power);
            canvas.Shine(Shape.Circle(at.X, at.Y, radius), Fill.Around(at.X, at.Y, radius, (0, tone.At(strength)), (0.5f, tone.At(strength / 4)), (1, tone.At(0))));
        }

        foreach (var lamp in sitters.SelectMany(posed => posed.Lamps).Where(lamp => lamp.Flame > 0))
        {
            rasterizer.PaintFlame(canvas, lamp);
        }
    }

    public void Expose(PosedMesh posed)
    {
        var mesh = posed.Mesh;
        Draw(mesh, vertex => SurfaceCorner(posed, vertex), posed);
        if (posed.Line > 0)
        {
            // The outline goes through the same depth test as the surface, so the two may be drawn
            // in either order. A mesh without a hull of its own is grown itself.
            Draw(mesh.Hull ?? mesh, vertex => OutlineCorner(posed, vertex), lit: null);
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
            // No real face has number 0, so the first covered sample of a pixel always computes a
            // colour.
            var last = 0;
            for (var sample = 0; sample < SamplesAcross * SamplesAcross; sample++)
            {
                var (x, y) = (left + sample % SamplesAcross, top + sample / SamplesAcross);
                if (seen[y * width * SamplesAcross + x] is var face and > 0)
                {
                    // Neighbouring samples of one face share the colour found at the first of
                    // them. Each covered sample adds an alpha of 1.
                    color = face == last ? color : new Vector4(ColorOf(faces[face], x, y), 1);
                    (sum, last) = (sum + color, face);
                }
            }

            // Empty samples count as zero, which yields both soft edges and multiplied alpha: two
            // covered samples of four give an alpha of 0.5 and halve the colour.
            pixels[pixel] = ToPixel(sum / (SamplesAcross * SamplesAcross));
        }

        return pixels;
    }

    private static uint ToPixel(Vector4 color)
    {
        // No colour may exceed its alpha in a multiplied pixel. The added half makes the cut to
        // whole numbers round: 0.5 becomes 128, and 1 becomes 255.5 and so 255.
        var bytes = Vector4.Min(color, new Vector4(color.W)) * 255 + new Vector4(0.5f);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (uint)bytes.W << 24;
    }

    /// <summary>Twice the area of a triangle; above 0 when its corners go round clockwise on the canvas.</summary>
    private static float Area(Vector3 a, Vector3 b, Vector3 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    /// <summary>The three areas that a sample makes with the sides: all are at least 0 inside the triangle.</summary>
    private static Vector3 Weights(Vector3 a, Vector3 b, Vector3 c, int x, int y)
    {
        // Samples are taken at their centres, hence the half.
        var sample = new Vector3(x + 0.5f, y + 0.5f, 0);
        return new Vector3(Area(sample, b, c), Area(sample, c, a), Area(sample, a, b));
    }

    /// <summary>
    /// From canvas units to samples: at a density of 2, an x of 10 becomes 40. The depth in z stays
    /// as it is.
    /// </summary>
    private Vector3 SpotOf(Vector3 place) => rasterCamera.Project(place) * new Vector3(density * SamplesAcross, density * SamplesAcross, 1);

    private Vertex SurfaceCorner(PosedMesh posed, ColoredVertex vertex)
    {
        var place = posed.PlaceOf(vertex);
        // The height is that of the mesh at rest, so a foot stays dark even when the pose lifts
        // it.
        var feet = Vector3.Lerp(Shading.DarkFeet.AsVector3(), Vector3.One, Ease.Step(0, Shading.DarkFeet.W, vertex.Position.Y));
        return new Vertex(
            SpotOf(place),
            place,
            Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, posed.Pose[vertex.Bone])),
            Color.FromBytes(vertex.Color).Rgb * feet * posed.Tint,
            new Vector3(vertex.Light, vertex.Glow, vertex.Gloss) / 255);
    }

    private Vertex OutlineCorner(PosedMesh posed, ColoredVertex vertex)
    {
        var (place, normal) = (posed.PlaceOf(vertex), Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, posed.Pose[vertex.Bone])));
        var away = Vector3.Normalize(place - rasterCamera.Eye);
        // What is left of the normal once its part along the line of sight is taken away, so that
        // growth goes sideways as seen from the eye.
        var across = normal - away * Vector3.Dot(normal, away);
        // From a length of 0.6 upwards the sideways step is a full line; below that it shrinks, so
        // a length of 0.3 gives half a line. This also avoids dividing by zero where the normal
        // points straight at the eye.
        var grown = place + (across / MathF.Max(across.Length(), 0.6f) + away * Shading.LineSetback) * posed.Line;
        return new Vertex(SpotOf(grown), place, normal, Color.FromBytes(vertex.Color).Rgb * posed.Tint * 0.12f + ink, default);
    }

    /// <summary>Where nothing is before it, as it burns at one moment.</summary>
    private void PaintFlame(Canvas canvas, Lamp lamp)
    {
        var tongues = Enumerable.Range(0, Flame.Tongues).Select(number => Flame.TongueOf(lamp, number, time: 0.4f)).ToArray();
        // The unit is the number of pixels that one world unit covers at the lamp's distance.
        var (at, unit) = (rasterCamera.Project(lamp.At), rasterCamera.SizeOf(1, lamp.At) * density);
        var (middle, reach) = (at.AsVector2() * density, lamp.Flame * unit);
        // The flame's rectangle is cut to the image: half its reach to either side, 1.2 above the
        // lamp and 0.3 below. Nothing is left of it when the lamp is far outside.
        var (left, right) = (Math.Max(0, (int)(middle.X - reach / 2)), Math.Min(width, (int)(middle.X + reach / 2)));
        var (top, bottom) = (Math.Max(0, (int)(middle.Y - 1.2f * reach)), Math.Min(height, (int)(middle.Y + 0.3f * reach)));
        if (left >= right || top >= bottom)
        {
            return;
        }

        var pixels = new uint[(right - left) * (bottom - top)];
        for (var pixel = 0; pixel < pixels.Length; pixel++)
        {
            var (x, y, color) = (left + pixel % (right - left), top + pixel / (right - left), Vector4.Zero);
            // The pixel's upper left sample decides for the whole pixel, and the lamp's own depth
            // stands for the whole flame. Empty samples hold 0, so the flame shows there.
            foreach (var (foot, size, lean, tone) in nearness[(y * width * SamplesAcross + x) * SamplesAcross] < at.Z ? tongues : [])
            {
                // From pixels back to world units, measured from the tongue's foot, with y now
                // pointing up.
                var place = new Vector2(x + 0.5f - middle.X, middle.Y - y - 0.5f) / unit - foot;
                // Straightens the lean and scales the tongue to the range from -1 to 1 both ways:
                // its foot is at y = -1, its tip at 1.
                var inside = new Vector2((place.X - lean * place.Y / size.Y) / size.X, 2 * place.Y / size.Y - 1);
                // Blending from clear towards an opaque tone keeps the colour multiplied by its
                // alpha, as ToPixel expects; later tongues lie over earlier ones.
                color = MathF.Abs(inside.X) < 1 && MathF.Abs(inside.Y) < 1 ? Vector4.Lerp(color, new Vector4(tone.Rgb, 1), Flame.CoverAt(inside) * tone.A) : color;
            }

            pixels[pixel] = ToPixel(color);
        }

        canvas.Pixels(new Box(left / density, top / density, (right - left) / density, (bottom - top) / density), right - left, bottom - top, pixels);
    }

    private void Draw(ColoredMesh mesh, Func<ColoredVertex, Vertex> cornerOf, PosedMesh? lit)
    {
        // Triangles count from the start of their own mesh, so they are shifted by the vertices
        // already stored.
        var first = vertices.Count;
        vertices.AddRange(mesh.Vertices.Select(cornerOf));
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
        {
            // An outline is turned round: of the grown figure only the far side shows, around the figure itself.
            var (a, b, c) = (first + mesh.Triangles[i], first + mesh.Triangles[i + 1], first + mesh.Triangles[i + 2]);
            Draw(lit is null ? new Face(a, c, b, null) : new Face(a, b, c, lit));
        }
    }

    private void Draw(Face face)
    {
        var (a, b, c) = (vertices[face.A].Spot, vertices[face.B].Spot, vertices[face.C].Spot);
        var (min, max, area) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)), Area(a, b, c));
        // Drops triangles that face away or have no area, which would divide by zero below. One
        // with any corner level with the eye or behind it goes as a whole; nothing is clipped.
        if (area <= 0 || min.Z <= 0)
        {
            return;
        }

        // Added only after the checks, so that the last index is this face's number while its
        // samples are written.
        faces.Add(face);
        var (depths, across) = (new Vector3(a.Z, b.Z, c.Z) / area, width * SamplesAcross);
        // Limited to the image; a triangle wholly beside it leaves an empty range.
        var (left, right) = (Math.Max(0, (int)min.X), Math.Min(across - 1, (int)max.X));
        var (top, bottom) = (Math.Max(0, (int)min.Y), Math.Min(height * SamplesAcross - 1, (int)max.Y));
        for (var y = top; y <= bottom; y++)
        {
            for (var x = left; x <= right; x++)
            {
                var weights = Weights(a, b, c, x, y);
                // The weights add up to the area, so their product with the divided depths is the
                // depth at the sample. Samples on a side count as inside, which leaves no gaps
                // between neighbours; at equal depth the earlier face stays.
                if (Vector3.GreaterThanOrEqualAll(weights, Vector3.Zero) && Vector3.Dot(weights, depths) is var near && near > nearness[y * across + x])
                {
                    (nearness[y * across + x], seen[y * across + x]) = (near, faces.Count - 1);
                }
            }
        }
    }

    private Vector3 ColorOf(Face face, int x, int y)
    {
        var (a, b, c) = (vertices[face.A], vertices[face.B], vertices[face.C]);
        // The same weights as in the depth test, now as shares that add up to 1.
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
        // Halving and shifting maps the cosine to 0 to 1, so light begins at a cosine of -0.28, a
        // little past the side, and is full from 0.84.
        var sun = Ease.Step(0.36f, 0.92f, Vector3.Dot(normal, toLight) / 2 + 0.5f);
        var edge = 1 - MathF.Max(Vector3.Dot(normal, toEye), 0);
        // The cap keeps the cubed rim at or below about 0.31, even where the surface is seen
        // edge-on.
        var soft = MathF.Min(edge, 0.68f);
        var rim = soft * soft * soft * Ease.Step(-0.3f, 0.7f, normal.Y) * posed.Rim;
        var shine = gloss > 0 ? MathF.Pow(MathF.Max(Vector3.Dot(normal, Vector3.Normalize(toLight + toEye)), 0), 24) * gloss : 0;
        var ambient = Vector3.Lerp(bounce, sky, normal.Y / 2 + 0.5f);
        // Where neighbours leave no light, ambient and rim vanish but half of the key light
        // remains.
        var lit = own * (ambient * open + key * sun * (open + 1) / 2) + rimLight * rim * open + key * shine * 0.4f;
        var heart = (1 - edge) * (1 - edge);
        // Dividing all channels by one number tames bright light without shifting its hue: a
        // brightest channel of 1 becomes about 0.93. Full glow replaces the lighting altogether.
        return Vector3.Lerp(lit * 1.1f / (1 + 0.18f * MathF.Max(lit.X, MathF.Max(lit.Y, lit.Z))), own * glowStrength + new Vector3(heart * heart * gloss * glow * 0.6f), glow);
    }

    /// <param name="Spot">Where the lens puts it, in samples.</param>
    /// <param name="Finish">The light that its neighbours leave, its glow and its gloss.</param>
    private readonly record struct Vertex(Vector3 Spot, Vector3 Place, Vector3 Normal, Vector3 Own, Vector3 Finish);

    /// <param name="Lit">Whose surface it is; null for a piece of an outline, which takes no light.</param>
    private readonly record struct Face(int A, int B, int C, PosedMesh? Lit);
}
