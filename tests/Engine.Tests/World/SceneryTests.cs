/*
 * Checks what a Scenery makes of its scene file: where blockers stand, how night spreads over the
 * board and which light a camera gets. The constructor puts a one-stone figure and the scene Yard
 * into the files of the fixture, and the tests then build sceneries that name Yard. Day and night
 * differ in key colour and lamps, so that a change between them can be seen.
 */
using System.Numerics;
using Fennow.Engine.World;
using static Fennow.Engine.Tests.World.WorldFixture;

namespace Fennow.Engine.Tests.World;

public class SceneryTests
{
    private readonly WorldFixture stage = new();

    public SceneryTests()
    {
        stage.Files["figures/Stone.json"] = """{"id": "Stone", "parts": [{"size": [0.5, 0.5, 0.5]}]}""";
        stage.Files["scenes/Yard.json"] = """
            {
              "id": "Yard", "terrain": {},
              "board": {"tiles": ["Stone"], "rim": "Stone", "corner": "Stone", "marks": {"#": "Stone"}},
              "day": {"from": [0, 1, 1], "key": "#FFFFFF"}, "night": {"from": [0, 1, 1], "key": "#000000", "lamps": 1}
            }
            """;
    }

    [Fact]
    public void A_blocker_stands_on_the_tile_of_its_letter_with_the_far_row_first()
    {
        var scenery = stage.Build<Scenery>("""<Scenery scene="Yard" rows='[". . #", ". . ."]'/>""");

        // The mark # is in the third column of the first of two rows. Tiles are one unit wide, so
        // its centre is x = 2.5, and the first row is the far one, so z = 1.5.
        var blockers = scenery.Land!.Blockers;

        AssertNear(new Vector3(2.5f, 0, 1.5f), (blockers.Min + blockers.Max) / 2, within: 0.03f);
        // Rows of unequal length are refused when they are set.
        Assert.Throws<ArgumentException>(() => scenery.Rows = ["..", "."]);
    }

    [Fact]
    public void Night_runs_over_the_board_from_the_right_but_is_there_at_once_for_a_new_scenery()
    {
        var scenery = stage.Build<Scenery>("""<Scenery scene="Yard" rows='[". . . ."]'/>""");
        // The first scenery has to run by day before the global changes; the second is built
        // afterwards and so has its lamps at once.
        stage.Run(0.1);

        stage.Platform.World.Globals.SetFloat(Scenery.DayNight, 1);
        var late = stage.Build<Scenery>("""<Scenery scene="Yard"/>""");
        stage.Run(0.8);
        // After 0.8 seconds night has reached the right end at x = 3.5 but not yet the left end at
        // 0.5. By 1.61 seconds it has covered the board, and both sceneries have equal lighting.
        Assert.Equal((false, true), (scenery.IsLitAt(new Vector3(0.5f, 0, 0.5f)), scenery.IsLitAt(new Vector3(3.5f, 0, 0.5f))));
        Assert.Equal(1, late.Lighting.Lamps);

        stage.Run(0.81);
        Assert.Equal(late.Lighting, scenery.Lighting);
    }

    [Fact]
    public void Lights_ambient_and_fog_change_the_scenerys_light_but_not_that_of_a_stage_on_another_layer()
    {
        var (world, red) = (stage.Platform.World, new Color(1, 0, 0));
        var camera = stage.Build<Camera>("""<Object><Scenery scene="Yard"/><Camera/></Object>""");
        var stageCamera = stage.Build<Camera>("""<Camera layers="[8]" texture="stage"/>""");
        var overlayCamera = stage.Build<Camera>("""<Camera layers="[9]" depth="1"/>""");
        // Without a light the direction comes from the day of the scene, where [0, 1, 1] in the
        // file becomes (0, 1, -1) in the world.
        Assert.Equal(new Vector3(0, 1, -1), world.LightingOf(camera).From);

        stage.Build("""<Light color="#00FF00" intensity="0.5" rotation="90 0 0"/>""");
        world.Ambient = world.Fog = red;

        var lighting = world.LightingOf(camera);
        // A turn of 90 degrees about x points the light straight down, so it comes from above. Its
        // key is green times the intensity, 0.5; ambient becomes Sky and fog becomes Haze.
        AssertNear(Vector3.UnitY, Vector3.Normalize(lighting.From));
        Assert.Equal((new Color(0, 0.5f, 0), red, red), (lighting.Key, lighting.Sky, lighting.Haze));
        Assert.Equal(Lighting.Studio, world.LightingOf(stageCamera));
        Assert.Equal(red, world.LightingOf(overlayCamera).Sky);
    }
}
