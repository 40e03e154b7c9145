using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>Makes one mesh out of the parts of a figure: smooth where they are round, darker where they touch; and the hull that draws its outline.</summary>
/// <param name="toWorld">Sizes the figure and mirrors it into the world's space.</param>
internal sealed class FigureMesher(FigureFile figure, Skeleton skeleton, MeshDetail detail, Vector3 toWorld)
{
    /// <summary>How far a corner looks out for a neighbour that shades it.</summary>
    private const float Reach = 0.07f;

    /// <summary>What glows as much is light, and seen large it has no line around it.</summary>
    private const float PureLight = 0.9f;

    private readonly ColoredMeshBuilder surface = new();
    private readonly ColoredMeshBuilder hull = new();
    private readonly Dictionary<string, FrontSurface> fronts = [];

    public ColoredMesh Build()
    {
        var parts = figure.Parts.Where(part => detail == MeshDetail.Fine || !part.Fine).SelectMany(part => Place(part, detail)).ToList();

        // From the front, so that few pixels are lit and then covered.
        foreach (var part in parts.OrderByDescending(static part => part.Part.On is null ? part.Front : float.MaxValue))
        {
            // What lies on a part shades nothing, and is shaded like that part.
            var neighbours = parts.FindAll(other => other != part && other.Part.On is null && (part.Part.On is { } name ? other.Part.Name != name : other.Reaches(part)));
            if (part.Part.On is { } ground)
            {
                AddLying(part, ground, neighbours);
            }
            else
            {
                AddStanding(part, neighbours);
            }
        }

        return surface.Build() with { Hull = hull.Build() };
    }

    private IEnumerable<PlacedPart> Place(FigurePart part, MeshDetail wanted)
    {
        var (solid, placement) = (PartShapes.SolidOf(part, wanted), PartShapes.PlacementOf(part));
        yield return new PlacedPart(part, solid, placement, skeleton.NumberOf(part.Bone));
        if (part.Mirror)
        {
            yield return new PlacedPart(part, solid, placement * Matrix4x4.CreateScale(-1, 1, 1), skeleton.NumberOf(part.MirroredBone));
        }
    }

    private void AddStanding(PlacedPart part, List<PlacedPart> neighbours)
    {
        // What lies inside a part that moves with it can never be seen.
        var (holders, fraction) = (neighbours.FindAll(other => other.Bone == part.Bone), detail == MeshDetail.Fine ? 0.95f : 0.9f);
        bool IsHidden(Vector3 point) => holders.Exists(holder => holder.Holds(point, fraction));
        var hidden = Array.ConvertAll(part.Points, IsHidden);
        int[] seen = [.. Enumerable.Range(0, part.Triangles.Length).Where(triangle =>
            part.Triangles[triangle] is var (a, b, c) && !(hidden[a] && hidden[b] && hidden[c] && IsHidden((part.Points[a] + part.Points[b] + part.Points[c]) / 3)))];
        AddSurface(part, seen, part.CornerNormals(), part.Part.Shade, neighbours);
        if (detail == MeshDetail.Fine && part.Part.Glow >= PureLight)
        {
            return;
        }

        var (normals, color) = (part.PointNormals(), ColorOf(part.Part.Colour).ToBytes());
        ColoredVertex Corner(int point) => InWorld(new ColoredVertex(part.Points[point], normals[point], color, (byte)part.Bone));
        foreach (var (a, b, c) in seen.Select(triangle => part.Triangles[triangle]))
        {
            hull.AddMirrored(Corner(a), Corner(b), Corner(c));
        }
    }

    private void AddLying(PlacedPart part, string ground, List<PlacedPart> neighbours)
    {
        // The fine surface also for a coarse mesh, whose facets lie inside it.
        var grounds = Array.FindAll(figure.Parts, other => other.Name == ground && other.On is null);
        var front = fronts.GetValueOrDefault(ground) ?? (fronts[ground] = new FrontSurface(grounds.SelectMany(other => Place(other, MeshDetail.Fine))));
        var beneath = Array.ConvertAll(part.Points, front.At);
        for (var point = 0; point < part.Points.Length; point++)
        {
            part.Points[point] = (part.Points[point] with { Z = beneath[point].Z }) + (beneath[point].Normal * part.Points[point].Z);
        }

        var normals = part.Part.Shape == PartShape.Patch
            ? [.. Enumerable.Range(0, 3 * part.Triangles.Length).Select(corner => beneath[part.PointOf(corner)].Normal)]
            : part.CornerNormals();
        AddSurface(part, Enumerable.Range(0, part.Triangles.Length), normals, grounds[0].Shade, neighbours);
    }

    private void AddSurface(PlacedPart part, IEnumerable<int> triangles, Vector3[] normals, float shade, List<PlacedPart> neighbours)
    {
        var (bottom, top) = (ColorOf(part.Part.Colour), ColorOf(part.Part.Fade ?? part.Part.Colour));

        // Most points have one normal, so the corner that was last made there serves again.
        var made = new (Vector3 Normal, ColoredVertex Vertex)[part.Points.Length];
        ColoredVertex Corner(int corner)
        {
            var (point, normal) = (part.PointOf(corner), normals[corner]);
            if (made[point].Normal != normal)
            {
                var (place, color) = (part.Points[point], Color.Lerp(bottom, top, part.FadeAt(point)));
                var light = LightAt(place + (normal * Reach), shade, neighbours);
                made[point] = (normal, InWorld(new ColoredVertex(place, normal, color.ToBytes(), (byte)part.Bone, light, (byte)(part.Part.Glow * 255), (byte)(part.Part.Gloss * 255))));
            }

            return made[point].Vertex;
        }

        foreach (var triangle in triangles)
        {
            surface.AddMirrored(Corner(3 * triangle), Corner((3 * triangle) + 1), Corner((3 * triangle) + 2));
        }
    }

    private Color ColorOf(string text) => figure.FindColor(text).GetValueOrDefault();

    private ColoredVertex InWorld(ColoredVertex corner) => corner with { Position = corner.Position * toWorld, Normal = Vector3.Normalize(corner.Normal * toWorld) };

    private static byte LightAt(Vector3 place, float shade, List<PlacedPart> neighbours)
    {
        var cover = 0f;
        foreach (var other in neighbours)
        {
            cover += other.Covers(place);
        }

        return (byte)(255 / (1 + (0.5f * shade * MathF.Min(cover, 1.6f))));
    }
}
