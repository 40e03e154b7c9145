using System.Collections;
using System.Numerics;
using Fennow.Engine.Objects;

namespace Fennow.Engine.Tests.Objects;

public sealed class SceneObjectTests
{
    private readonly ManualClock clock = new();
    private readonly Platform platform;
    private readonly Scene scene;
    private readonly List<string> calls = [];
    private readonly List<LogEntry> messages = [];

    public SceneObjectTests()
    {
        platform = new Platform(clock);
        platform.Log.Written += messages.Add;
        scene = platform.Scenes.Add("test");
    }

    [Fact]
    public void An_object_built_first_and_put_in_afterwards_starts_complete()
    {
        var root = new SceneObject(platform, "root");
        root.Add(new Speaking(calls));
        root.SetActive(false);
        Assert.Empty(calls);

        root.MoveTo(scene);
        Assert.Empty(calls);

        root.SetActive(true);
        Assert.Equal(["created", "enabled"], calls);
        platform.RunFrame();
        root.SetActive(false);
        root.SetActive(true);
        platform.RunFrame();
        Assert.Equal(["created", "enabled", "start", "update", "animate", "late", "disabled", "enabled", "update", "animate", "late"], calls);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_subscription_ends_with_its_component_whether_that_was_ever_active_or_not(bool isActive)
    {
        Action? changed = null;
        var heard = 0;
        var root = new SceneObject(platform, "root");
        var listener = new Speaking(calls);
        root.Add(listener);
        root.SetActive(isActive);
        root.MoveTo(scene);
        Subscribe();

        changed?.Invoke();
        root.DestroyNow();
        Subscribe();

        Assert.Equal((1, null), (heard, changed));

        void Subscribe() => listener.Subscribe<Action>(() => heard++, h => changed += h, h => changed -= h);
    }

    [Fact]
    public void What_comes_in_the_middle_of_a_frame_starts_before_its_first_turn()
    {
        platform.Tasks.Start(AddInNextFrame());
        platform.RunFrame();
        platform.RunFrame();

        Assert.Equal(["created", "enabled", "start", "animate", "late", "update", "animate", "late"], calls);

        IEnumerator AddInNextFrame()
        {
            yield return null;
            scene.Create("late comer").Add(new Speaking(calls));
        }
    }

    [Fact]
    public void What_is_destroyed_counts_as_gone_at_once_and_leaves_at_the_end_of_the_frame()
    {
        var root = scene.Create("root");
        var child = new SceneObject(platform, "child");
        child.SetParent(root);
        var component = child.Add(new Speaking(calls));
        calls.Clear();

        root.Destroy();
        Assert.False(component.Exists);
        Assert.Equal([root], scene.Roots);
        Assert.Empty(calls);

        platform.RunFrame();
        Assert.Empty(scene.Roots);
        Assert.Equal(["disabled", "destroyed"], calls);
    }

    [Fact]
    public void Tasks_of_a_component_end_with_its_activity_and_do_not_start_without()
    {
        var component = scene.Create("root").Add(new Speaking(calls));
        calls.Clear();
        var task = component.StartTask(Wait());
        component.Object.SetActive(false);

        Assert.True(task!.IsOver);
        Assert.Null(component.StartTask(Wait()));

        static IEnumerator Wait()
        {
            yield return null;
            yield return null;
        }
    }

    [Fact]
    public void A_fault_in_one_component_is_logged_and_the_frame_goes_on()
    {
        scene.Create("first").Add(new Failing());
        scene.Create("second").Add(new Speaking(calls));
        platform.RunFrame();

        Assert.Contains("late", calls);
        Assert.Equal("broken", Assert.Single(messages).Error?.Message);
    }

    [Fact]
    public void A_new_parent_keeps_the_place_in_the_world_when_asked()
    {
        var parent = scene.Create("parent");
        parent.Transform.LocalPosition = new Vector3(1, 2, 3);
        parent.Transform.LocalScale = new Vector3(2);
        parent.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2);
        var child = scene.Create("child");
        child.Transform.LocalPosition = new Vector3(5, 0, 0);

        child.SetParent(parent);
        Assert.Equal(0, Vector3.Distance(new Vector3(5, 0, 0), child.Transform.Position), 4);

        child.SetParent(null);
        child.Transform.LocalPosition = new Vector3(0, 0, 1);
        child.SetParent(parent, keepsWorldPlacement: false);
        // A quarter turn about Y takes forward to the right.
        Assert.Equal(0, Vector3.Distance(new Vector3(3, 2, 3), child.Transform.Position), 4);
        Assert.Throws<InvalidOperationException>(() => parent.SetParent(child));
    }

    [Fact]
    public void Unloading_a_scene_ends_its_objects_but_not_the_lasting_ones()
    {
        var lasting = scene.Create("lasting");
        var leaving = scene.Create("leaving").Add(new Speaking(calls));
        lasting.SurviveSceneChanges();
        platform.Scenes.Add("next", isAdditive: false);

        Assert.False(leaving.Exists);
        Assert.True(lasting is { Exists: true, IsActive: true });
        Assert.Equal("next", platform.Scenes.Active?.Name);
    }

    private sealed class Speaking(List<string> calls) : Component, IUpdated, IAnimated, ILateUpdated
    {
        public void Update() => calls.Add("update");

        public void Animate() => calls.Add("animate");

        public void LateUpdate() => calls.Add("late");

        protected override void OnCreated() => calls.Add("created");

        protected override void OnEnabled() => calls.Add("enabled");

        protected override void OnStart() => calls.Add("start");

        protected override void OnDisabled() => calls.Add("disabled");

        protected override void OnDestroyed() => calls.Add("destroyed");
    }

    private sealed class Failing : Component, IUpdated
    {
        public void Update() => throw new InvalidOperationException("broken");
    }
}
