/*
 * Builds a small model from markup, swaps its materials by MaterialType and checks the renderer
 * and the footers. Both swaps act on the same model, so the second starts from what the first left
 * switched on.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.World;
using Fennow.Game.Presentation.Materials;
using Fennow.Game.Tests.UI.Framework;

namespace Fennow.Game.Tests.Presentation.Materials;

public sealed class MaterialTests : IDisposable
{
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_swap_dresses_the_renderers_and_shows_only_that_looks_footer()
    {
        var model = Build("""
            <Object class="MaterialSwapper" allFooters="lawn ice">
              <Sprite name="flag"/>
              <Object name="lawn"/>
              <Object name="ice" active="false"/>
              <Object name="materialsData1" class="MaterialData" type="DAY"/>
              <Object name="materialsData2" class="MaterialData" type="MENU_NIGHT" footerObject="ice">
                <Object name="matsForRenderer1" class="MatsForRenderer" renderer="flag" material='{ "name": "moonlit" }'/>
              </Object>
            </Object>
            """);
        var swapper = model.Get<MaterialSwapper>()!;

        // The data for MENU_NIGHT names ice as its footer, so lawn goes off and ice, inactive in
        // the markup, comes on.
        swapper.Swap(MaterialType.MENU_NIGHT);
        Assert.Equal("moonlit", model.GetInChildren<MeshRenderer>()!.Material.Name);
        Assert.Equal([false, true], swapper.AllFooters.Select(static footer => footer.IsActive));

        swapper.Swap(MaterialType.DAY);
        // DAY names no footer, so ice must go off too.
        Assert.Equal([false, false], swapper.AllFooters.Select(static footer => footer.IsActive));
        // The model has no data for NIGHT, and MENU_NIGHT doesn't stand in for it.
        Assert.Throws<InvalidOperationException>(() => swapper.Swap(MaterialType.NIGHT));
    }

    private SceneObject Build(string markup)
    {
        // The fixture is made only for its effect on the game's assets, so it must come before the
        // template is fetched.
        _ = new WidgetFixture(game, "", ("model.xml", markup));
        return game.Platform.Assets.Get<Template>("model").Instantiate(game.Platform);
    }
}
