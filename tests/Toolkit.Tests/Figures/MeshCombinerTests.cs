/*
 * Builds a small wall from a template, lets its CombineThis component merge the sprites during the
 * first frame, then calls the combiner again by hand. The same checks run after both passes, so a
 * second pass may neither double the geometry nor shift it.
 */
using System.Numerics;
using Fennow.Engine.Templates;
using Fennow.Engine.World;
using Fennow.Game.Tests.UI.Framework;
using Fennow.Toolkit.Figures;

namespace Fennow.Toolkit.Tests.Figures;

public sealed class MeshCombinerTests
{
    [Fact]
    public void Active_meshes_that_share_a_material_become_one_where_they_stand_also_a_second_time()
    {
        using var game = ToolkitGame.Create();
        _ = new WidgetFixture(game, "", ("wall.xml", """
            <Object class="CombineThis" position="10 0 0" scale="2">
              <Sprite name="left" position="-1 0 0"/>
              <Sprite name="right" position="3 0 0"/>
              <Sprite name="hidden" active="false"/>
              <Sprite name="single"/>
            </Object>
            """));
        var wall = game.Platform.Assets.Get<Template>("wall").Instantiate(game.Platform);
        var parts = wall.Children.Select(static child => child.Get<MeshRenderer>()!).ToArray();
        // The sprite called single keeps its own material and must therefore stay a renderer of
        // its own.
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
            // Two sprites of two triangles make 12 corners. Scaled by 2 around x = 10, the left
            // one spans 7 to 9 and the right one 15 to 17. The hidden sprite would lie within
            // these bounds, so only the count would betray it.
            Assert.Equal((12, new Vector3(7, -1, 0), new Vector3(17, 1, 0)), (corners.Length, corners.Aggregate(Vector3.Min), corners.Aggregate(Vector3.Max)));
        }
    }
}
