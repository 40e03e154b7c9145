/*
 * Paints a chapter's whole map once and cuts it into slices. Paint works from back to front:
 * ranges, then ground, water and road clipped to the land, then bridges, scenery and motes. The
 * road and the waters are ribbons made once and shared by these steps, so that the road stops at a
 * bank, a bridge spans the gap and the scenery knows where both run. A single random source runs
 * through the ranges and the steps painted here, so adding, removing or reordering a draw changes
 * what is painted after it.
 */
using System.Numerics;
using Fennow.ContentBuilder.Drawing;
using Fennow.Engine;
using Fennow.Engine.World;
using static Fennow.ContentBuilder.Painting.Campaign.MapView;

namespace Fennow.ContentBuilder.Painting.Campaign;

/// <summary>The land of a chapter below its sky: ridges, ground, water, a road through its stages, and the figures of its boards.</summary>
internal sealed class MapPainter(MapLook look, IReadOnlyList<Vector2> stages, IReadOnlyDictionary<string, FigureModel> models)
{
    /// <summary>A whole map fits on no atlas.</summary>
    private const int Slices = 3;

    /// <summary>
    /// Half the road's width, in tiles, since a ribbon's points carry half widths: where a tile is
    /// 100 pixels, the road is 80 wide.
    /// </summary>
    private const float RoadWidth = 0.4f;

    private readonly PainterRandom random = new(7);
    private readonly Ribbon[] waters = [.. look.Waters.Select(static points => new Ribbon(points))];
    /// <summary>
    /// The road comes in from beyond the left edge and leaves beyond the right one, lower than the
    /// stage next to it: a first stage at (200, 600) puts its start at (-80, 690). There must be at
    /// least one stage.
    /// </summary>
    private readonly Ribbon road = new(
    [
        .. stages.Prepend(new Vector2(-80, stages[0].Y + 90)).Append(new Vector2(Width + 80, stages[^1].Y + 110))
            .Select(static place => new Vector3(place, UnitAt(place.Y) * RoadWidth)),
    ]);

    private readonly HexColor light = HexColor.Of(look.Light);
    private readonly HexColor shade = HexColor.Of(look.Shade);
    private readonly HexColor earth = HexColor.Of(look.Earth);

    /// <summary>The map from left to right, as "name-1" and so on. Their margins overlap, so that no seam shows.</summary>
    public IEnumerable<SpriteRecipe> Recipes(string name)
    {
        // Painted when the first slice needs it, then reused by the others. Painting anew for each
        // slice would go on in the random sequence, and the slices would not match.
        var whole = new Lazy<Layer>(() => new Layer(Width, Height, Paint));
        return Enumerable.Range(0, Slices).Select(slice =>
            new SpriteRecipe($"{name}-{slice + 1}", Width / Slices, Height, (canvas, box) => canvas.Moved(-slice * box.Width, 0, 1, () => canvas.Draw(whole.Value)))
            {
                Margin = 6,
                Scale = 1,
            });
    }

    /// <summary>
    /// The gradient is tied to the map and not to the filled shape, so a lake halfway down gets the
    /// colours of that depth.
    /// </summary>
    private static Fill Depth(Color[] colours) => Fill.Down(Horizon, Height, [.. colours.Select(HexColor.Of)]);

    private void Paint(Canvas canvas)
    {
        new HorizonPainter(canvas, random, HexColor.Of(look.Haze)).Paint(look.Ridges);
        var land = HorizonPainter.Swell(Horizon, height: 22, width: 420, seed: 3);
        canvas.Fill(land, Depth(look.Ground));
        canvas.Inside(land, () =>
        {
            PaintGround(canvas);
            PaintWater(canvas);
            PaintRoad(canvas);
            // Comes after ground, water and road so that all three fade towards the horizon;
            // bridges and scenery follow and stay clear of it.
            canvas.Fill(land, Fill.Down(Horizon - 20, Horizon + 260, HexColor.Of(look.Haze).At(0.6f), HexColor.Of(look.Haze).At(0)));
        });
        PaintBridges(canvas);
        new MapScenery(look, models, stages, road, waters).Paint(canvas);
        canvas.Fill(land, Fill.Down(Height - 240, Height, shade.At(0), shade.At(0.5f)));
        PaintMotes(canvas);
    }

    private void PaintGround(Canvas canvas)
    {
        foreach (var (place, unit) in Places(260))
        {
            var radius = unit * (0.6f + random.Next() * 1.6f);
            canvas.Shadow(Shape.Ellipse(place.X, place.Y, radius, radius * 0.36f), random.Next() < 0.55f ? light.At(0.2f) : shade.At(0.13f), drop: 0, blur: 14);
        }

        // Rolling land: each swell catches the light on its crest, and shades the hollow behind it.
        for (var (y, seed) = (Horizon + 110, 20); y < Height; y += UnitAt(y) * 2.1f, seed += 7)
        {
            var swell = HorizonPainter.Swell(y, height: UnitAt(y) * 1.5f, width: UnitAt(y) * 6, seed);
            // The shadow is moved up and kept outside the swell, so it darkens the land behind the
            // crest and not the swell itself.
            canvas.Outside(swell, () => canvas.Shadow(swell, shade.At(0.26f), drop: -14, blur: 44));
            canvas.Line(swell, light.At(0.22f), 4);
        }

        foreach (var (place, unit) in Places(2600))
        {
            var (x, y, blade) = (place.X, place.Y, unit * 0.09f);
            // Three blades in one zigzag stroke. At a unit of 100 the outer tips are 9 high and
            // the middle one 12.6.
            var tuft = Shape.Line((x - blade, y - blade), (x - blade / 3, y), (x, y - blade * 1.4f), (x + blade / 3, y), (x + blade, y - blade));
            canvas.Line(tuft, random.Next() < 0.5f ? light.At(0.3f) : shade.At(0.16f), unit / 50);
        }
    }

    private void PaintWater(Canvas canvas)
    {
        // Grown widens the outline, or narrows it when negative; drop moves it down.
        Shape All(float grown = 0, float drop = 0) => Shape.Joined(waters.Select(water => water.Outline(grown, drop)));
        canvas.Fill(All(grown: 18), light.At(0.35f));
        canvas.Fill(All(grown: 5), earth);
        canvas.Inside(All(), () =>
        {
            canvas.Fill(All(), shade.At(0.4f));
            // Each layer lies lower than the one before, within the same clip: 15 pixels of shade
            // stay visible under the upper bank, then a thin white line of foam where the water
            // starts.
            canvas.Fill(All(drop: 15), Palette.White.At(0.75f));
            canvas.Fill(All(grown: -6, drop: 16), Depth(look.Water));
            canvas.Shadow(All(grown: -26, drop: 20), shade.At(0.22f), drop: 0, blur: 26);
            // The distance is negative inside the water, so glints stay more than 26 pixels from
            // the bank.
            foreach (var (place, unit) in Places(2400).Where(spot => waters.Any(water => water.DistanceTo(spot.Place) < -26)))
            {
                var length = unit * (0.15f + random.Next() * 0.4f);
                canvas.Fill(Shape.Ellipse(place.X, place.Y + 10, length / 2, unit / 55), Palette.White.At(0.15f + random.Next() * 0.35f));
            }
        });
    }

    private void PaintRoad(Canvas canvas)
    {
        // Road and clearings are joined into one shape, so that no edge or shadow shows where they
        // meet. Each stage gets a flattened ellipse, 150 wide to either side before it is grown.
        Shape Paved(float grown, float drop = 0) => Shape.Joined(
            [road.Outline(grown, drop), .. stages.Select(stage => Shape.Ellipse(stage.X, stage.Y + drop, 150 + grown, (120 + grown) * Flatness))]);
        canvas.Outside(Shape.Joined(waters.Select(static water => water.Outline())), () =>
        {
            canvas.Shadow(Paved(grown: 14), shade.At(0.25f), drop: 0, blur: 14);
            canvas.Fill(Paved(grown: 6), earth);
            canvas.Fill(Paved(grown: 0, drop: 2), HexColor.Of(look.Road));
            canvas.Shadow(Paved(grown: -20), Palette.White.At(0.2f), drop: 2, blur: 14);
            // About two discs in five get a pebble, placed within the road's half width Z and
            // sized by it, so that pebbles shrink with distance.
            foreach (var disc in road.Discs.Where(_ => random.Next() < 0.4f))
            {
                var (x, y) = (disc.X + (random.Next() * 2 - 1) * disc.Z * 0.85f, disc.Y + (random.Next() * 2 - 1) * disc.Z * Flatness * 0.8f);
                var radius = disc.Z * (0.07f + random.Next() * 0.13f);
                canvas.Fill(Shape.Ellipse(x, y + 2, radius, radius * Flatness), earth.At(0.4f));
                canvas.Fill(Shape.Ellipse(x, y, radius, radius * Flatness), Palette.White.At(0.16f));
            }
        });
    }

    /// <summary>Planks across the road wherever it is over water, arched, between two ropes on posts.</summary>
    private void PaintBridges(Canvas canvas)
    {
        foreach (var water in waters)
        {
            // The 34 pixels let a bridge begin on dry land before the bank. The discs come in the
            // road's order, so the first and the last are its ends; all those near one water share
            // one bridge.
            var span = road.Discs.Where(disc => water.DistanceTo(disc.AsVector2()) < 34).ToList();
            if (span.Count == 0)
            {
                continue;
            }

            var (from, to) = (span[0].AsVector2(), span[^1].AsVector2());
            // Dividing by Flatness undoes the foreshortening, so that the right angle is taken on
            // the ground; across is then flattened again. It reaches 14 pixels past the road's
            // edge on both sides.
            var along = Vector2.Normalize((to - from) / new Vector2(1, Flatness));
            var across = new Vector2(-along.Y, along.X * Flatness) * (span[0].Z + 14);
            (float X, float Y) At(float fraction, float side, float lift = 0)
            {
                var place = Vector2.Lerp(from, to, fraction) + across * side;
                // The arch adds nothing at the ends and 26 pixels in the middle, where the sine is
                // 1.
                return (place.X, place.Y - lift - MathF.Sin(fraction * MathF.PI) * 26);
            }

            canvas.Shadow(Shape.Polygon(At(0, -1), At(1, -1), At(1, 1), At(0, 1)), shade.At(0.55f), drop: 16, blur: 12);
            // Planks are at least 20 pixels long along the road: a span of 210 gets 10 of 21 each.
            var planks = (int)(Vector2.Distance(from, to) / 20);
            for (var plank = 0f; plank < planks; plank++)
            {
                var (near, far) = (plank / planks, (plank + 1) / planks);
                // A negative lift lowers this shape by 9, and it shows below the board as its
                // thickness.
                canvas.Silhouette(Shape.Polygon(At(near, -1, -9), At(far, -1, -9), At(far, 1, -9), At(near, 1, -9)), "#4A2A20", 3);
                var board = Shape.Polygon(At(near, -1), At(far, -1), At(far, 1), At(near, 1));
                canvas.Fill(board, plank % 2 == 0 ? "#C98A50" : "#B57542");
                canvas.Line(board, "#5F3A24", 2.5f);
            }

            foreach (var side in (float[])[-1, 1])
            {
                canvas.Line(Shape.Line([.. Enumerable.Range(0, 13).Select(knot => At(knot / 12f, side, 30))]), "#F0DCB0", 5);
                foreach (var (x, y) in Enumerable.Range(0, 4).Select(post => At(post / 3f, side)))
                {
                    // A post reaches from 42 above the deck's edge to 6 below it. The rope hangs
                    // at 30, so the post stands 12 above it and covers it where they meet.
                    var post = Shape.Rounded(new Box(x - 6, y - 42, 12, 48), 5);
                    canvas.Silhouette(post, "#3A2018", 4);
                    canvas.Fill(post, Fill.Down(y - 42, y, "#C98A50", "#7F5638"));
                }
            }
        }
    }

    private void PaintMotes(Canvas canvas)
    {
        var tone = HexColor.Of(look.Motes);
        foreach (var (place, unit) in Places(300))
        {
            var radius = unit * (0.05f + random.Next() * 0.09f);
            // A bright core up to a fifth of the radius, a quick fall to a faint glow, then
            // nothing at the rim, so no edge shows.
            canvas.Fill(Shape.Circle(place.X, place.Y, radius), Fill.Around(place.X, place.Y, radius, (0.2f, tone.At(0.9f)), (0.36f, tone.At(0.25f)), (1, tone.At(0))));
        }
    }

    /// <summary>
    /// Evaluated lazily: each place draws its two numbers just before the loop's body draws its
    /// own. Going through the result twice would give different places.
    /// </summary>
    private IEnumerable<(Vector2 Place, float Unit)> Places(int count) =>
        from _ in Enumerable.Range(0, count)
        let place = new Vector2(random.Next() * Width, float.Lerp(Horizon, Height, random.Next()))
        select (place, UnitAt(place.Y));
}
