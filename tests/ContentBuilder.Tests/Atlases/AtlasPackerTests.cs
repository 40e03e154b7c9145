using Fennow.ContentBuilder.Atlases;
using Fennow.ContentBuilder.Painting;

namespace Fennow.ContentBuilder.Tests.Atlases;

public class AtlasPackerTests
{
    [Fact]
    public void Recipes_keep_apart_from_each_other_and_go_on_to_a_new_page()
    {
        var recipes = Enumerable.Range(0, 90)
            .Select(i => new SpriteRecipe($"p{i}", 100 + i * 7 % 50, 80 + i * 11 % 90, (_, _) => { }) { Margin = i % 3 });
        var pages = AtlasPacker.Pack("test", recipes);

        Assert.True(pages.Count > 1);
        Assert.Equal(90, pages.Sum(page => page.Sprites.Count()));
        foreach (var page in pages)
            foreach (var one in page.Sprites)
            {
                Assert.True(one.X + one.Width < 2048 && one.Y + one.Height < 2048);
                Assert.DoesNotContain(page.Sprites, other => other != one
                    && one.X < other.X + other.Width + 4 && other.X < one.X + one.Width + 4
                    && one.Y < other.Y + other.Height + 4 && other.Y < one.Y + one.Height + 4);
            }
    }

    [Fact]
    public void A_sprite_that_is_wider_than_a_page_has_one_for_itself()
    {
        SpriteRecipe[] recipes = [new("wide", 1300, 400, (_, _) => { }), new("high", 100, 500, (_, _) => { }), new("small", 100, 100, (_, _) => { })];
        Assert.Equal(["high", "wide", "small"], AtlasPacker.Pack("test", recipes).Select(page => Assert.Single(page.Sprites).Name));
        Assert.Throws<InvalidOperationException>(() => AtlasPacker.Pack("test", [new("huge", 2100, 100, (_, _) => { })]));
    }

    [Fact]
    public void A_sprite_tells_the_box_of_its_widget_without_the_margin()
    {
        var page = Assert.Single(AtlasPacker.Pack("test", [new SpriteRecipe("panel", 136, 100, (_, _) => { }) { Margin = 22, Cut = 66 }]));
        var sprite = Assert.Single(page.Sprites);
        Assert.Equal((360, 288), (sprite.Width, sprite.Height));
        Assert.Equal(new(136, 100), sprite.Size);
        Assert.True(sprite.IsSliced);
    }
}
