/*
 * Draws small pieces of interface markup through DrawingFixture and judges the frames by their
 * pixels. Most tests show elements, read single places with At or a whole row, and let Letter turn
 * colours into characters, so that a picture can be compared as a short string. Others change the
 * scene and draw again, to check what the renderer redraws, sharpens or reports. The fixture's
 * frame has half the reference size, so two reference pixels make one frame pixel.
 */
using System.Numerics;
using Fennow.Desktop.Interface;
using Fennow.Engine.UI;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace Fennow.Desktop.Tests.Interface;

[Collection(GraphicsFixture.Name)]
public sealed class InterfaceDrawingTests(GraphicsFixture graphics)
{
    /// <summary>
    /// Ends with a space so that further attributes can follow. The square is centred and reaches
    /// 200 reference pixels to each side.
    /// </summary>
    private const string Red = """color="#F00" size="400 400" """;

    /// <param name="quarters">Upper right, lower right, lower left, upper left: red, green, blue, or a dot for nothing.</param>
    [Theory]
    [InlineData($"<Image {Red}/>", "rrrr")]
    [InlineData($"""<Image {Red} fill="FromLeft" fillAmount="0.5"/>""", "..rr")]
    [InlineData($"""<Image {Red} sprite="round" fill="FromTop" fillAmount="0.5"/>""", "r..r")]
    [InlineData($"""<Image {Red} fill="Clockwise" fillAmount="0.75"/>""", "rrr.")]
    [InlineData($"""<Image {Red} fill="CounterClockwise" fillAmount="0.25"/>""", "...r")]
    [InlineData($"""<Image {Red} fill="Clockwise" fillAmount="0"/>""", "....")]
    [InlineData($"""<Area class="RectMask" size="200 400" offset="100 0"><Image {Red} rotation="30" scale="3"/></Area>""", "rr..")]
    [InlineData($"""<Area class="CanvasGroup" alpha="0"><Image {Red}/></Area>""", "....")]
    [InlineData($$"""<Image {{Red}} shift='{ "hue": 0.333, "saturation": 1, "brightness": 1 }'/>""", "gggg")]
    [InlineData($"""<Image {Red}/><Text value="I" fontSize="2000" font="Cinzel-Black" color="#0F0"/><Image color="#00F" size="400 200" offset="0 100"/>""", "bggb")]
    public void An_image_shows_what_its_fill_its_mask_and_its_order_leave_of_it(string elements, string quarters) => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);

        drawing.Show(elements);

        Assert.Empty(drawing.Errors);
        // The places go clockwise from the upper right, 80 from both axes. A clockwise fill of
        // 0.75 therefore leaves only the last one empty, "rrr.". In the case "bggb" the blue image
        // comes last and covers just the upper half of the green letter.
        Assert.Equal(quarters, string.Concat(((Color[])[drawing.At(80, 80), drawing.At(80, -80), drawing.At(-80, -80), drawing.At(-80, 80)]).Select(Letter)));
    });

    [Fact]
    public void A_scrolled_content_fades_away_at_the_edge_behind_which_it_goes_on() => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);

        drawing.Show("""<Scroll size="400 400" softEdge="100"><Image color="#F00" size="400 800"/></Scroll>""");

        Assert.Empty(drawing.Errors);
        // The view reaches from 200 down to -200 and the content starts at its top, so only the
        // lower edge fades, from -100 to -200. Halfway, at -150, about half of 255 is left, and at
        // -195 about a twentieth, plus a little of the backdrop.
        Assert.Equal((255, 255), (drawing.At(0, 195).R, drawing.At(0, -95).R));
        Assert.InRange(drawing.At(0, -150).R, 115, 140);
        Assert.InRange(drawing.At(0, -195).R, 5, 45);
    });

    [Fact]
    public void A_frame_keeps_its_border_however_far_it_is_stretched() => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);

        drawing.Show("""<Image sprite="outline" color="#F00" size="1000 200"/>""");

        // The edges lie at -500 and 500. Each side is probed just outside, on the line and just
        // inside it, so a border that is stretched with the image would colour the inner places
        // too.
        Assert.Equal(".r..r.", string.Concat(((int[])[-506, -498, -492, 490, 496, 504]).Select(x => Letter(drawing.At(x, 0)))));
    });

    [Fact]
    public void A_window_that_grows_shows_the_same_frame_sharper() => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);
        drawing.Show("""<Image sprite="circle" color="#F00" size="800 800"/>""");
        var blurred = BlurredAcrossTheMiddle();

        drawing.Platform.Screen.Resize(1080, 1920);
        drawing.Draw();

        var row = Row();
        // The frame now has the reference size, so 800 reference pixels are 800 frame pixels, less
        // a few blended ones at the edges.
        Assert.InRange(row.Count(static pixel => Letter(pixel) == 'r'), 794, 802);
        // Merely enlarging the old picture would double the blurred pixels.
        Assert.True(BlurredAcrossTheMiddle() < blurred * 2, $"{BlurredAcrossTheMiddle()} of {blurred}");

        // Takes the width from the frame, because At counts with 540 pixels a row and does not fit
        // after the resize.
        Color[] Row() => drawing.Pixels().Chunk(drawing.Renderer.Frame.Width).ElementAt(drawing.Renderer.Frame.Height / 2);

        int BlurredAcrossTheMiddle() => Row().Count(static pixel => pixel != Color.Red && pixel != FrameRenderer.Backdrop);
    });

    [Fact]
    public void A_text_has_its_outline_around_it_and_follows_a_change() => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);
        var text = drawing.Show("""<Text value="l" font="AlegreyaSans-Black" fontSize="400" color="#0F0" outline="20" outlineColor="#F00"/>""").GetInChildren<Text>()!;

        // Reads the middle row. An outline of 20 reference pixels is 10 in the frame, hence 9 to
        // 11. Blended pixels next to the backdrop count as backdrop, and one is allowed between
        // red and green.
        Assert.Matches(@"^\.+r{9,11}\??g{20,}\??r{9,11}\.+$", string.Concat(drawing.Pixels().Skip(480 * 540).Take(540).Select(Letter)).Replace(".?", ".").Replace("?.", "."));

        text.Value = "";
        drawing.Draw();
        // The whole frame must be backdrop, so the old letter has to be wiped out as well.
        Assert.Equal([FrameRenderer.Backdrop], drawing.Pixels().Distinct());
    });

    [Fact]
    public void A_texture_is_shown_upright_from_when_its_id_is_known() => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);
        using var texture = new Texture2D(device, 1, 2);
        texture.SetData([Color.Red, Color.Blue]);
        // Shown before the id is set, so that the later Set has to reach an element that has
        // already been drawn.
        drawing.Show("""<Texture texture="hero" size="400 400"/>""");
        Assert.Equal('.', Letter(drawing.At(0, 150)));

        drawing.Renderer.Textures.Set("hero", texture);
        drawing.Draw();

        Assert.Equal("rb", $"{Letter(drawing.At(0, 150))}{Letter(drawing.At(0, -150))}");
    });

    [Fact]
    public void Where_a_part_has_changed_the_frame_is_the_same_as_one_that_is_drawn_as_a_whole() => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);
        var screen = drawing.Show("""
            <Image name="back" sprite="panel" size="900 1500"/><Image name="veil" color="#00F8" size="500 500" offset="100 100"/>
            <Text name="text" value="Fennow" fontSize="90" offset="-200 -400"/><Image name="front" sprite="circle" color="#F00" size="200 200" offset="-300 500" rotation="20"/>
            """);
        // The changes build on each other, so their order matters: the veil must be hidden before
        // it can come back. The fifth moves two elements at once, which changes places far apart
        // in one frame.
        Action[] changes =
        [
            () => Area("front").AnchoredPosition += new Vector2(130, -220.5f),
            () => screen.Find("veil")!.Get<Image>()!.Color = new Engine.Color(0, 1, 0, 0.3f),
            () => screen.Find("text")!.Get<Text>()!.Value = "Fen",
            () => screen.Find("veil")!.SetActive(false),
            () => (Area("front").AnchoredPosition, Area("text").AnchoredPosition) = (new Vector2(-430, 850), new Vector2(300, -850)),
            () => screen.Find("veil")!.SetActive(true),
        ];
        foreach (var change in changes)
        {
            change();
            drawing.Draw();

            // A new renderer has no earlier frame to build on, so it draws everything and gives
            // the picture to compare with.
            using var whole = new FrameRenderer(device, drawing.Platform);
            whole.Compose();
            var pixels = new Color[whole.Frame.Width * whole.Frame.Height];
            whole.Frame.GetData(pixels);
            Assert.True(drawing.HasDrawnAnew);
            Assert.Equal(pixels, drawing.Pixels());
        }

        drawing.Draw();
        // Nothing has changed since the last draw, so Compose must report that it drew nothing.
        Assert.False(drawing.HasDrawnAnew);

        RectTransform Area(string name) => (RectTransform)screen.Find(name)!.Transform;
    });

    [Fact]
    public void An_atlas_that_a_window_shows_for_the_first_time_is_soon_sharp() => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);
        drawing.Renderer.Textures.Sharpen();
        drawing.Show("""<Image sprite="circle" color="#F00" size="800 800"/>""");
        var preview = drawing.Pixels();

        // Sharpen is called again and again until Version moves on; yielding gives other threads
        // time meanwhile.
        for (var version = drawing.Renderer.Textures.Version; drawing.Renderer.Textures.Version == version; Thread.Yield())
        {
            drawing.Renderer.Textures.Sharpen();
        }

        drawing.Draw();
        // Sharpen is never called on this renderer, and its first frame serves as the sharp one.
        using var patient = new FrameRenderer(device, drawing.Platform);
        patient.Compose();
        var sharp = new Color[preview.Length];
        patient.Frame.GetData(sharp);
        // Without this, the comparison below would also pass if the first frame had been sharp
        // already.
        Assert.NotEqual(preview, drawing.Pixels());
        Assert.Equal(sharp, drawing.Pixels());
    });

    [Fact]
    public void A_wrong_name_is_told_once_and_the_frames_go_on() => graphics.Run(device =>
    {
        using var drawing = new DrawingFixture(device);
        var screen = drawing.Show("""<Image name="frame" sprite="pannel" active="false"/><Text font="Cinzel-Blak" value="a"/>""");

        screen.Find("frame")!.SetActive(true);
        drawing.Draw();
        // A new colour makes the image be drawn again, which must not repeat the error.
        screen.Find("frame")!.Get<Image>()!.Color = Engine.Color.Black;
        drawing.Draw();

        // Demands exactly three errors in this order, so a repeated one fails the test.
        Assert.Collection(
            drawing.Errors,
            static error => Assert.EndsWith("There is no sprite \"pannel\". Make it as art/README.md tells, or write \"panel\".", error),
            static error => Assert.EndsWith("There is no such font. Write \"Cinzel-Black\".", error),
            static error => Assert.Equal("There is no sprite \"pannel\", which the image \"frame\" wants to show.", error));
    });

    [Fact]
    public void Strokes_that_overlap_leave_no_seam_in_a_letter()
    {
        // The boxes overlap between 0.5 and 0.6. This needs no device, so it does not go through
        // the fixture.
        var field = DistanceField.Of([.. Box(0, 0.6f), .. Box(0.5f, 1)])!;

        var middle = field.Values.Skip(field.Height / 2 * field.Width).Take(field.Width).ToArray();
        // The inner edges lie in the middle third; if they counted as outline, the values would
        // drop below 255 there.
        Assert.All(middle[(field.Width / 3)..(field.Width * 2 / 3)], static value => Assert.Equal(255, value));
        Assert.Equal((0, 0), (middle[0], middle[^1]));

        // Four edges that close the box, each starting where the last one ended; both boxes run
        // the same way round.
        static (Vector2, Vector2)[] Box(float left, float right) =>
            [(new(left, 0), new(left, 1)), (new(left, 1), new(right, 1)), (new(right, 1), new(right, 0)), (new(right, 0), new(left, 0))];
    }

    /// <summary>
    /// The gaps between the limits are meant for blends: a red of 128 on black gives '?', not 'r'.
    /// A dot stands for colours as dark as the backdrop.
    /// </summary>
    private static char Letter(Color color) => color switch
    {
        { R: > 180, G: < 90, B: < 90 } => 'r',
        { R: < 90, G: > 180, B: < 90 } => 'g',
        { R: < 90, G: < 90, B: > 180 } => 'b',
        { R: < 70, G: < 40, B: < 60 } => '.',
        _ => '?',
    };
}
