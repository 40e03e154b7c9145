using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Toolkit.Interface;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Tests.UI.Framework;

public sealed class WidgetTests : IDisposable
{
    private const string Counter = """
        <Area name="counter" class="TierValueTransfertAnimation">
          <Text name="valueLabel"/><Text name="deltaLabel"/><Image name="icon"/>
        </Area>
        """;

    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(100, 25, "100 +25", "110 +15", "125 0")]
    [InlineData(50, -20, "50 -20", "40 -10", "30 0")]
    [InlineData(7, 0, "7 0", "7 0", "7 0")]
    public void A_counter_moves_ten_a_second_into_its_total(int start, int delta, string before, string afterASecond, string atTheEnd)
    {
        var stage = new WidgetFixture(game, Counter);
        var counter = stage.Get<TierValueTransfertAnimation>("counter");
        var completions = 0;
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
        counter.Animate();
        stage.Wait(2);

        Assert.False(counter.Icon.IsActiveSelf);
    }

    [Theory]
    [InlineData("AdjustedGridLayoutGroup", "cell7")]
    [InlineData("InversedGridLayoutGroup", "cell1")]
    public void The_cell_that_is_left_over_stands_in_the_middle_of_the_last_line(string kind, string leftOver)
    {
        var cells = string.Concat(Enumerable.Range(1, 7).Select(static i => $"""<Area name="cell{i}"/>"""));
        var stage = new WidgetFixture(game, $"""<Grid name="grid" class="{kind}" columns="3" alignment="Top">{cells}</Grid>""");

        Assert.Equal(stage.CenterOf("grid") - new Vector2(0, 100), stage.CenterOf(leftOver));
    }

    [Theory]
    [InlineData("row6", false, 0)]
    [InlineData("row6", true, 0)]
    [InlineData("row10", true, -100)]
    public void An_item_is_scrolled_to_the_middle_as_far_as_the_ends_allow(string item, bool isSmooth, float fromMiddle)
    {
        var rows = string.Concat(Enumerable.Range(1, 10).Select(static i => $"""<Area name="row{i}"/>"""));
        var stage = new WidgetFixture(game, $"""<Scroll name="list" class="ScrollViewControl" size="300 300"><Column>{rows}</Column></Scroll>""");

        stage.Get<ScrollViewControl>("list").CenterOnItem(stage.AreaOf(item), isSmooth);
        stage.Wait(0.2);
        Assert.Equal(!isSmooth, HasArrived());
        stage.Wait(0.5);

        Assert.True(HasArrived());

        bool HasArrived() => Math.Abs(stage.CenterOf(item).Y - stage.CenterOf("list").Y - fromMiddle) < 0.5f;
    }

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
            row.ScrollCellContent(data);
            game.Run();
            return row.Object.Children;
        }
    }

    [Fact]
    public void A_field_shows_its_error_until_it_is_reset()
    {
        var stage = new WidgetFixture(game, """
            <Input name="field" class="TextInputField" value="Maribel"><Text name="error" value="Too short" active="false"/></Input>
            """);
        var field = stage.Get<TextInputField>("field");
        var usual = field.Content!.Color;

        field.Value = "M";
        field.ShowError();
        Assert.Equal(("Too short", true, field.ErrorStateInputColor), (field.Error!.Value, field.Error.Object.IsActive, field.Content.Color));
        field.ShowError("Taken");
        Assert.Equal("Taken", field.Error.Value);
        field.ResetToInitialState();

        Assert.Equal(("Maribel", false, false, usual), (field.Value, field.HasError, field.Error.Object.IsActive, field.Content.Color));
    }

    [Fact]
    public void A_group_of_tints_keeps_what_a_call_does_not_give_and_a_raw_one_does_not()
    {
        var stage = new WidgetFixture(game, """
            <Area name="group" class="HSBColorGroup HSBColorGroupRaw" hsbColors="kept" graphics="raw">
              <Image name="kept" class="HSBColor" brightness="0.5"/><Image name="raw"/>
            </Area>
            """);

        stage.Get<HSBColorGroup>("group").SetSaturation(0);
        stage.Get<HSBColorGroupRaw>("group").SetBrightness(0.5f);
        stage.Get<HSBColorGroupRaw>("group").SetSaturation(0);

        Assert.Equal(new ColorShift(0, 0, 0.5f), stage.Get<Image>("kept").Shift);
        Assert.Equal(new ColorShift(0, 0, 1), stage.Get<Image>("raw").Shift);
    }
}

public sealed class TestRowItem : Component, ILoopScrollRowItem
{
    public void Init(object data) => Object.Name = $"{data}";
}
