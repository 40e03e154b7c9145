using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>Makes one mesh out of the parts of a figure: smooth where they are round, darker where they touch.</summary>
internal static class FigureMesher
{
    private const float PlateCrease = 35;

    /// <summary>How far a corner looks out for a neighbour that shades it.</summary>
    private const float Reach = 0.07f;

    /// <param name="toWorld">Sizes the figure and mirrors it into the world's space.</param>
    public static ColoredMesh Build(FigureFile figure, Skeleton skeleton, int detail, Vector3 toWorld)
    {
        List<Piece> pieces = [];
        foreach (var part in figure.Parts)
        {
            var solid = PartShapes.SolidOf(part, detail);
            var placement = PartShapes.PlacementOf(part);
            pieces.Add(new Piece(part, solid, placement, skeleton.NumberOf(part.Bone)));
            if (part.Mirror)
            {
                pieces.Add(new Piece(part, solid, placement * Matrix4x4.CreateScale(-1, 1, 1), skeleton.NumberOf(part.MirroredBone)));
            }
        }

        var builder = new ColoredMeshBuilder();
        foreach (var piece in pieces)
        {
            var others = pieces.FindAll(other => other != piece);
            var shaded = new Dictionary<ColoredVertex, ColoredVertex>();
            ColoredVertex Finish(ColoredVertex corner) => shaded.TryGetValue(corner, out var known) ? known : shaded[corner] = corner with
            {
                Position = corner.Position * toWorld,
                Normal = Vector3.Normalize(corner.Normal * toWorld),
                Light = LightOn(corner, piece.Part.Shade, others),
            };

            foreach (var (a, b, c) in TrianglesOf(piece, figure))
            {
                if (!others.Exists(other => other.Hides(a) && other.Hides(b) && other.Hides(c)))
                {
                    builder.AddMirrored(Finish(a), Finish(b), Finish(c));
                }
            }
        }

        return builder.Build();
    }

    private static IEnumerable<(ColoredVertex, ColoredVertex, ColoredVertex)> TrianglesOf(Piece piece, FigureFile figure)
    {
        var (part, solid) = (piece.Part, piece.Solid);
        var bottom = figure.FindColor(part.Colour).GetValueOrDefault();
        var top = figure.FindColor(part.Fade ?? part.Colour).GetValueOrDefault();
        var softest = MathF.Cos(float.DegreesToRadians(part.Shape == PartShape.Plate ? MathF.Min(part.Crease, PlateCrease) : part.Crease)) - 1e-4f;
        var faces = solid.Triangles.Select((corners, i) => (corners.A, corners.B, corners.C, Out: solid.FaceOf(i)))
            .Where(static face => face.Out.LengthSquared() > 1e-14f)
            .ToArray();

        // Points that lie on each other share their faces.
        Vector3 Spot(int point) => Vector3.Round(solid.Points[point] * 4000) + Vector3.Zero;
        var around = faces.SelectMany(static face => new[] { (Point: face.A, face.Out), (Point: face.B, face.Out), (Point: face.C, face.Out) })
            .ToLookup(corner => Spot(corner.Point), static corner => corner.Out);

        ColoredVertex Corner(int point, Vector3 own)
        {
            var normal = around[Spot(point)].Where(face => Vector3.Dot(Vector3.Normalize(face), own) >= softest).Aggregate(Vector3.Add);
            return new ColoredVertex(
                Vector3.Transform(solid.Points[point], piece.Placement),
                Vector3.Normalize(Vector3.TransformNormal(normal, piece.Placement)),
                Color.Lerp(bottom, top, piece.ShareOfHeight(solid.Points[point])).ToBytes(),
                (byte)piece.Bone,
                Glow: (byte)(part.Glow * 255),
                Gloss: (byte)(part.Gloss * 255));
        }

        var isMirrored = piece.Placement.GetDeterminant() < 0;
        foreach (var face in faces)
        {
            var own = Vector3.Normalize(face.Out);
            yield return (Corner(face.A, own), Corner(isMirrored ? face.C : face.B, own), Corner(isMirrored ? face.B : face.C, own));
        }
    }

    private static byte LightOn(ColoredVertex corner, float shade, List<Piece> others)
    {
        var cover = 0f;
        foreach (var other in others)
        {
            cover += other.Covers(corner.Position + (corner.Normal * Reach));
        }

        return (byte)(255 / (1 + (0.5f * shade * MathF.Min(cover, 1.6f))));
    }

    /// <summary>A part in its place. To its neighbours it is an egg that fills its box.</summary>
    private sealed class Piece
    {
        private readonly Vector3 min;
        private readonly Vector3 max;
        private readonly Vector3 half;
        private readonly Matrix4x4 toBox;

        public Piece(FigurePart part, Solid solid, Matrix4x4 placement, int bone)
        {
            (Part, Solid, Placement, Bone) = (part, solid, placement, bone);
            (min, max) = (solid.Points.Aggregate(Vector3.Min), solid.Points.Aggregate(Vector3.Max));
            half = Vector3.Max((max - min) / 2, new Vector3(0.012f));
            Matrix4x4.Invert(Matrix4x4.CreateTranslation((min + max) / 2) * placement, out toBox);
        }

        public FigurePart Part { get; }

        public Solid Solid { get; }

        public Matrix4x4 Placement { get; }

        public int Bone { get; }

        public float ShareOfHeight(Vector3 point) => max.Y - min.Y < 1e-4f ? 0 : (point.Y - min.Y) / (max.Y - min.Y);

        /// <summary>What lies inside a ball that moves with it can never be seen.</summary>
        public bool Hides(ColoredVertex corner) =>
            corner.Bone == Bone && Part is { Shape: PartShape.Ball, To: null, Taper: 1 }
            && (Vector3.Transform(corner.Position, toBox) / half).Length() < 0.93f;

        /// <summary>1 inside, fading around it; small parts count less.</summary>
        public float Covers(Vector3 point)
        {
            var distance = (Vector3.Transform(point, toBox) / (half + new Vector3(0.03f))).Length();
            return Math.Clamp((1.2f - distance) / 0.7f, 0, 1) * MathF.Min(1, half.Length() * 5);
        }
    }
}
