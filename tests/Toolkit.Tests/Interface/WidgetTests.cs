/*
 * Builds toolkit widgets from small templates and checks what they show after calls, waits and
 * frames. ToolkitGame.Create registers the component types of the toolkit and of this assembly, so
 * the templates can name them by class. WidgetFixture puts the markup on a stage and finds widgets
 * by name. Many changes show only after a frame, so the tests run or wait before they read.
 */
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Tests;
using Fennow.Game.Tests.UI.Framework;
using Fennow.Toolkit.Interface;

namespace Fennow.Toolkit.Tests.Interface;

public sealed class WidgetTests : IDisposable
{
    private const string Counter = """
        <Area name="counter" class="TierValueTransfertAnimation">
          <Text name="valueLabel"/><Text name="deltaLabel"/><Image name="icon"/>
        </Area>
        """;

    private readonly TestGame game = ToolkitGame.Create();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// At ten a second, 25 takes 2.5 seconds and 20 takes 2, so the waits of 1 and 2 seconds cover
    /// both. A delta of zero is written without a sign and still has to complete once.
    /// </summary>
    [Theory]
    [InlineData(100, 25, "100 +25", "110 +15", "125 0")]
    [InlineData(50, -20, "50 -20", "40 -10", "30 0")]
    [InlineData(7, 0, "7 0", "7 0", "7 0")]
    public void A_counter_moves_ten_a_second_into_its_total(int start, int delta, string before, string afterASecond, string atTheEnd)
    {
        var stage = new WidgetFixture(game, Counter);
        var counter = stage.Get<TierValueTransfertAnimation>("counter");
        var completions = 0;
        // Counting the calls, instead of noting that one came, also catches a second completion.
        counter.Complete += () => completions++;

        counter.Init(start, delta);
        Assert.Equal((before, false), (Labels(), counter.Icon.IsActive));
        counter.Animate();
        stage.Wait(1);
        Assert.Equal(afterASecond, Labels());
        stage.Wait(2);

        Assert.Equal((atTheEnd, true, 1), (Labels(), counter.Icon.IsActive, completions));

        string Labels() => $"{counter.ValueLabel.Value} {counter.DeltaLabel.Value}";
    }

    [Fact]
    public void A_counter_that_is_switched_off_never_completes()
    {
        var stage = new WidgetFixture(game, Counter);
        var counter = stage.Get<TierValueTransfertAnimation>("counter");
        counter.Init(0, 5);
        counter.Animate();

        counter.Object.SetActive(false);
        // Starting again while the object is off must not bring the count to its end either.
        counter.Animate();
        stage.Wait(2);

        // IsActive would be false anyway below a parent that is off, so the icon's own switch is
        // read.
        Assert.False(counter.Icon.IsActiveSelf);
    }

    /// <summary>
    /// What counts is the identity of the collection, not its content. Adding "c" to the same list
    /// keeps the first item, whereas a copy with equal names replaces them all and destroys it.
    /// </summary>
    [Fact]
    public void A_row_keeps_its_items_for_the_same_collection_and_builds_new_ones_for_another()
    {
        var stage = new WidgetFixture(game, """
            <Row name="row" class="LoopScrollRow"><Template name="itemPath"><Area class="TestRowItem"/></Template></Row>
            """);
        var row = stage.Get<LoopScrollRow>("row");
        List<string> names = ["a", "b"];
        var first = Show(names)[0];

        names.Add("c");
        Assert.Equal(names, Show(names).Select(static item => item.Name));
        Assert.True(first.Exists);

        Assert.Equal(names, Show([.. names]).Select(static item => item.Name));
        Assert.False(first.Exists);

        IReadOnlyList<SceneObject> Show(List<string> data)
        {
            // The children are read only after a frame, which gives the row time to build and
            // remove items.
            row.ScrollCellContent(data);
            game.Run();
            return row.Object.Children;
        }
    }

    [Fact]
    public void A_group_of_tints_keeps_what_a_call_does_not_give_and_a_raw_one_does_not()
    {
        // Both groups sit on one object but point at different images, so the calls below do not
        // mix.
        var stage = new WidgetFixture(game, """
            <Area name="group" class="HSBColorGroup HSBColorGroupRaw" hsbColors="kept" graphics="raw">
              <Image name="kept" class="HSBColor" brightness="0.5"/><Image name="raw"/>
            </Area>
            """);

        stage.Get<HSBColorGroup>("group").SetSaturation(0);
        stage.Get<HSBColorGroupRaw>("group").SetBrightness(0.5f);
        stage.Get<HSBColorGroupRaw>("group").SetSaturation(0);

        // The kept tint still has its brightness of 0.5 after the saturation changed. The raw one
        // falls back to 1, because its second call overwrites the brightness set by the first.
        Assert.Equal(new ColorShift(0, 0, 0.5f), stage.Get<Image>("kept").Shift);
        Assert.Equal(new ColorShift(0, 0, 1), stage.Get<Image>("raw").Shift);
    }

    [Fact]
    public void A_panel_keeps_clear_of_a_notch_and_the_reference_size_grows_by_it()
    {
        var stage = new WidgetFixture(game, """<Component class="CanvasScalerSafeArea"/><Area name="panel" class="SafeArea"/>""");
        var canvas = stage.Root.Get<Canvas>()!;
        Assert.Equal((new Vector2(1080, 1920), Vector2.Zero), (canvas.ReferenceSize, stage.AreaOf("panel").OffsetMax));

        canvas.HeightMatch = 1;
        // The safe area ends 100 pixels below the top of the screen. The panel's upper edge moves
        // down by 100, and the reference height grows from 1920 to 2020.
        game.Platform.Screen.Resize(1080, 2280, new Rect(0, 0, 1080, 2180));
        game.Run();

        Assert.Equal((new Vector2(1080, 2020), new Vector2(0, -100)), (canvas.ReferenceSize, stage.AreaOf("panel").OffsetMax));
    }

    [Fact]
    public void A_swipe_uncovers_its_image_and_tells_when_it_has_none()
    {
        var image = new WidgetFixture(game, """<Image name="image" class="MaterialSwipeAnimator" swipePosition="0.25"/>""").Get<Image>("image");
        Assert.Equal((FillDirection.FromLeft, 0.25f), (image.Fill, image.FillAmount));

        image.Get<MaterialSwipeAnimator>()!.SwipePosition = 0.5f;
        Assert.Equal(0.5f, image.FillAmount);

        // The parent carries no image, so adding the component logs the message. It must be the
        // only entry, which also shows that the animator with an image logged nothing.
        image.Object.Parent!.Add<MaterialSwipeAnimator>();
        Assert.Equal("MaterialSwipeAnimator::Awake - Cannot retrieve Material", Assert.Single(game.Log).Message);
    }
}

/// <summary>
/// The item that the row's template names by class; it takes its data as its object's name, so a
/// test can read from the children which entry each one was given.
/// </summary>
public sealed class TestRowItem : Component, ILoopScrollRowItem
{
    public void Init(object data) => Object.Name = $"{data}";
}
