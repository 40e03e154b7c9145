/*
 * Checks what the frame renderer paints, mostly by building a small world or screen from markup
 * and probing pixels. Probes are given in reference pixels from the centre, with y upwards, on a
 * picture of 1080 by 1920. Tests that go through Paint get the authored content and a final check
 * for errors, while those that need the device itself call graphics.Run and set up their own
 * fixture. Where the renderer reuses earlier images, its frame is compared with that of a new
 * FrameRenderer, which has none to reuse, so a stale image shows up as a difference.
 */
using System.Numerics;
using Fennow.Engine.Assets;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Core;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;
using Texture = Fennow.Engine.World.Texture;

namespace Fennow.Desktop.Tests.World;

[Collection(GraphicsFixture.Name)]
public class WorldRendererTests(GraphicsFixture graphics)
{
    /// <summary>Looks down on the ground, where a unit is 100 reference pixels.</summary>
    private const string FromAbove = """<Camera isFlat="true" flatHeight="19.2" position="0 10 0" rotation="90 0 0" background="#000000"/>""";

    /// <summary>The edge of a triangle is rounded differently in another place of a target.</summary>
    private const int RoundedPixels = 100;

    [Fact]
    public void A_frame_is_drawn_anew_only_after_a_change_or_while_it_shows_a_world() => Paint(drawing =>
    {
        var image = drawing.Show("""<Image name="plate" size="200 200"/>""").Find("plate")!;
        drawing.Draw();
        // Show has already drawn the plate and nothing has changed since, so this draw must keep
        // the frame it has.
        Assert.False(drawing.HasDrawnAnew);

        image.SetActive(false);
        drawing.Draw();
        // Hiding the plate has to count as a change, or its old pixels would still be at the
        // centre.
        Assert.Equal(FrameRenderer.Backdrop, drawing.At(0, 0));

        var world = drawing.ShowWorld($"""{FromAbove}<Decal name="mark" color="#FF0000" scale="4"/>""");
        // Seen from above, world x runs to the right and world z upwards. At x = 4 the mark, 4
        // units wide, covers 200 to 600 pixels, and the probe at 400 is its middle.
        world.Find("mark")!.Transform.Position = new Vector3(4, 0, 0);
        drawing.Draw();
        Assert.Equal(Color.Red, drawing.At(400, 0));

        world.SetActive(false);
        drawing.Draw();
        // The world's camera clears to black, so finding the backdrop here shows that the camera's
        // picture went away along with the mark.
        Assert.Equal(FrameRenderer.Backdrop, drawing.At(400, 0));
    });

    /// <summary>
    /// The portrait and the landscape size run through the same steps. The long-lived renderer
    /// draws once after each change, and the result must match a whole new drawing at once, not
    /// some frames later.
    /// </summary>
    [Theory]
    [InlineData(540, 960)]
    [InlineData(1600, 900)]
    public void Where_a_world_moves_the_frame_is_the_same_as_one_that_is_drawn_as_a_whole(int width, int height) => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);
        drawing.Platform.Screen.Resize(width, height);
        var world = drawing.ShowWorld("""
            <Object>
              <Scenery scene="MapMeadow" rows='[".....", ".#...", "....."]'/>
              <Camera name="eye" position="2.5 12 -9" rotation="50 0 0"/>
              <Figure name="gnome" model="MadGnome" stance="Unit" position="1.5 0 0.5" outlineColor="#FFFFFF"/>
              <Figure name="doll" model="PlushDoll" stance="Unit" position="3.5 0 2.5"/>
              <Particles texture="spark" position="4 0.5 1" rate="8" duration="4" loops="true"/>
              <Decal name="mark" color="#FF000080" position="0.5 0.05 2.5"/>
              <Camera layers="[3]" texture="stage" textureSize="400 400" isFlat="true" flatHeight="2" position="0 0.6 -10"/>
              <Figure layer="3" model="MadGnome" stance="CloseUp"/>
              <Screen><Texture texture="stage" size="400 400" offset="200 -600" rotation="15"/></Screen>
            </Object>
            """);
        // The images of what stands still have to be in use before the first change, otherwise the
        // steps would compare two full drawings and prove little.
        Rest();
        // The steps build on each other, so their order matters. The doll is recoloured before it
        // is destroyed and cannot be looked up afterwards, and the mark is hidden, shown again and
        // then moved. The empty first step compares the frame at rest. Rest comes back near the
        // end so that the last move also starts from settled images, this time at the camera's new
        // place.
        Action[] changes =
        [
            static () => { },
            () => world.Find("gnome")!.Transform.Position += new Vector3(1, 0, 0),
            () => world.Find("mark")!.SetActive(false),
            () => world.Find("doll")!.Get<Figure>()!.Color = Engine.Color.White.WithAlpha(0.5f),
            () => drawing.Platform.World.MainCamera!.Shift = new Vector2(0.01f, 0),
            () => drawing.Platform.World.MainCamera!.Shift = Vector2.Zero,
            () => world.Find("doll")!.Destroy(),
            () => world.Find("mark")!.SetActive(true),
            () => world.Find("eye")!.Transform.Position += new Vector3(0.5f, 0, 0),
            () => world.Find("mark")!.Transform.Position += new Vector3(1, 0, 0),
            Rest,
            () => world.Find("mark")!.Transform.Position += new Vector3(1, 0, 0),
        ];
        foreach (var change in changes)
        {
            change();
            drawing.Draw();
            AssertLikeWhole(drawing, device);
        }

        void Rest() => DrawUntilRest(drawing);
    });

    /// <summary>
    /// The stage texture is shown twice with a half-transparent veil in between, so a renderer that
    /// reuses layers must still blend them in the right order. Particles on the stage keep its
    /// picture changing while most of the menu stands still.
    /// </summary>
    [Fact]
    public void A_menu_in_which_a_camera_shows_a_hero_is_the_same_as_one_that_is_drawn_as_a_whole() => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);
        var world = drawing.ShowWorld("""
            <Object>
              <Camera layers="[3]" texture="stage" textureSize="400 400" isFlat="true" flatHeight="2" position="0 0.6 -10"/>
              <Figure layer="3" model="MadGnome" stance="CloseUp"/>
              <Particles layer="3" texture="spark" position="0 0.5 0" rate="8" duration="4" loops="true"/>
              <Screen>
                <Image name="sky" sprite="panel" size="900 1500"/>
                <Particles name="snow" active="false" order="1" texture="dot" scale="100" rate="8" duration="4" loops="true"/>
                <Canvas isOrderedAlone="true" order="2">
                  <Texture name="first" texture="stage" size="400 400" offset="-200 300"/>
                  <Image name="veil" color="#00F8" size="500 500"/>
                  <Texture name="second" texture="stage" size="400 400" offset="200 -300"/>
                  <Text value="Fennow" fontSize="90"/>
                </Canvas>
              </Screen>
            </Object>
            """);
        DrawUntilRest(drawing);
        // The second empty step follows the hiding of the first texture: a frame without any
        // change must not bring back an image from before it.
        Action[] changes =
        [
            static () => { },
            () => world.Find("veil")!.Get<Image>()!.Color = new Engine.Color(0, 1, 0, 0.3f),
            () => ((RectTransform)world.Find("sky")!.Transform).AnchoredPosition += new Vector2(30, 50),
            () => world.Find("first")!.SetActive(false),
            static () => { },
            () => world.Find("sky")!.SetActive(false),
            () => world.Find("first")!.SetActive(true),
            () =>
            {
                world.Find("snow")!.SetActive(true);
                // Snow lies between the sky and the canvas, so it changes what may be kept as one
                // image. The frame is compared after the renderer has settled on the new division.
                DrawUntilRest(drawing);
            },
        ];
        foreach (var change in changes)
        {
            change();
            drawing.Draw();
            AssertLikeWhole(drawing, device);
        }
    });

    /// <summary>
    /// Both cases switch to the same virtual camera, and only the director's resting camera
    /// differs. Going from 12 to 10 units away adds no triangles by itself, so more than twice as
    /// many means that a finer mesh was drawn.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("resting=\"lookout\"", true)]
    public void Who_stands_in_the_middle_of_a_close_up_is_drawn_finely(string resting, bool isCloseUp) => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);
        drawing.Platform.Assets.Add(new FolderSource(Installation.AuthoredContent));
        var world = drawing.ShowWorld($"""
            <Object>
              <CameraDirector {resting} blendSeconds="0"><Camera/></CameraDirector>
              <VirtualCamera name="lookout" position="0 0.5 -12"/>
              <VirtualCamera name="closeUp" active="false" position="0 0.5 -10"/>
              <Figure model="MadGnome"/>
            </Object>
            """);
        drawing.Platform.World.Figures.Find("MadGnome")!.MeshAt(MeshDetail.Fine);
        var before = Triangles();
        world.Find("closeUp")!.SetActive(true);

        Assert.Equal(isCloseUp, Triangles() > 2 * before);

        // The device's count goes on from draw to draw, so the cost of one draw is the difference
        // around it. The two frames before let the change of camera take effect, and lie outside
        // the measurement.
        long Triangles()
        {
            drawing.Run(frames: 2);
            var drawn = device.Metrics.PrimitiveCount;
            drawing.Draw();
            return device.Metrics.PrimitiveCount - drawn;
        }
    });

    [Fact]
    public void Flat_zones_lie_in_their_order_then_in_that_of_their_showing_and_under_the_figures() => Paint(drawing =>
    {
        var world = drawing.ShowWorld($"""
            {FromAbove}
            <Figure model="MadGnome" scale="2"/>
            <Decal color="#00FF00" position="3 0 0" order="1"/>
            <Decal name="red" color="#FF0000" scale="8" position="0 0.01 0"/>
            <Decal color="#0000FF" scale="6"/>
            """);
        // At 280 all three zones overlap and green wins by its order of 1. At 200 blue and red
        // share an order, and blue wins because it was shown later, although red lies 0.01 higher.
        // At 380 just red reaches, being 8 units wide against 6.
        Assert.Equal([Color.Lime, Color.Blue, Color.Red], [drawing.At(280, 0), drawing.At(200, 0), drawing.At(380, 0)]);
        // The blue zone has no red in it, so any red at the centre comes from the figure standing
        // above it.
        Assert.NotEqual(0, drawing.At(0, 0).R);

        // Hiding and showing again makes red the latest, even without a draw in between, so it now
        // covers blue at the same point.
        world.Find("red")!.SetActive(false);
        world.Find("red")!.SetActive(true);
        drawing.Draw();
        Assert.Equal(Color.Red, drawing.At(200, 0));
    });

    [Fact]
    public void A_texture_lies_upright_and_a_higher_camera_draws_its_own_layers_over_a_lower_one() => Paint(drawing =>
    {
        // White fills the quarter where x and y are both above 0.5, which makes a flip along
        // either axis visible.
        drawing.Platform.World.Textures["corner"] = Texture.Paint(8, 8, static at => at is { X: > 0.5f, Y: > 0.5f } ? Engine.Color.White : Engine.Color.Clear);

        drawing.ShowWorld($"""
            <Camera depth="1" layers="[3]" isFlat="true" flatHeight="19.2" position="0 0 -10"/>
            <Sprite layer="3" texture="corner" scale="4"/>
            {FromAbove}
            <Decal color="#FF0000" scale="4"/>
            """);

        // The sprite covers -200 to 200, so (100, 100) falls on the white quarter. The other two
        // points are clear in the texture and show the red of the lower camera, which also proves
        // that the upper camera doesn't wipe what is beneath. It is drawn last because of its
        // depth, though it stands first in the markup.
        Assert.Equal([Color.White, Color.Red, Color.Red], [drawing.At(100, 100), drawing.At(-100, 100), drawing.At(100, -100)]);
    });

    [Fact]
    public void A_camera_without_layers_only_clears_the_screen_behind_the_others() => Paint(drawing =>
    {
        drawing.ShowWorld("""
            <Camera layers="[]" depth="-1" background="#0000FF"/>
            <Camera name="seeing" isFlat="true" position="0 0 -5"/>
            <Sprite color="#FF0000"/>
            """);
        // The seeing camera has no background of its own, so beside the sprite the blue of the
        // camera at depth -1 remains.
        Assert.Equal([Color.Red, Color.Blue], [drawing.At(0, 0), drawing.At(400, 0)]);

        // The main camera is the one that sees the sprite. Without it the centre must turn blue,
        // so the clearing camera has to go on working alone.
        drawing.Platform.World.MainCamera!.Object.Destroy();
        drawing.Run(frames: 1);
        drawing.Draw();
        Assert.Equal(Color.Blue, drawing.At(0, 0));
    });

    [Fact]
    public void A_screen_shows_a_cameras_view_and_has_meshes_between_its_canvases_inside_its_masks() => Paint(drawing =>
    {
        drawing.ShowWorld("""
            <Camera texture="stage" textureSize="200" isFlat="true" flatHeight="2" position="0 0 -5" background="#0000FF"/>
            <Sprite color="#FFFFFF" position="0.5 0.5 0"/>
            """);

        drawing.Show("""
            <Texture texture="stage" size="200 200" offset="0 600"/>
            <Image color="#FF0000" size="900 400"/>
            <Canvas isOrderedAlone="true" order="2"><Image color="#0000FF" size="100 100"/></Canvas>
            <Area class="RectMask" size="600 600"><Sprite color="#00FF00" scale="800 200 1" order="1"/></Area>
            """);

        // The stage shows 2 units in 200 pixels, so the sprite at (0.5, 0.5) fills its upper right
        // quarter. With the texture centred at y = 600, 650 lies in that quarter and 550 below it
        // on the blue background.
        Assert.Equal([Color.White, Color.Blue], [drawing.At(50, 650), drawing.At(50, 550)]);
        // The green mesh has order 1, which puts it over the red image and under the blue canvas
        // of order 2. Unmasked it would reach to 400, but the mask of 600 ends at 300, so 350 is
        // red.
        Assert.Equal([Color.Blue, Color.Lime, Color.Red], [drawing.At(0, 0), drawing.At(200, 0), drawing.At(350, 0)]);
    });

    [Fact]
    public void A_beam_reaches_as_far_as_it_is_stretched_and_a_trail_follows_its_object() => Paint(drawing =>
    {
        var world = drawing.ShowWorld($"""{FromAbove}<Beam position="0 1 0" rotation="0 90 0" scale="1 1 3"/><Trail name="trail" position="0 1 4" width="1"/>""");
        world.Find("trail")!.Transform.Position = new Vector3(-3, 1, 4);
        drawing.Draw();

        // Turned by 90 degrees and stretched to 3, the beam runs from 0 to 300 along x. The trail
        // joins the old and new places of its object at y = 400 and is 100 wide, so -150 is lit
        // there and 480 is outside.
        Assert.All([drawing.At(280, 0), drawing.At(-150, 400)], static lit => Assert.True(lit.R > 200));
        Assert.All([drawing.At(320, 0), drawing.At(-20, 0), drawing.At(-150, 480)], static dark => Assert.Equal(Color.Black, dark));
    });

    [Fact]
    public void The_land_is_drawn_part_by_part_and_in_the_end_looks_as_if_it_had_just_been_drawn() => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);
        drawing.Open("figures-board");
        var (world, camera) = (drawing.Platform.World, drawing.Platform.World.MainCamera!);

        // The most draw calls that a frame needs beyond those of a frame at rest.
        long MostCalls(int frames, Action? change = null) => Enumerable.Range(0, frames).Max(_ =>
        {
            // The change is made before the count is read, so any draw calls it causes itself are
            // left out.
            change?.Invoke();
            var before = device.Metrics.DrawCount;
            drawing.Draw();
            return device.Metrics.DrawCount - before;
        });
        (double Average, int Pixels) DifferenceToNewImage()
        {
            using var afresh = new FrameRenderer(device, drawing.Platform);
            // Both renderers compose within the same frame of the platform. In separate frames,
            // whatever moves by itself would differ and hide the fault being looked for.
            drawing.Platform.RunFrame(() =>
            {
                drawing.Renderer.Compose();
                afresh.Compose();
            });
            var pixels = new Color[afresh.Frame.Width * afresh.Frame.Height];
            afresh.Frame.GetData(pixels);
            return Difference(drawing.Pixels(), pixels);
        }

        // These frames bring the land to rest, and their count is dropped. The next two give the
        // cost of a frame at rest.
        MostCalls(40);
        var atRest = MostCalls(2);
        var still = drawing.At(0, 450);
        camera.Shift = new Vector2(0.1f, 0);

        // What lies on the ground is drawn too, of which a frame at rest has an image.
        var aPart = Math.Max(atRest, MostCalls(2)) + 12;
        // A shift of 0.1 is a tenth of the width of 1080, so what was at 0 is now at 108. The
        // colour must be equal at once, as the kept picture is moved along.
        Assert.Equal(still, drawing.At(108, 450));
        camera.Shift = Vector2.Zero;

        // The camera moves before each frame, and each must draw something yet stay within the
        // cost of a part, which is the dearer of a resting and a shifted frame plus 12 calls.
        Assert.InRange(MostCalls(10, () => camera.Transform.Position += new Vector3(0.05f, 0, 0.05f)), 1, aPart);
        // The lower bound matters as much as the upper: right after the movement the picture has
        // to lag a little, or the land was drawn whole. Forty quiet frames later it must have
        // caught up.
        Assert.InRange(DifferenceToNewImage().Average, 0.1, 4);
        Assert.InRange(MostCalls(40), 1, aPart);
        Assert.InRange(DifferenceToNewImage().Pixels, 0, RoundedPixels);

        world.Globals.SetFloat(Scenery.DayNight, 1);
        // A change of the light makes the whole land out of date, which is again worked off in
        // parts, with one more call allowed per frame.
        Assert.InRange(MostCalls(100), 1, aPart + 1);
        Assert.InRange(DifferenceToNewImage().Pixels, 0, RoundedPixels);
    });

    [Fact]
    public void Every_scene_and_every_clip_can_be_drawn() => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);
        drawing.Open("figures-board");
        var show = drawing.Platform.Scenes.FindAll<Game.Samples.FigureGallery>().Single();
        foreach (var clip in (string[])["attack", "cast", "death", "walk", "shoot", "spawn"])
        {
            show.ShowNextBoard();
            show.Play(clip);
            drawing.Run(frames: 20);
            drawing.Draw();
            // More than 10,000 different colours rule out an empty or evenly filled picture. Each
            // clip is looked at 20 frames in, on a board of its own.
            Assert.True(drawing.SaveScreenshot($"scene-{show.Scenery.Scene}").Distinct().Count() > 10_000);
        }

        Assert.Empty(drawing.Errors);
    });

    [Fact]
    public void Particles_light_up_the_world_and_a_screen_and_a_thin_figure_lets_the_ground_through() => Paint(drawing =>
    {
        // One particle that neither moves nor soon dies, so its pixels can be probed without
        // regard to time.
        const string Still = """burst="1" speed="0" size="1" life="9" texture="dot" color="#00FF00" """;
        drawing.ShowWorld($"""
            {FromAbove}
            <Decal color="#0000FF" scale="20"/>
            <Particles {Still} position="3 1 0" blend="Additive"/>
            <Particles {Still} position="3 1 2"/>
            <Figure model="Boulder" scale="3" position="0 0 5" color="#FF000080" castsShadow="false"/>
            """);
        drawing.Show($"""<Particles {Still} position="-300 0 0" scale="100" blend="Alpha"/><Figure model="Snowman" scale="300" position="0 -700 0"/>""");

        // Added to the blue ground, green gives cyan, while the alpha blend on the screen puts
        // pure green over it.
        Assert.Equal([Color.Cyan, Color.Lime], [drawing.At(300, 0), drawing.At(-300, 0)]);
        Assert.True(drawing.At(300, 200) is { G: 255, B: > 60 and < 160 });
        // The boulder's alpha of 80 hex is about a half, so the ground's blue of 255 falls to
        // about 128. It casts no shadow, which would darken that value.
        Assert.True(drawing.At(0, 500) is { R: > 30, B: > 120 and < 160 });
        Assert.True(drawing.At(0, -620).G > 100);
    });

    [Fact]
    public void A_camera_effect_shows_the_whole_view_as_its_negative() => Paint(drawing =>
    {
        var world = drawing.ShowWorld("""
            <Camera position="0 0 -10" background="#000000"><Object name="negative" class="CameraEffect" active="false"/></Camera>
            <Sprite color="#FF0000"/>
            """);
        Assert.Equal([Color.Red, Color.Black], [drawing.At(0, 0), drawing.At(530, 950)]);

        world.Find("negative")!.SetActive(true);
        drawing.Draw();
        // Red turns to cyan and black to white. Two opposite corners are probed so that an effect
        // covering part of the view fails.
        Assert.Equal([Color.Cyan, Color.White, Color.White], [drawing.At(0, 0), drawing.At(530, 950), drawing.At(-530, -950)]);
    });

    /// <summary>Until the land has been drawn part by part, and images are in use of what stands still.</summary>
    private static void DrawUntilRest(DrawingFixture drawing)
    {
        for (var i = 0; i < 60; i++)
        {
            drawing.Draw();
        }
    }

    private static void AssertLikeWhole(DrawingFixture drawing, GraphicsDevice device)
    {
        // Composing outside a platform frame lets no time pass, so both pictures show the same
        // moment.
        using var whole = new FrameRenderer(device, drawing.Platform);
        whole.Compose();
        var pixels = new Color[whole.Frame.Width * whole.Frame.Height];
        whole.Frame.GetData(pixels);
        Assert.InRange(Difference(drawing.Pixels(), pixels).Pixels, 0, RoundedPixels);
    }

    private static (double Average, int Pixels) Difference(Color[] left, Color[] right)
    {
        // Works on the green channel alone. A difference of 4 still counts as equal and 5 does
        // not, which leaves room for rounding in blends.
        var differences = left.Zip(right, static (one, other) => Math.Abs(one.G - other.G)).ToList();
        return (differences.Average(), differences.Count(static difference => difference > 4));
    }

    /// <summary>
    /// Errors are checked after the test's own assertions, so a picture that looks right still
    /// fails if something was reported while it was made.
    /// </summary>
    private void Paint(Action<DrawingFixture> test) => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);
        drawing.Platform.Assets.Add(new FolderSource(Installation.AuthoredContent));
        test(drawing);
        Assert.Empty(drawing.Errors);
    });
}
