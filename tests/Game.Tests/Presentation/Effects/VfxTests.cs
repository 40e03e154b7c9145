using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.World;
using Fennow.Game.Content;
using Fennow.Game.Content.Pools;
using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Presentation.Effects;

public sealed class VfxTests : IDisposable
{
    private static readonly VfxId puff = new("Puff");

    private readonly TestGame game = TestGame.WithBundles(
        ("config/Vfx.json", """{ "vfxDatabase": "effects/All" }"""),
        ("effects/All.json", """{ "vfxdatas": [{ "vfxId": "Puff", "vfxAsset": "effects/Puff" }, { "vfxId": "Lost", "vfxAsset": "effects/Lost" }] }"""),
        ("effects/Puff.xml", """<Object><Particles rate="20" duration="1" loops="true" life="0.5 0.5"/></Object>"""));

    private readonly VfxModule effects;

    public VfxTests()
    {
        game.Add<IPoolModule, PoolModule>(new PoolModule());
        effects = game.Add<IVfxModule, VfxModule>(new VfxModule(AssetPath.Of("config/Vfx")));
        game.Start();
    }

    public static TheoryData<VfxArguments, double> Lives => new()
    {
        { new VfxArguments { PlayOnce = true, Duration = 9 }, 1.5 },
        { new VfxArguments { Duration = 2 }, 2.5 },
        { new VfxArguments { Duration = 2, DelayBeforeActivation = 1 }, 3.5 },
        { new VfxArguments { Duration = 1, DisposeTime = 2 }, 3 },
    };

    [Theory]
    [MemberData(nameof(Lives))]
    public void An_effect_ends_after_its_time_and_its_last_particle(VfxArguments arguments, double seconds)
    {
        var effect = effects.SpawnVfx(new Vector3(1, 0, 2), puff, arguments with { PositionOffset = Vector3.UnitY });
        var (start, ends) = (game.Platform.Clock.GameTime, new List<double>());
        effect.OnVfxDone += () => ends.Add(game.Platform.Clock.GameTime - start);

        game.Run(frames: 10);
        Assert.Equal(new Vector3(1, 1, 2), effect.Position);
        game.Run(frames: 300);

        Assert.Equal(seconds, Assert.Single(ends), tolerance: 0.15);
        Assert.Empty(effects.Container.Children);
    }

    [Theory]
    [InlineData("Unknown")]
    [InlineData("Lost")]
    public void An_effect_that_cannot_be_shown_gets_ready_and_ends_with_one_warning(string id)
    {
        List<string> heard = [];
        for (var i = 0; i < 2; i++)
        {
            effects.SpawnVfx(Vector3.Zero, new VfxId(id), onVfxReady: _ => heard.Add("ready")).OnVfxDone += () => heard.Add("done");
        }

        game.Run(frames: 3);

        Assert.Equal(["ready", "done", "ready", "done"], heard);
        Assert.Single(game.Log, entry => entry.Level == LogLevel.Warning && entry.Message.Contains($"effect {id}"));
    }

    [Fact]
    public void An_effect_ends_with_its_parent_but_one_that_fades_out_outlives_it()
    {
        var parent = game.Platform.Scenes.Lasting.Create("unit");
        var (held, fading) = (effects.SpawnVfx(parent, puff), effects.SpawnVfx(parent, "unit", puff));
        game.Run(frames: 30);

        fading.Dispose();
        parent.Destroy();
        game.Run();
        Assert.Equal((true, false), (held.IsDisposeCompleted, fading.IsDisposeCompleted));

        effects.Clear();
        Assert.True(fading.IsDisposeCompleted);
    }

    [Fact]
    public void A_pooled_copy_is_ready_at_once_and_comes_back_unless_it_was_tinted()
    {
        game.Run(until: effects.PrepareVfxPool(puff, 1));
        var first = effects.SpawnVfx(Vector3.Zero, puff);
        var copy = first.Content;
        Assert.NotNull(copy);
        first.Dispose(isInstant: true);

        var tinted = effects.SpawnVfx(Vector3.Zero, puff, new VfxArguments { UseColor = true, Color = Color.FromHex("#FF0000") });
        Assert.Same(copy, tinted.Content);
        Assert.Equal(Color.FromHex("#FF0000"), copy.GetInChildren<ParticleEmitter>()!.Color);
        tinted.Dispose(isInstant: true);

        var third = effects.SpawnVfx(Vector3.Zero, puff);
        game.Run(frames: 2);
        Assert.Equal(Color.White, third.Content!.GetInChildren<ParticleEmitter>()!.Color);
    }

    public void Dispose() => game.Dispose();
}
