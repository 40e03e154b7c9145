/*
 * Builds the land around a board out of noise and the numbers of a TerrainLook, from x and z alone
 * and with nothing stored in between. HeightAt is the base: it shapes hills, cliffs, shore and
 * river bed by the distances from Outside and FromRiver, and GroundAt and WaterAt draw on it for
 * slope, colour and depth. Triangles lays the grid and yields ground and water from these. The
 * board spans x from 0 to columns and z from 0 back to -rows, so z above 0 is in front.
 */
using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>The ground and the water around a board, in the authored space of scenes.</summary>
internal sealed class Terrain(TerrainLook look, int columns, int rows)
{
    private const float Cell = 0.4f;
    private const int Margin = 9;

    /// <summary>The camera looks that way and sees further.</summary>
    private const int MarginBehind = 17;

    private static readonly Color shallows = Color.FromHex("#C8E8E8");

    public TerrainLook Look => look;

    private bool HasWater => look.River is not null || look.Shore is not null;

    /// <summary>How far a place is from the board.</summary>
    public float Outside(float x, float z) =>
        new Vector2(MathF.Max(MathF.Max(-x, x - columns), 0), MathF.Max(MathF.Max(z, -rows - z), 0)).Length();

    /// <summary>How far a place is from the middle of the river, in halves of its width.</summary>
    public float FromRiver(float x, float z)
    {
        if (look.River is not { } river)
        {
            return float.PositiveInfinity;
        }

        var away = Outside(river, z);
        // The winding fades out towards the board, so that the river crosses it in a straight line
        // under the bridges.
        var winding = MathF.Sin(MathF.Abs(z) * 0.55f) * 0.9f * Ease.Step(0.3f, 3, away);
        // The bank is at 1: with a width of 1.5, a place beside the board's tiles 1.5 from the
        // middle gives 1.5 / 0.75 = 2. Away from the board the river widens by 12% per unit.
        return MathF.Abs(x - river - winding) / (look.RiverWidth / 2 * (1 + (0.12f * away)));
    }

    public float HeightAt(float x, float z)
    {
        var (away, grain, isInFront) = (Outside(x, z), look.Grain, z > 0);
        var bump = (Noise.At((x * grain) + 7, (z * grain) + 3) * 0.65f) + (Noise.At(x * grain * 2.3f, (z * grain * 2.3f) + 9) * 0.35f);
        var hill = Ease.Step(look.Rise.X, look.Rise.Y, away) * look.Hill * (isInFront ? 0.45f : 1) * (0.25f + (1.3f * bump));
        var height = hill - look.Drop + ((bump - 0.5f) * 0.16f * Ease.Step(0.5f, 1.5f, away));
        if (isInFront)
        {
            var (edge, cliffs) = (z + ((Noise.At((x * 0.55f) + 3, 5) - 0.5f) * 1.6f), look.Cliffs);
            // Two terraces: a depth of 2.8 drops the land by 1.4 and further out by another 2.24,
            // so 3.64 in all.
            height -= cliffs.Z * ((0.5f * Ease.Step(cliffs.X, cliffs.X + 1, edge)) + (0.8f * Ease.Step(cliffs.Y, cliffs.Y + 1.2f, edge + bump)));
        }

        if (look.Shore is { } shore)
        {
            height -= Ease.Step(shore.X, shore.Y, away + ((bump - 0.5f) * 2.4f)) * shore.Z;
        }

        // Comes last, so that the river cuts through hills and cliffs alike, with its bed 0.35
        // below the water. Without a river the distance is infinite and the height stays.
        return float.Lerp(look.WaterLevel - 0.35f, height, Ease.Step(0.7f, 2.2f, FromRiver(x, z)));
    }

    public IEnumerable<(ColoredVertex A, ColoredVertex B, ColoredVertex C)> Triangles()
    {
        // The cast cuts off a part of a cell: 5 columns give 23 / 0.4 = 57.5, so 57 cells, and the
        // land ends 0.2 short at the right.
        var (across, deep) = ((int)((columns + (2 * Margin)) / Cell), (int)((rows + Margin + MarginBehind) / Cell));
        var corners = new ColoredVertex[across + 1, deep + 1];
        for (var i = 0; i <= across; i++)
        {
            for (var j = 0; j <= deep; j++)
            {
                // Away from the board the grid loosens, so that it does not show.
                var (x, z) = PlaceOf(i, j);
                var slack = Ease.Step(0.3f, 1.4f, Outside(x, z)) * Cell * 0.3f;
                // A corner is moved once and then shared by the cells around it, so no cracks
                // open. It moves by 0.06 at most along x and z, too little to fold a cell.
                corners[i, j] = GroundAt(x + ((Noise.Hash(i, j) - 0.5f) * slack), z + ((Noise.Hash(i + 50, j) - 0.5f) * slack));
            }
        }

        for (var i = 0; i < across; i++)
        {
            for (var j = 0; j < deep; j++)
            {
                var (a, b, c, d) = (corners[i, j], corners[i + 1, j], corners[i + 1, j + 1], corners[i, j + 1]);
                var (x, z) = PlaceOf(i, j);
                if (!IsUnderTiles(x + (Cell / 2), z + (Cell / 2)))
                {
                    var isEven = (i + j) % 2 == 0;
                    // The diagonals alternate like a chessboard, so that the slopes show no common
                    // grain. The corners run counterclockwise as seen from above.
                    yield return isEven ? (a, d, c) : (a, d, b);
                    yield return isEven ? (a, c, b) : (b, d, c);
                }

                // Asked apart from the ground, since a cell at the bank needs both. Water uses the
                // grid's unmoved places, so its cells meet without gaps.
                if (HasWater && MathF.Min(MathF.Min(a.Position.Y, b.Position.Y), MathF.Min(c.Position.Y, d.Position.Y)) <= look.WaterLevel)
                {
                    var (farX, farZ) = PlaceOf(i + 1, j + 1);
                    (a, b, c, d) = (WaterAt(x, z), WaterAt(farX, z), WaterAt(farX, farZ), WaterAt(x, farZ));
                    yield return (a, d, c);
                    yield return (a, c, b);
                }
            }
        }
    }

    private (float X, float Z) PlaceOf(int i, int j) => ((i * Cell) - Margin, (j * Cell) - rows - MarginBehind);

    private bool IsUnderTiles(float x, float z) =>
        x > 0.6f && x < columns - 0.6f && z < -0.6f && z > 0.6f - rows && (look.River is not { } river || MathF.Abs(x - river) > 1.2f);

    private ColoredVertex GroundAt(float x, float z)
    {
        const float Step = 0.25f;
        var height = HeightAt(x, z);
        var normal = new Vector3(HeightAt(x - Step, z) - HeightAt(x + Step, z), 2 * Step, HeightAt(x, z - Step) - HeightAt(x, z + Step));
        var mix = (Noise.At((x * 0.5f) + 20, z * 0.5f) * 0.7f) + (Noise.At(x * 1.7f, z * 1.7f) * 0.3f);
        // A mix of 0 gives the first colour, 0.5 the second and 1 the third; 0.25 lies halfway
        // between the first two.
        var color = Color.Lerp(look.Colours[1], look.Colours[mix < 0.5f ? 0 : 2], MathF.Abs((mix * 2) - 1));
        if (HasWater)
        {
            color = Color.Lerp(look.Cliff, color, Ease.Step(look.WaterLevel - 0.02f, look.WaterLevel + 0.14f, height));
        }

        color = Color.Lerp(look.Path.Brighter(0.9f + (0.2f * mix)), color, Ease.Step(0.3f, 0.62f, FromPath(x, z) + ((mix - 0.5f) * 0.3f)));

        // Where it is steep the rock shows, in layers by height.
        normal = Vector3.Normalize(normal);
        color = Color.Lerp(color, look.Cliff.Brighter(0.8f + (0.14f * MathF.Sin(height * 7)) + (0.2f * mix)), Ease.Step(0.78f, 0.5f, normal.Y));
        var light = 150 + (105 * Ease.Step(0.1f, 1.1f, Outside(x, z)));
        return new ColoredVertex(new Vector3(x, height, z), normal, color.ToBytes(), Light: (byte)light);
    }

    private float FromPath(float x, float z)
    {
        var (place, nearest) = (new Vector2(x - (columns / 2f), z + rows), float.PositiveInfinity);
        foreach (var line in look.Paths)
        {
            for (var i = 1; i < line.Length; i++)
            {
                var (from, to) = (line[i - 1], line[i]);
                // The clamp keeps the nearest point between the two ends; without it a path would
                // run on endlessly past them.
                var fraction = Math.Clamp(Vector2.Dot(place - from, to - from) / Vector2.DistanceSquared(from, to), 0, 1);
                nearest = MathF.Min(nearest, Vector2.Distance(place, Vector2.Lerp(from, to, fraction)));
            }
        }

        return nearest;
    }

    private ColoredVertex WaterAt(float x, float z)
    {
        var wave = Noise.At(x * 1.1f, z * 0.7f);
        var shallow = Ease.Step(-0.45f, -0.02f, HeightAt(x, z) - look.WaterLevel);
        return new ColoredVertex(
            new Vector3(x, look.WaterLevel, z),
            Vector3.Normalize(new Vector3((wave * 0.3f) - 0.15f, 1, (Noise.At(x + 30, z) * 0.3f) - 0.15f)),
            Color.Lerp(look.Water.Brighter(0.82f + (0.3f * wave)), shallows, shallow * 0.3f).WithAlpha(0.2f).ToBytes(),
            Gloss: 200);
    }
}
