/*
 * Checks grid layout, scrolling and the error state of an input field. Each test writes its
 * elements as markup, lets a WidgetFixture build them and then compares positions or properties. Y
 * grows upwards, so what stands lower has the smaller value.
 */
using System.Numerics;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Tests.UI.Framework;

public sealed class WidgetTests : IDisposable
{
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("AdjustedGridLayoutGroup", "cell7")]
    [InlineData("InversedGridLayoutGroup", "cell1")]
    public void The_cell_that_is_left_over_stands_in_the_middle_of_the_last_line(string kind, string leftOver)
    {
        // Seven cells in three columns make lines of 3, 3 and 1. The single cell is cell7 in one
        // grid and cell1 in the inversed one, and has to be centred 100 below the grid's middle.
        var cells = string.Concat(Enumerable.Range(1, 7).Select(static i => $"""<Area name="cell{i}"/>"""));
        var stage = new WidgetFixture(game, $"""<Grid name="grid" class="{kind}" columns="3" alignment="Top">{cells}</Grid>""");

        Assert.Equal(stage.CenterOf("grid") - new Vector2(0, 100), stage.CenterOf(leftOver));
    }

    /// <summary>
    /// The list is 300 high, so with rows of 100 the last one can rise only to the bottom edge: its
    /// centre stays 150 - 50 = 100 below the middle, hence -100 for row10.
    /// </summary>
    [Theory]
    [InlineData("row6", false, 0)]
    [InlineData("row6", true, 0)]
    [InlineData("row10", true, -100)]
    public void An_item_is_scrolled_to_the_middle_as_far_as_the_ends_allow(string item, bool isSmooth, float fromMiddle)
    {
        var rows = string.Concat(Enumerable.Range(1, 10).Select(static i => $"""<Area name="row{i}"/>"""));
        var stage = new WidgetFixture(game, $"""<Scroll name="list" class="ScrollViewControl" size="300 300"><Column>{rows}</Column></Scroll>""");

        stage.Get<ScrollViewControl>("list").CenterOnItem(stage.AreaOf(item), isSmooth);
        // After 12 frames a jump has arrived and a smooth scroll must still be on its way; 30 more
        // are enough for both.
        stage.Wait(0.2);
        Assert.Equal(!isSmooth, HasArrived());
        stage.Wait(0.5);

        Assert.True(HasArrived());

        bool HasArrived() => Math.Abs(stage.CenterOf(item).Y - stage.CenterOf("list").Y - fromMiddle) < 0.5f;
    }

    [Fact]
    public void A_field_shows_its_error_until_it_is_reset()
    {
        var stage = new WidgetFixture(game, """
            <Input name="field" class="TextInputField" value="Maribel"><Text name="error" value="Too short" active="false"/></Input>
            """);
        var field = stage.Get<TextInputField>("field");
        // Read before the first error recolours the text, for the comparison after the reset.
        var usual = field.Content!.Color;

        field.Value = "M";
        field.ShowError();
        Assert.Equal(("Too short", true, field.ErrorStateInputColor), (field.Error!.Value, field.Error.Object.IsActive, field.Content.Color));
        field.ShowError("Taken");
        Assert.Equal("Taken", field.Error.Value);
        field.ResetToInitialState();

        Assert.Equal(("Maribel", false, false, usual), (field.Value, field.HasError, field.Error.Object.IsActive, field.Content.Color));
    }
}
