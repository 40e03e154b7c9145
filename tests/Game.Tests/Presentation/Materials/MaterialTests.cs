using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Presentation.Materials;
using Fennow.Game.Tests.UI.Framework;
using Fennow.Game.Toolkit.Figures;
using Fennow.Game.Toolkit.Interface;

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

        swapper.Swap(MaterialType.MENU_NIGHT);
        Assert.Equal("moonlit", model.GetInChildren<MeshRenderer>()!.Material.Name);
        Assert.Equal([false, true], swapper.AllFooters.Select(static footer => footer.IsActive));

        swapper.Swap(MaterialType.DAY);
        Assert.Equal([false, false], swapper.AllFooters.Select(static footer => footer.IsActive));
        Assert.Throws<InvalidOperationException>(() => swapper.Swap(MaterialType.NIGHT));
    }

    [Fact]
    public void Active_meshes_that_share_a_material_become_one_where_they_stand_also_a_second_time()
    {
        var wall = Build("""
            <Object class="CombineThis" position="10 0 0" scale="2">
              <Sprite name="left" position="-1 0 0"/>
              <Sprite name="right" position="3 0 0"/>
              <Sprite name="hidden" active="false"/>
              <Sprite name="single"/>
            </Object>
            """);
        var parts = wall.Children.Select(static child => child.Get<MeshRenderer>()!).ToArray();
        parts[0].Material = parts[1].Material = parts[2].Material = new Material { Name = "brick" };

        game.Run();
        AssertCombined();
        MeshCombiner.CombineChildren(wall.Transform);
        AssertCombined();

        void AssertCombined()
        {
            Assert.Equal(["single", "Combined_brick"], game.Platform.World.Renderers.Select(static renderer => renderer.Object.Name));
            var combined = wall.Children.Single(static child => child.Name == "CombinerRoot").GetInChildren<MeshRenderer>()!;
            var mesh = combined.Mesh!;
            var corners = mesh.Triangles.Select(corner => combined.Transform.ToWorld(mesh.Vertices[corner])).ToArray();
            Assert.Equal((12, new Vector3(7, -1, 0), new Vector3(17, 1, 0)), (corners.Length, corners.Aggregate(Vector3.Min), corners.Aggregate(Vector3.Max)));
        }
    }

    [Fact]
    public void A_swipe_uncovers_its_image_and_tells_when_it_has_none()
    {
        var image = Build("""<Area><Image class="MaterialSwipeAnimator" swipePosition="0.25"/></Area>""").GetInChildren<Image>()!;
        Assert.Equal((FillDirection.FromLeft, 0.25f), (image.Fill, image.FillAmount));

        image.Get<MaterialSwipeAnimator>()!.SwipePosition = 0.5f;
        Assert.Equal(0.5f, image.FillAmount);

        image.Object.Parent!.Add<MaterialSwipeAnimator>();
        Assert.Equal("MaterialSwipeAnimator::Awake - Cannot retrieve Material", Assert.Single(game.Log).Message);
    }

    private SceneObject Build(string markup)
    {
        _ = new WidgetFixture(game, "", ("model.xml", markup));
        return game.Platform.Assets.Get<Template>("model").Instantiate(game.Platform);
    }
}
