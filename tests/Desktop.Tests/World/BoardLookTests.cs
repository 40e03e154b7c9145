/*
 * Goes through the maps of the board sample, photographs each by day and by night, and compares
 * brightness and hue at points of the board and the land behind it. Look projects board
 * coordinates through the camera to find the pixels to read. The checks are collected while the
 * maps change and run together at the end, so one failure neither hides the others nor stops the
 * screenshots.
 */
using System.Numerics;
using Fennow.Engine.World;
using Fennow.Game.Core;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Samples.Matches;
using Color = Microsoft.Xna.Framework.Color;

namespace Fennow.Desktop.Tests.World;

[Collection(GraphicsFixture.Name)]
public sealed class BoardLookTests(GraphicsFixture graphics)
{
    /// <summary>Leaves a screenshot of each map by day and by night.</summary>
    [Fact]
    public void On_every_map_the_board_is_large_and_brighter_than_its_land_and_the_night_is_darker_with_a_hue_of_its_own() => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);
        drawing.Open("board");
        var sample = drawing.Platform.Scenes.FindAll<BoardSampleView>().Single();
        List<Action> checks = [];
        Dictionary<string, Vector3> hues = [];
        // The count is taken once, before the first turn. Each turn must end by day on the next
        // map, hence the second press of OnDayNight.
        for (var maps = GameEngine.Module<IDatabasesModule>().Maps.Keys.Count(); maps > 0; maps--)
        {
            var day = Look("day");
            Press(sample.OnDayNight);
            var night = Look("night");
            checks.Add(() => Assert.InRange(Brightness(night) / Brightness(day), 0.5f, 0.87f));
            var land = drawing.Platform.Scenes.FindAll<Scenery>().Single().Scene;
            if (HasOwnNight(land))
            {
                // Normalizing takes the brightness out, so that only the hue is compared.
                hues[land] = Vector3.Normalize(night);
            }

            Press(sample.OnDayNight);
            Press(sample.OnNextMap);
        }

        foreach (var (scene, hue) in hues)
        {
            checks.Add(() => Assert.DoesNotContain(hues, other => other.Key != scene && Vector3.Distance(other.Value, hue) < 0.05f));
        }

        Assert.Multiple([.. checks]);
        Assert.Empty(drawing.Errors);

        void Press(Action button)
        {
            button();
            // Lets the change of light or map finish before the next picture.
            drawing.Run(frames: 300);
        }

        // Gives the mean colour of the tiles on the opponent's side.
        Vector3 Look(string time)
        {
            drawing.Draw();
            var camera = drawing.Platform.World.MainCamera!;
            var scenery = drawing.Platform.World.SceneryOf(camera)!;
            var pixels = drawing.SaveScreenshot($"board-{scenery.Scene}-{time}");

            Vector3 OnScreen(float x, float z) => camera.WorldToScreen(scenery.Transform.ToWorld(new Vector3(x, 0, z)));
            Vector3 Seen(float x, float z) => ColorAt(pixels, OnScreen(x, z));
            var rows = scenery.Rows.Length;
            // The width in pixels of a tile in the last row, and the left edge of the board at its
            // near end, which must not lie outside the picture.
            var (farTile, nearLeft) = (OnScreen(1, rows - 0.5f).X - OnScreen(0, rows - 0.5f).X, OnScreen(0, 0).X);
            // Three columns in each row: i = 4 reads x 7.2 and z 1.2.
            var tiles = Enumerable.Range(0, 3 * rows).Select(i => Seen(6.2f + (i % 3), 0.2f + (i / 3))).Aggregate(Vector3.Add) / (3 * rows);
            // Three lines of 36 points behind the last row, a quarter of a tile apart: i = 40
            // reads x 1 and z rows + 2.
            var land = Enumerable.Range(0, 108).Select(i => Seen(i % 36 / 4f, rows + 1.5f + (i / 36 / 2f))).Aggregate(Vector3.Add) / 108;
            checks.Add(() => Assert.True(farTile >= 56 && nearLeft >= 0, $"{scenery.Scene}: tiles of {farTile} from {nearLeft}."));
            checks.Add(() => Assert.True(Brightness(tiles) > (time == "day" ? 1.4f : 1.2f) * Brightness(land), $"{scenery.Scene} by {time}: {tiles} in {land}."));
            return tiles;
        }
    });

    /// <summary>A land without one takes the light of the land that it is made from.</summary>
    private static bool HasOwnNight(string land) =>
        File.ReadAllText(Path.Combine(Installation.AuthoredContent, "scenes", $"{land}.json")).Contains("\"night\"", StringComparison.Ordinal);

    /// <summary>
    /// The picture is 540 wide and stored from the top, while y counts from the bottom: (10.5, 9.5)
    /// lies in row 950, at index 513010.
    /// </summary>
    private static Vector3 ColorAt(Color[] pixels, Vector3 place) => pixels[((959 - (int)place.Y) * 540) + (int)place.X].ToVector3().ToNumerics();

    /// <summary>
    /// The weights add up to 1, so white gives 1, and green counts most.
    /// </summary>
    private static float Brightness(Vector3 color) => Vector3.Dot(color, new Vector3(0.3f, 0.55f, 0.15f));
}
