using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Game.Content;
using Fennow.Game.Content.Pools;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Effects.Instancers;

namespace Fennow.Game.Tests.Presentation.Effects;

/// <summary>The components of effects that need no match.</summary>
public sealed class ComponentTests : IDisposable
{
    private readonly TestGame game = TestGame.WithBundles(
        ("config/Vfx.json", """{ "vfxDatabase": "effects/All" }"""),
        ("effects/All.json", """{ "vfxdatas": [{ "vfxId": "Puff", "vfxAsset": "effects/Puff" }] }"""),
        ("effects/Puff.xml", "<Object/>"));

    private readonly SceneObject thing;

    public ComponentTests()
    {
        game.Add<IPoolModule, PoolModule>(new PoolModule());
        game.Add<IVfxModule, VfxModule>(new VfxModule(AssetPath.Of("config/Vfx")));
        game.Start();
        thing = game.Platform.Scenes.Lasting.Create("thing");
    }

    /// <summary>The state lasts 2 s and is left after 5; the effect comes 0.5 s into it.</summary>
    [Theory]
    [InlineData(false, false, 9, -1, 3, 3)]
    [InlineData(true, false, 9, -1, 1, 1)]
    [InlineData(false, false, 9, 0.3f, 3, 0)]
    [InlineData(true, true, 1, -1, 5, 0)]
    public void An_instancer_spawns_while_its_state_lasts(bool playOnce, bool loop, float duration, float destroyAfter, int spawned, int left)
    {
        thing.Add(new VfxInstancer
        {
            StateName = "Work",
            Options = new() { VfxId = new("Puff"), Parent = true, Delay = 0.5f, PlayOnce = playOnce, Loop = loop, Duration = duration, DestroyAfter = destroyAfter },
        });
        var animator = thing.Add<Animator>();
        animator.Machine = new StateMachine { States = { new() { Name = "Work", Length = 2, Loops = true }, new() { Name = "Rest" } } };
        HashSet<SceneObject> seen = [];

        for (var frame = 0; frame < 7 * 60; frame++)
        {
            game.Run();
            seen.UnionWith(thing.Children);
            if (frame == 5 * 60)
            {
                animator.SetTrigger("Rest");
            }
        }

        Assert.Equal((spawned, left), (seen.Count, thing.Children.Count));
    }

    public void Dispose() => game.Dispose();
}
