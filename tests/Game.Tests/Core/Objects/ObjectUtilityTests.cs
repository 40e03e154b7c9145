/*
 * Exercises the helpers for scene objects: aligning and clearing a branch, following another
 * transform, and telling swipes from pointer input. Objects are created in the platform's lasting
 * scenes, and game.Run steps a frame so that followers and posted input take effect.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Objects;

namespace Fennow.Game.Tests.Core.Objects;

public sealed class ObjectUtilityTests : IDisposable
{
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_branch_is_aligned_and_cleared()
    {
        var (list, row, hidden) = (Create("list"), Create("row"), Create("row"));
        ((RectTransform)list.Transform).SizeDelta = new Vector2(300, 200);
        list.Layer = 5;
        row.SetParentAndAlign(list);
        hidden.SetParentAndAlign(list);
        hidden.SetActive(false);

        // The row takes over the size and the layer of its parent, so both have to be set on the
        // list before the row is attached.
        Assert.Equal((new Vector2(300, 200), 5), (((RectTransform)row.Transform).Size, row.Layer));

        list.DestroyChildren(skipDisabledObjects: true);
        Assert.Equal([hidden], list.Children);
    }

    [Fact]
    public void A_follower_keeps_its_height_and_goes_when_its_target_does()
    {
        var (hero, ring) = (game.Platform.Scenes.Lasting.Create("hero"), game.Platform.Scenes.Lasting.Create("ring"));
        var follower = ring.Add<FollowTransform>();
        // A follower that has no target yet switches its own object off; the test has to switch it
        // on again after SetTarget.
        Assert.False(ring.IsActive);

        follower.SetTarget(hero.Transform, ignoreY: true);
        ring.SetActive(true);
        hero.Transform.Position = new Vector3(1, 2, 3);
        game.Run();
        // The ring keeps its own height of 0 although the hero stands at 2.
        Assert.Equal(new Vector3(1, 0, 3), ring.Transform.Position);

        hero.Destroy();
        game.Run();
        Assert.False(ring.IsActive);
    }

    /// <summary>
    /// The first case goes mostly sideways, ending at (-40, 12), and counts as left. The second
    /// moves equally far on both axes, and such a tie goes to the vertical direction.
    /// </summary>
    [Theory]
    [InlineData(-10, 3, SwipeUtil.SwipeDirection.Left)]
    [InlineData(10, 10, SwipeUtil.SwipeDirection.Up)]
    public void A_swipe_is_told_once(float x, float y, SwipeUtil.SwipeDirection expected)
    {
        var swipes = new SwipeUtil();
        List<SwipeUtil.SwipeDirection> told = [];
        swipes.Swipe += told.Add;
        swipes.StartRoutine();

        game.Platform.Input.Post(new PointerPressed(new Vector2(500)));
        for (var step = 0; step < 5; step++)
        {
            // Step 0 repeats the point of the press. The later moves go on in the same direction,
            // so a swipe told more than once would show up in the list.
            game.Platform.Input.Post(new PointerMoved(new Vector2(500) + (step * new Vector2(x, y))));
            game.Run();
        }

        Assert.Equal([expected], told);
    }

    private SceneObject Create(string name) => game.Platform.Scenes.Lasting.Create(name, isInterface: true);
}
