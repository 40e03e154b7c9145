/*
 * Checks the helpers for searching a branch of objects, for destroyed objects and for copying
 * components. All objects are made in the lasting scene of a game that belongs to the single test.
 */
using Fennow.Engine.Objects;
using Fennow.Game.Core.Objects;
using Fennow.Game.Tests;
using Fennow.Toolkit.Objects;

namespace Fennow.Toolkit.Tests.Objects;

public sealed class ObjectToolTests : IDisposable
{
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_branch_is_searched_with_its_root_and_what_is_hidden()
    {
        var (list, row, hidden) = (Create("list"), Create("row"), Create("row"));
        row.SetParent(list);
        hidden.SetParent(list);
        hidden.SetActive(false);

        Assert.Equal([row.Transform, hidden.Transform], list.Transform.GetChildrenInHierarchy("row"));
        Assert.Same(list.Transform, list.Transform.GetChildInHierarchy("list"));

        row.Destroy();
        // The variable still holds a reference after Destroy; the helper turns it into a true
        // null.
        Assert.Null(row.NullToRealNull());
    }

    [Fact]
    public void A_component_is_copied_only_from_its_own_kind()
    {
        var note = new CommentComponent { Comment = "keep" };
        Assert.Equal("keep", Create("copy").AddComponent(note)?.Comment);
        // The kinds differ, so the copy is refused with null and not with an exception.
        Assert.Null(new FollowTransform().GetCopyOf(note));
    }

    private SceneObject Create(string name) => game.Platform.Scenes.Lasting.Create(name);
}
