/*
 * Checks that a child rectangle's anchors, offsets, pivot and place describe the same rectangle,
 * and that it follows its parent's size; the constructor builds the 400 by 200 parent and its
 * child afresh for each test.
 */
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Engine.Tests.UI;

public sealed class RectTransformTests
{
    private readonly RectTransform parent;
    private readonly RectTransform child;

    public RectTransformTests()
    {
        var platform = new Platform(new ManualClock());
        var scene = platform.Scenes.Add("test");
        var root = scene.Create("root", isInterface: true);
        parent = (RectTransform)root.Transform;
        parent.Size = new Vector2(400, 200);
        var below = new SceneObject(platform, "child", isInterface: true);
        below.SetParent(root, keepsWorldPlacement: false);
        child = (RectTransform)below.Transform;
    }

    [Fact]
    public void Anchors_offsets_and_size_describe_one_rectangle()
    {
        child.AnchorMin = new Vector2(0, 0);
        child.AnchorMax = new Vector2(1, 0.5f);
        child.Pivot = new Vector2(0, 1);
        child.OffsetMin = new Vector2(10, 20);
        child.OffsetMax = new Vector2(-30, -5);

        // The anchors span 400 by 100 of the parent. The offsets take 10 + 30 off the width and 20
        // + 5 off the height, which leaves 360 by 75.
        Assert.Equal(new Vector2(360, 75), child.Size);
        Assert.Equal(new Vector2(10, -5), child.AnchoredPosition);
        // The parent's origin is its middle; the pivot is the child's upper left corner.
        Assert.Equal(new Vector3(-190, -5, 0), child.Position);

        parent.Size = new Vector2(600, 200);
        Assert.Equal(new Vector2(560, 75), child.Size);
        Assert.Equal(new Vector3(-290, -5, 0), child.Position);
    }

    [Fact]
    public void A_place_set_by_code_comes_back_as_anchored_position()
    {
        child.AnchorMin = child.AnchorMax = Vector2.One;
        child.LocalPosition = new Vector3(150, 60, 0);

        // The anchor is the parent's upper right corner, (200, 100) from its middle, so (150, 60)
        // lies (-50, -40) from it. At a parent width of 500 the corner is at 250 and the child at
        // 200.
        Assert.Equal(new Vector2(-50, -40), child.AnchoredPosition);
        var version = child.Version;
        parent.Size = new Vector2(500, 200);
        Assert.NotEqual(version, child.Version);
        Assert.Equal(new Vector3(200, 60, 0), child.LocalPosition);
    }
}
