/*
 * Checks what cameras show, how virtual cameras take turns, what the pointer hits in the world,
 * and how a direction becomes a rotation. Scenes are built from markup on a WorldFixture, and time
 * passes only through stage.Run, so blends and clicks can be checked at exact moments. The screen
 * is 1080 by 1920 with its origin at the lower left, which the expected places rely on.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using static Fennow.Engine.Tests.World.WorldFixture;

namespace Fennow.Engine.Tests.World;

public class CameraTests
{
    private readonly WorldFixture stage = new();

    [Theory]
    [InlineData("fieldOfView=\"90\"")]
    [InlineData("isFlat=\"true\" flatHeight=\"20\"")]
    public void What_lies_right_and_beyond_shows_right_and_above_and_a_ray_leads_back_to_it(string lens)
    {
        var camera = stage.Build<Camera>($"""<Camera {lens} position="0 10 0" rotation="90 0 0"/>""");
        var point = new Vector3(2.8125f, 0, 5);

        // From a height of 10 both lenses see 20 units upwards and, at 1080 to 1920, 11.25 across.
        // The point is half way from the middle to the right and upper edges, hence 0.75, or 0.5
        // in clip space, which runs from -1 to 1.
        AssertNear(new Vector3(0.75f, 0.75f, 10), camera.WorldToViewport(point));
        var drawn = Vector4.Transform(point, camera.View * camera.Projection);
        AssertNear(new Vector3(0.5f, 0.5f, 0), new Vector3(drawn.X, drawn.Y, 0) / drawn.W);
        AssertNear(point, camera.ScreenToRay(camera.WorldToScreen(point).AsVector2()).Meet(new Plane(Vector3.UnitY, 0)).GetValueOrDefault());
    }

    [Fact]
    public void The_virtual_camera_shown_last_blends_in_over_half_a_second_and_out_again()
    {
        var rig = stage.Build("""
            <Object>
              <CameraDirector><Camera/></CameraDirector>
              <Object name="target" position="3 0 0"/>
              <VirtualCamera follow="target" distance="8" rotation="90 0 0"/>
              <VirtualCamera name="close" position="3 2 0" fieldOfView="50" active="false"/>
            </Object>
            """);
        var camera = rig.GetInChildren<Camera>()!;
        // The first virtual camera takes over at once: 8 above the target at x = 3.
        stage.Run(0.01);
        AssertNear(new Vector3(3, 8, 0), camera.Transform.Position);

        rig.Find("close")!.SetActive(true);
        // After half of the blend the height is half way between 8 and 2.
        stage.Run(0.25);
        AssertNear(new Vector3(3, 5, 0), camera.Transform.Position);
        stage.Run(0.25);
        AssertNear(new Vector3(3, 2, 0), camera.Transform.Position);
        Assert.Equal(50, camera.FieldOfView);

        rig.Find("close")!.DestroyNow();
        rig.Find("target")!.Transform.Position = Vector3.Zero;
        stage.Run(0.5);
        AssertNear(new Vector3(0, 8, 0), camera.Transform.Position);
    }

    [Fact]
    public void The_pointer_meets_the_nearest_shape_that_is_switched_on_and_that_its_camera_sees()
    {
        var world = stage.Build("""
            <Object>
              <Camera position="0 10 0" rotation="90 0 0"/>
              <Object name="ground" class="MeshCollider" scale="4"/>
              <BoxCollider name="unit" center="0 0.5 0" scale="2"/>
              <BoxCollider name="unseen" position="0 5 0" layer="8"/>
            </Object>
            """);
        world.GetInChildren<MeshCollider>()!.Mesh = Mesh.Square(Vector3.UnitX, Vector3.UnitZ);
        List<(string?, float?)> clicks = [];
        world.Add<PointerTrigger>().Add(PointerEventKind.Click, pointer => clicks.Add((pointer.Target?.Name, MathF.Round(pointer.WorldPoint?.Y ?? -1))));
        // Press and release are only posted here; the short run lets the platform handle them.
        void Click(float x, float y)
        {
            stage.Platform.Input.Post(new PointerPressed(new Vector2(x, y)));
            stage.Platform.Input.Post(new PointerReleased(new Vector2(x, y)));
            stage.Run(0.01);
        }

        // A plain ray asks no camera and so meets the box on layer 8, which the clicks below pass
        // through. The second ray comes from beneath, beside the unit, and finds that the ground
        // has no underside.
        Assert.Equal("unseen", NameOn(new Ray(new Vector3(0, 9, 0), -Vector3.UnitY)));
        Assert.Null(NameOn(new Ray(new Vector3(1.5f, -1, 0), Vector3.UnitY)));
        Click(540, 960);
        world.Find("unit")!.Get<Collider>()!.IsEnabled = false;
        Click(540, 960);
        Click(540, 1910);

        // The unit's box reaches from 0 to 2, so its top is hit first; once it is off, the ground
        // at 0 is. The third click, at the edge of the screen, meets nothing and adds no entry.
        Assert.Equal([("unit", 2), ("ground", 0)], clicks);
    }

    [Theory]
    [InlineData(1, 0, 0, 90)]
    [InlineData(0, 0, -2, 180)]
    [InlineData(0, -1, 0, 90)]
    [InlineData(0, 1, 1, 45)]
    public void Looking_along_a_direction_makes_it_forward(float x, float y, float z, float degrees)
    {
        var turn = Rotations.Look(new Vector3(x, y, z));

        AssertNear(Vector3.Normalize(new Vector3(x, y, z)), Vector3.Transform(Vector3.UnitZ, turn));
        // The direction alone would not reveal a roll around it. A roll makes the angle larger
        // than the shortest turn, except for the opposite direction, where it is 180 in any case.
        Assert.Equal(degrees, Rotations.Angle(Quaternion.Identity, turn), 0.01f);
    }

    private string? NameOn(Ray ray) => stage.Platform.World.Raycast(ray)?.Collider.Object.Name;
}
