using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>A part, or its mirrored copy, where it stands in the figure at rest; and what it is to its neighbours.</summary>
internal sealed class PlacedPart
{
    private const float PlateCrease = 35;

    private readonly Solid solid;
    private readonly Vector3 min;
    private readonly Vector3 max;
    private readonly Vector3 half;
    private readonly Matrix4x4 toBox;
    private readonly Vector3 middle;
    private readonly float reachSquared;

    /// <summary>For each point the first one that lies at the same spot: such points share their faces.</summary>
    private readonly int[] spots;

    public PlacedPart(FigurePart part, Solid solid, Matrix4x4 placement, int bone)
    {
        (Part, this.solid, Bone) = (part, solid, bone);
        (min, max) = (solid.Points.Aggregate(Vector3.Min), solid.Points.Aggregate(Vector3.Max));
        half = Vector3.Max((max - min) / 2, new Vector3(0.012f));
        middle = Vector3.Transform((min + max) / 2, placement);
        reachSquared = ((half + new Vector3(0.03f)) * 1.2f).LengthSquared();
        Matrix4x4.Invert(Matrix4x4.CreateTranslation((min + max) / 2) * placement, out toBox);

        Points = [.. solid.Points.Select(point => Vector3.Transform(point, placement))];
        var firsts = new Dictionary<Vector3, int>();
        spots = [.. solid.Points.Select(static point => Vector3.Round(point * 4000) + Vector3.Zero).Select((spot, i) => firsts.TryAdd(spot, i) ? i : firsts[spot])];
        var isMirrored = placement.GetDeterminant() < 0;
        Triangles = [.. solid.Triangles.Select(corners => isMirrored ? (corners.A, corners.C, corners.B) : corners).Where(corners => FaceOf(corners).LengthSquared() > 1e-16f)];
    }

    public FigurePart Part { get; }

    public int Bone { get; }

    /// <summary>The z of its foremost point.</summary>
    public float Front => Points.Max(static point => point.Z);

    public Vector3[] Points { get; }

    public (int A, int B, int C)[] Triangles { get; }

    /// <summary>How far a point is on the way from its colour to the one that it fades to.</summary>
    public float FadeAt(int point) => solid.Fractions?[point] ?? (max.Y - min.Y < 1e-4f ? 0 : (solid.Points[point].Y - min.Y) / (max.Y - min.Y));

    /// <summary>Three for each triangle: those of the faces around the corner that meet its own without a crease, by their area.</summary>
    public Vector3[] CornerNormals()
    {
        var crease = solid.IsSmooth ? 180 : Part is { Shape: PartShape.Plate, Crease: < 90 } ? MathF.Min(Part.Crease, PlateCrease) : Part.Crease;
        var softest = MathF.Cos(float.DegreesToRadians(crease)) - 1e-4f;
        var faces = Array.ConvertAll(Triangles, FaceOf);
        var directions = Array.ConvertAll(faces, Vector3.Normalize);
        var around = new List<int>?[Points.Length];
        for (var corner = 0; corner < 3 * Triangles.Length; corner++)
        {
            (around[spots[PointOf(corner)]] ??= []).Add(corner / 3);
        }

        var normals = new Vector3[3 * Triangles.Length];
        for (var corner = 0; corner < normals.Length; corner++)
        {
            foreach (var face in around[spots[PointOf(corner)]] ?? [])
            {
                normals[corner] += Vector3.Dot(directions[face], directions[corner / 3]) >= softest ? faces[face] : Vector3.Zero;
            }

            normals[corner] = Vector3.Normalize(normals[corner]);
        }

        return normals;
    }

    /// <summary>One for each point, whatever its creases: grown along these, the part stays closed.</summary>
    public Vector3[] PointNormals()
    {
        var sums = new Vector3[Points.Length];
        for (var corner = 0; corner < 3 * Triangles.Length; corner++)
        {
            var (first, at) = (corner - (corner % 3), Points[PointOf(corner)]);
            var (one, other) = (Points[PointOf(first + ((corner + 1) % 3))] - at, Points[PointOf(first + ((corner + 2) % 3))] - at);
            var face = Vector3.Cross(one, other);
            sums[spots[PointOf(corner)]] += Vector3.Normalize(face) * MathF.Atan2(face.Length(), Vector3.Dot(one, other));
        }

        return Array.ConvertAll(spots, spot => sums[spot].LengthSquared() > 1e-12f ? Vector3.Normalize(sums[spot]) : Vector3.UnitY);
    }

    /// <param name="corner">Counted through all triangles.</param>
    public int PointOf(int corner) => (corner % 3) switch { 0 => Triangles[corner / 3].A, 1 => Triangles[corner / 3].B, _ => Triangles[corner / 3].C };

    /// <summary>Whether it is near enough to shade or hide anything of the other.</summary>
    public bool Reaches(PlacedPart other) => Vector3.Distance(middle, other.middle) < MathF.Sqrt(reachSquared) + other.half.Length() + 0.1f;

    /// <summary>Whether a point surely lies inside it; only balls and tubes can tell.</summary>
    /// <param name="fraction">Of its width: less for a coarse mesh, whose facets lie further in.</param>
    public bool Holds(Vector3 point, float fraction)
    {
        var inBox = Vector3.Transform(point, toBox);
        if (solid.Spine is not { } spine)
        {
            return Part is { Shape: PartShape.Ball, To: null, Taper: 1, Bend: 0 } && (inBox / half).Length() < fraction;
        }

        var own = inBox + ((min + max) / 2);
        for (var i = 1; i < spine.Count; i++)
        {
            var (from, way) = (spine[i - 1], (spine[i] - spine[i - 1]).AsVector3());
            var nearest = Vector4.Lerp(from, spine[i], Math.Clamp(Vector3.Dot(own - from.AsVector3(), way) / way.LengthSquared(), 0, 1));
            if (Vector3.Distance(own, nearest.AsVector3()) < nearest.W * MathF.Min(1, Part.Size.Z) * fraction * fraction)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>1 inside, fading around it; small parts count less. A tube counts as a row of balls, all else as an egg that fills its box.</summary>
    public float Covers(Vector3 point)
    {
        static float Cover(float distance, float size) => Math.Clamp((1.2f - distance) / 0.7f, 0, 1) * MathF.Min(1, size * 5);
        if (Vector3.DistanceSquared(point, middle) > reachSquared)
        {
            return 0;
        }

        var inBox = Vector3.Transform(point, toBox);
        if (solid.Spine is not { } spine)
        {
            return Cover((inBox / (half + new Vector3(0.03f))).Length(), half.Length());
        }

        var (most, own) = (0f, inBox + ((min + max) / 2));
        foreach (var ball in spine)
        {
            most = MathF.Max(most, Cover(Vector3.Distance(own, ball.AsVector3()) / (ball.W + 0.03f), 2 * ball.W));
        }

        return most;
    }

    private Vector3 FaceOf((int A, int B, int C) corners) => Vector3.Cross(Points[corners.B] - Points[corners.A], Points[corners.C] - Points[corners.A]);
}
