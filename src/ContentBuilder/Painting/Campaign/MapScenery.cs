/*
 * Fills a map with figures in two stages: landmarks go in first, unconditionally, then each
 * scatter rule makes random attempts that must find room among all that already stands. Accepted
 * figures join one shared list at once, so every later attempt is tested against them. Painting
 * then runs over that list twice, first for shadows and lamp pools, then for the figures
 * themselves. The list is not emptied afterwards, so each painting needs a new instance. The
 * random seed is fixed, and adding or reordering draws moves whatever is placed later.
 */
using System.Numerics;
using Fennow.ContentBuilder.Drawing;
using Fennow.Engine.World;
using static Fennow.ContentBuilder.Painting.Campaign.MapView;

namespace Fennow.ContentBuilder.Painting.Campaign;

/// <summary>All that stands on a map: finds each figure a place where it hides neither road nor stage, and paints them from far to near.</summary>
internal sealed class MapScenery(MapLook look, IReadOnlyDictionary<string, FigureModel> models, IReadOnlyList<Vector2> stages, Ribbon road, IReadOnlyList<Ribbon> waters)
{
    /// <summary>Around a stage, for its button and the heroes beside it.</summary>
    private const float StageRoom = 200;

    /// <summary>
    /// One unit for all scattered figures keeps the cache to a stamp per figure and turn; the true
    /// size is only applied when the stamp is painted.
    /// </summary>
    private const float ScatterUnit = 170;

    private static readonly int[] turns = [-25, 40];

    private readonly Dictionary<(string Figure, int Turn, float Unit), FigureStamp> stamps = [];
    private readonly List<Standing> standing = [];
    private readonly PainterRandom random = new(11);

    public void Paint(Canvas canvas)
    {
        // Landmarks must stand before anything is strewn, because scattered figures give way to
        // them and not the reverse.
        foreach (var landmark in look.Landmarks)
        {
            var size = UnitAt(landmark.At.Y) * landmark.Scale;
            var stamp = Stamp(landmark.Figure, landmark.Turn, size);
            standing.Add(new Standing(stamp, landmark.At, size, Room: stamp.Bounds.Width * size * 0.5f, IsLandmark: true));
        }

        Array.ForEach(look.Scatter, Strew);
        // All shadows come before the first figure, or the shadow of one would darken a neighbour
        // already painted.
        standing.ForEach(figure => PaintUnder(canvas, figure));
        foreach (var (stamp, foot, size, _, _) in standing.OrderBy(static figure => figure.Foot.Y))
        {
            var nearness = Nearness(foot.Y);
            // Haze fades from 0.55 at the horizon to nothing at a nearness of about 0.32. Shade
            // starts at 0.8 and reaches 0.32 at the lower edge, where nearness is 1.
            var veil = nearness < 0.8f ? HexColor.Of(look.Haze).At(MathF.Max(0, 0.55f - nearness * 1.7f)) : HexColor.Of(look.Shade).At(MathF.Min(0.6f, (nearness - 0.8f) * 1.6f));
            stamp.Paint(canvas, foot, size, veil);
        }
    }

    private void Strew(Scatter scatter)
    {
        for (var attempt = 0; attempt < scatter.Tries; attempt++)
        {
            // Far away there is room for more of them; the nearest stand below the edge, and show only their tops.
            var foot = new Vector2(random.Next() * (Width + 100) - 50, float.Lerp(Horizon + 6, Height + 130, MathF.Pow(random.Next(), 1.35f)));
            var stamp = Stamp(Pick(scatter.Figures), Pick(turns), ScatterUnit);
            var size = UnitAt(foot.Y) * float.Lerp(scatter.Scale.X, scatter.Scale.Y, random.Next());
            var figure = new Standing(stamp, foot, size, Room: scatter.Gap * size / 2);
            // The second term is 0 halfway down the map and 1 at the horizon and the lower edge,
            // so figures crowd there while noise alone makes the groves between.
            var grove = Noise.At(foot.X / 330 + 9, foot.Y / 210) + MathF.Pow(MathF.Abs(Nearness(foot.Y) * 2 - 1), 4);
            if (grove >= scatter.Clumps && HasRoom(figure, scatter.Floats))
            {
                standing.Add(figure);
            }
        }
    }

    private bool HasRoom(Standing figure, bool floats)
    {
        var (foot, radius) = (figure.Foot, figure.Stamp.Bounds.Width * figure.Size / 2);
        // Bounds.Top is negative above the foot, so this point lies 62% of the way up the figure.
        var crown = foot + new Vector2(0, figure.Stamp.Bounds.Top * figure.Size * 0.62f);
        // Needs at least one water, since Min over no floats throws.
        var fromWater = waters.Min(water => water.DistanceTo(foot));
        // With a radius of 30, a floating figure must be more than 42 inside the bank, any other
        // more than 26 away from it.
        return (floats ? fromWater < -radius - 12 : fromWater > 16 + radius / 3)
            && standing.TrueForAll(other => Distance(foot, other.Foot) > figure.Room + other.Room && !(other.IsLandmark && Hides(other)))
            && stages.All(stage => MathF.Min(Distance(foot, stage), Distance(crown, stage)) > MathF.Min(StageRoom, radius * 7) + radius / 2)
            && MathF.Min(road.DistanceTo(foot), road.DistanceTo(crown)) > 10 + radius * 0.8f;

        bool Hides(Standing other) => foot.Y > other.Foot.Y && Distance(crown, other.Foot) < other.Room * 0.7f + radius;
    }

    /// <summary>Its shadow, and the pools of light of its lamps.</summary>
    private void PaintUnder(Canvas canvas, Standing figure)
    {
        var (foot, bounds, size) = (figure.Foot, figure.Stamp.Bounds, figure.Size);
        var (radius, length) = (bounds.Width * size * 0.46f, -bounds.Top * size * 0.16f);
        canvas.Shadow(Shape.Ellipse(foot.X + length, foot.Y + length / 4, radius + length / 2, radius * 0.46f), HexColor.Of(look.Shade).At(0.42f), drop: 0, blur: 4 + radius / 6);
        foreach (var lamp in figure.Stamp.Lamps.Where(static lamp => lamp.Pool > 0).Take(1))
        {
            var pool = new Box(foot.X - lamp.Pool * size, foot.Y - lamp.Pool * size * Flatness, 2 * lamp.Pool * size, 2 * lamp.Pool * size * Flatness);
            canvas.Shine(Shape.Rectangle(pool), Fill.Spread(pool, 0.5f, 0.5f, 0.5f, (0, HexColor.Of(lamp.Color).At(0.3f * look.Lighting.Lamps)), (1, HexColor.Of(lamp.Color).At(0))));
        }
    }

    private FigureStamp Stamp(string figure, int turn, float unit) =>
        stamps.TryGetValue((figure, turn, unit), out var known) ? known : stamps[(figure, turn, unit)] = new FigureStamp(models[figure], turn, look.Lighting, unit);

    /// <summary>
    /// The cap keeps the index valid should the product reach the length; an empty array has no
    /// valid index.
    /// </summary>
    private T Pick<T>(T[] choices) => choices[Math.Min((int)(random.Next() * choices.Length), choices.Length - 1)];

    /// <param name="Size">The pixels of one tile.</param>
    /// <param name="Room">The radius that it keeps free.</param>
    private sealed record Standing(FigureStamp Stamp, Vector2 Foot, float Size, float Room, bool IsLandmark = false);
}
