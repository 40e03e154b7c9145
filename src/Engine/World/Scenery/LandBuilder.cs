/*
 * Turns a scene description and rows of tile marks into one finished Land. Build makes a builder
 * for that single land, lays tiles, rim, props and scatter, and has Finish add the terrain and
 * bake the meshes. Figures go through Place, which fills the chunks and the lists of lamps and
 * shadows. In the authored space columns run along +x and rows along -z, with the front edge at z
 * = 0; z is turned round only as things go into a mesh or list.
 */
using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>
/// Lays a board and builds a scene around it, from a fixed seed, so that it looks the same each time. It measures in the
/// authored space and mirrors what it places into the world's.
/// </summary>
internal sealed class LandBuilder
{
    private const char EmptyMark = '.';
    private const char WaterMark = 'W';
    private const int ChunkSize = 5;

    private static readonly Vector3 toWorld = new(1, 1, -1);
    /// <summary>
    /// With row vectors this adds 0.42 of the height to the world's z, so tops lean towards the
    /// back while feet stay where they are.
    /// </summary>
    private static readonly Matrix4x4 slant = Matrix4x4.Identity with { M23 = Land.Slant };

    private readonly FigureLibrary figures;
    private readonly BoardLook board;
    private readonly Terrain terrain;
    private readonly int columns;
    private readonly int rows;
    private readonly Dictionary<(int, int), ColoredMeshBuilder> chunks = [];
    private readonly ColoredMeshBuilder blockers = new();
    private readonly List<(Vector3, float)> shadows = [];
    private readonly List<Lamp> lamps = [];
    /// <summary>
    /// Circles that props and scattered figures already claim. Props have to be placed first,
    /// because Scatter keeps clear of what it finds here.
    /// </summary>
    private readonly List<(Vector2 At, float Radius)> taken = [];

    private LandBuilder(FigureLibrary figures, SceneryFile scene, int columns, int rows)
    {
        (this.figures, this.columns, this.rows) = (figures, columns, rows);
        board = scene.Board ?? new BoardLook();
        terrain = new Terrain(scene.Terrain ?? new TerrainLook(), columns, rows);
    }

    /// <summary>What a figure is in the land. Structures and blockers keep their colours by night, because the player has to know them.</summary>
    private enum Role
    {
        Ground,

        /// <summary>The rim, a bridge, a footprint.</summary>
        Structure,
        Blocker,
        Prop,
    }

    /// <param name="marks">One letter for each tile, the far row first.</param>
    public static Land Build(FigureLibrary figures, SceneryFile scene, string[] marks)
    {
        // The first string sets the width, so there must be at least one, and none may be shorter
        // than it.
        var builder = new LandBuilder(figures, scene, marks[0].Length, marks.Length);
        for (var row = 0; row < marks.Length; row++)
        {
            for (var column = 0; column < marks[0].Length; column++)
            {
                // Row 0 is the front one and so the last string: of three, row 0 reads marks[2].
                builder.LayTile(column, row, marks[^(row + 1)][column]);
            }
        }

        builder.LayRim();
        Array.ForEach(scene.Props ?? [], builder.PlaceProp);
        Array.ForEach(scene.Scatter ?? [], builder.Scatter);
        return builder.Finish();
    }

    /// <summary>
    /// The remainder brings a chance of exactly 1 back to the first choice instead of past the end.
    /// Of three choices, 0.7 gives 2.1 and so the last.
    /// </summary>
    private static string Pick(string[] choices, float chance) => choices[(int)(chance * choices.Length) % choices.Length];

    private static ColoredVertex Mirror(ColoredVertex vertex) => vertex with { Position = vertex.Position * toWorld, Normal = vertex.Normal * toWorld };

    private Land Finish()
    {
        foreach (var (a, b, c) in terrain.Triangles())
        {
            // The chunk is chosen by the authored place, as in Place, and only then are the
            // corners mirrored. Mirroring turns the triangle round, which AddMirrored makes good
            // by swapping two corners.
            ChunkAt(a.Position).AddMirrored(Mirror(a), Mirror(b), Mirror(c));
        }

        // From the front to the back, so that what is hidden is not painted.
        ColoredMesh[] meshes = [.. chunks.Values.Select(static chunk => chunk.Build()).OrderBy(static mesh => mesh.Min.Z)];
        return new Land(new Vector2(columns, rows), meshes, blockers.Build(), [.. shadows], [.. lamps]);
    }

    /// <summary>
    /// The river has to run along the middle of a column to count: 3.5 makes column 3 a river, 4
    /// makes none.
    /// </summary>
    private bool IsRiver(int column) => terrain.Look.River is { } river && MathF.Abs(column + 0.5f - river) < 0.1f;

    private void LayTile(int column, int row, char mark)
    {
        var middle = new Vector3(column + 0.5f, 0, -row - 0.5f);
        var blocker = board.Marks.GetValueOrDefault(mark.ToString());
        // Water that has a figure gets no ground, footprint or decor. Without one it is laid like
        // other tiles, but stays undecorated, as its mark is not the empty one.
        if (mark == WaterMark && blocker is not null)
        {
            Place(blocker, Role.Structure, middle);
            PlaceBlocker(board.Reeds, middle, column, row);
            return;
        }

        // A chequered pattern, odd tiles taking board.Odd, times a small change for each tile: a
        // hash of 0.75 brightens it by half of board.Vary.
        var brightness = ((column + row) % 2 == 0 ? 1 : board.Odd) * (1 + ((Noise.Hash(column, row + 40) - 0.5f) * 2 * board.Vary));
        // The cast leaves whole quarter turns, so that square tiles still meet: a hash of 0.6
        // gives 2 and thus half a turn.
        var turn = (int)(Noise.Hash(column + 9, row) * 4) * MathF.PI / 2;
        if (IsRiver(column))
        {
            Place(board.Bridges[0], Role.Structure, middle);
        }
        else
        {
            var sunk = middle with { Y = Noise.Hash(column + 3, row + 3) * -0.018f };
            Place(Pick(board.Tiles, Noise.Hash(column, row)), Role.Ground, sunk, turn, brightness: brightness);
        }

        if (blocker is not null)
        {
            Place(board.Footprint, Role.Structure, middle);
            PlaceBlocker(blocker, middle, column, row);
        }
        else if (mark == EmptyMark && !IsRiver(column))
        {
            Decorate(column, row, middle);
        }
    }

    private void PlaceBlocker(string figure, Vector3 middle, int column, int row)
    {
        // Only what is too tall shrinks, and in all directions alike: at a height of 2 and a limit
        // of 1.6 the scale is 0.8. An unknown figure counts as 0 high, and Place then skips it.
        var height = figures.Find(figure)?.MeshAt(MeshDetail.Coarse).Max.Y ?? 0;
        Place(figure, Role.Blocker, middle, (Noise.Hash(row, column) - 0.5f) * 0.5f, height > board.TallestBlocker ? board.TallestBlocker / height : 1);
    }

    private void Decorate(int column, int row, Vector3 middle)
    {
        var angle = Noise.Hash(column + 5, row + 8) * 6.28f;
        // A point on a circle of radius 0.5, pulled in to 0.36 on each axis, so that decor stands
        // near the edge of its tile and leaves the middle free.
        var nearEdge = Vector3.Clamp(new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)) / 2, new Vector3(-0.36f), new Vector3(0.36f));
        foreach (var decor in board.Decor)
        {
            // The names give each kind a chance of its own.
            if (Noise.Hash((column * 7) + decor.Figures.Length, (row * 5) + decor.Figures[0].Length) < decor.Chance)
            {
                Place(Pick(decor.Figures, Noise.Hash(row, column + 2)), Role.Prop, middle + nearEdge, angle * 3, 0.8f + (0.4f * Noise.Hash(column, row + 77)));
            }
        }
    }

    private void LayRim()
    {
        // The rim stays open in front and behind where the river passes; the sides are closed
        // along all rows.
        foreach (var column in Enumerable.Range(0, columns).Where(column => !IsRiver(column)))
        {
            Place(board.Rim, Role.Structure, new Vector3(column + 0.5f, 0, 0));
            Place(board.Rim, Role.Structure, new Vector3(column + 0.5f, 0, -rows), MathF.PI);
        }

        for (var row = 0; row < rows; row++)
        {
            Place(board.Rim, Role.Structure, new Vector3(0, 0, -row - 0.5f), -MathF.PI / 2);
            Place(board.Rim, Role.Structure, new Vector3(columns, 0, -row - 0.5f), MathF.PI / 2);
        }

        for (var corner = 0; corner < 4; corner++)
        {
            // Corners are counted front left, front right, back left, back right, but the turns go
            // round the board, so the last two take 3 and 2 quarters.
            Place(board.Corner, Role.Structure, new Vector3(corner % 2 * columns, 0, corner / 2 * -rows), corner switch { 0 => 0, 1 => 1, 2 => 3, _ => 2 } * MathF.PI / 2);
        }
    }

    private void PlaceProp(PropEntry prop)
    {
        var words = prop.Anchor.Split('-');
        // A side that the anchor does not name means the middle: "back-left" starts at (0, -rows),
        // "front" alone at (columns / 2, 0).
        float Fraction(string near, string far) => words.Contains(near) ? 0 : words.Contains(far) ? 1 : 0.5f;
        var at = prop.At + new Vector2(Fraction("left", "right") * columns, Fraction("front", "back") * -rows);
        Place(prop.Figure, Role.Prop, new Vector3(at.X, terrain.HeightAt(at.X, at.Y) + prop.Lift, at.Y), float.DegreesToRadians(prop.Turn), prop.Scale);
        // The claimed circle is 1.25 footprints wide, at least 0.5, and grows with the prop's
        // scale.
        taken.Add((at, MathF.Max(0.5f, 1.25f * (figures.Find(prop.Figure)?.Footprint ?? 0)) * prop.Scale));
    }

    private void Scatter(ScatterEntry scatter)
    {
        const int TriesForEach = 14;
        var seed = (uint)((scatter.Seed * 7919) + 17);
        // The product wraps round at 32 bits, and the upper 24 of them give a number from 0 to
        // just below 1. The order of calls decides the layout: one more or one less moves
        // everything strewn after it.
        float Next() => ((seed = (seed * 1664525) + 1013904223) >> 8) / 16777216f;
        var (far, placed) = (scatter.Far, 0);
        // Most tries may fail, so their number is limited; where room is short, fewer figures than
        // asked for are placed.
        for (var tries = 0; tries < scatter.Count * TriesForEach && placed < scatter.Count; tries++)
        {
            // Reaches further back than forward: with 6 rows and far at 4, z runs from -12 to 3.2.
            var at = new Vector2((Next() * (columns + (2 * far))) - far, (Next() * (rows + (2.3f * far))) - rows - (1.5f * far));
            var (figure, size, turn) = (Pick(scatter.Figures, Next()), float.Lerp(scatter.Scale.X, scatter.Scale.Y, Next()), Next() * 6.28f);
            // A placed figure claims its gap as radius, so two of one scatter stand at least 1.41
            // gaps apart.
            if (FootingFor(scatter, at.X, at.Y) is { } height
                && taken.TrueForAll(other => Vector2.Distance(other.At, at) * MathF.Sqrt(2) >= other.Radius + scatter.Gap))
            {
                taken.Add((at, scatter.Gap));
                placed++;
                Place(figure, Role.Prop, new Vector3(at.X, height, at.Y), turn, size, 0.92f + (0.16f * Next()));
            }
        }
    }

    /// <summary>The height at which a strewn figure stands; null where it does not belong.</summary>
    private float? FootingFor(ScatterEntry scatter, float x, float z)
    {
        var (away, fromRiver, height, level) = (terrain.Outside(x, z), terrain.FromRiver(x, z), terrain.HeightAt(x, z), terrain.Look.WaterLevel);
        if (away < scatter.Near || away > scatter.Far * 1.5f)
        {
            return null;
        }

        if (scatter.Side == ScatterSide.Water)
        {
            // Floats on the surface, and only where the ground lies deep enough below it.
            return height <= level - 0.14f ? level : null;
        }

        var isOnItsSide = scatter.Side switch
        {
            ScatterSide.River => fromRiver is >= 1.25f and <= 2.1f,
            _ when fromRiver < 1.5f => false,
            ScatterSide.Back => z <= -rows - 0.2f,
            ScatterSide.Front => z >= 0.4f,
            ScatterSide.Sides => z <= 0 && z >= -rows,
            _ => true,
        };
        // Where there is a shore, the ground must rise a little above the water. Figures sink in
        // by 0.02, so that no gap shows under them on uneven ground.
        return isOnItsSide && (terrain.Look.Shore is null || height >= level + 0.05f) ? height - 0.02f : null;
    }

    private void Place(string figure, Role role, Vector3 at, float turn = 0, float scale = 1, float brightness = 1)
    {
        if (figures.Find(figure) is not { } model)
        {
            return;
        }

        // The model is mirrored in x and the scene in z: half a turn lies between the two.
        var placement = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(MathF.PI - turn)
            * (role is Role.Prop or Role.Blocker ? slant : Matrix4x4.Identity) * Matrix4x4.CreateTranslation(at * toWorld);
        // Becomes the alpha of the vertices, by which they take on the light's GroundTint: ground
        // wholly, props mostly, structures and blockers not at all.
        var tinted = role switch { Role.Ground => 1, Role.Prop => 0.7f, _ => 0 };
        ChunkAt(at).Add(model.MeshAt(MeshDetail.Coarse), placement, brightness, tinted);
        lamps.AddRange(model.Lamps.Select(glow => glow.Lamp.Placed(placement)));
        if (role == Role.Blocker)
        {
            // Blockers go into their chunk and into this mesh as well, with the same placement, so
            // the two copies coincide.
            blockers.Add(model.MeshAt(MeshDetail.Coarse), placement, brightness, tinted);
        }

        if (model.Shadow > 0)
        {
            shadows.Add((placement.Translation, model.Shadow * scale));
        }
    }

    private ColoredMeshBuilder ChunkAt(Vector3 at)
    {
        // Rounds down, not towards zero, because authored z is mostly negative: -0.5 belongs to
        // square -1, while a cast alone would put it into square 0 with what lies before the
        // board.
        var square = ((int)MathF.Floor(at.X / ChunkSize), (int)MathF.Floor(at.Z / ChunkSize));
        return chunks.TryGetValue(square, out var chunk) ? chunk : chunks[square] = new ColoredMeshBuilder();
    }
}
