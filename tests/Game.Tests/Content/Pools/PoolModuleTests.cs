/*
 * Checks how PoolModule fills a pool, hands out copies and removes the pool, using one small
 * template packed into a test bundle. The constructor adds the module and then starts the game,
 * which the tests need before they fill a pool. Filling takes frames, so the tests run the game
 * until the returned filling is over.
 */
using System.Numerics;
using Fennow.Game.Content;
using Fennow.Game.Content.Pools;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Content.Pools;

public sealed class PoolModuleTests : IDisposable
{
    private static readonly PoolId sparks = new("sparks");
    private static readonly AssetPath spark = AssetPath.Of("effects/Spark");

    private readonly TestGame game = TestGame.WithBundles(("effects/Spark.xml", """<Object class="PooledObject"/>"""));
    private readonly PoolModule pools;

    public PoolModuleTests()
    {
        pools = game.Add<IPoolModule, PoolModule>(new PoolModule());
        game.Start();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Copies_go_out_and_come_back_in_turn_also_one_made_for_an_empty_pool()
    {
        // Not waited for by itself: both calls fill the same pool, which then holds the two copies
        // taken below.
        pools.AddToPool(spark, 1, sparks);
        game.Run(until: pools.AddToPool(spark, 1, sparks));
        var hero = game.Platform.Scenes.Lasting.Create("hero");
        hero.Transform.Position = new Vector3(4, 0, 2);

        var first = pools.UnPool(sparks, new Vector3(1, 2, 3), createNewIfEmpty: false)!;
        var second = pools.UnPool(sparks, hero.Transform, createNewIfEmpty: false)!;
        Assert.Equal((true, null, new Vector3(1, 2, 3)), (first.IsActive, first.Parent, first.Transform.Position));
        Assert.Equal((hero, hero.Transform.Position), (second.Parent, second.Transform.Position));
        Assert.Null(pools.UnPool(sparks, Vector3.Zero, createNewIfEmpty: false));

        var third = pools.UnPool(sparks, Vector3.Zero, createNewIfEmpty: true)!;
        // Returned before first, so getting third back below shows that the copy that has waited
        // longest goes out next.
        third.Get<PooledObject>()!.ReturnToPool();
        pools.Pool(sparks, first);
        Assert.False(third.IsActive);
        Assert.Same(third, pools.UnPool(sparks, Vector3.Zero, createNewIfEmpty: true));

        pools.RemovePool(sparks, unloadAsset: true);
        // Removal destroys first, which lies in the pool, but not third, which is out. Third then
        // has no pool to return to.
        Assert.Equal((false, true, false), (first.Exists, third.Exists, pools.PoolGroupExist(sparks)));
        Assert.Throws<KeyNotFoundException>(() => pools.Pool(sparks, third));
        Assert.Empty(game.Log);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void Removing_a_pool_ends_its_filling(int frames)
    {
        var filling = pools.AddToPool(spark, 100, sparks);
        game.Run(frames);
        pools.RemovePool(sparks, unloadAsset: true);

        // A hundred copies were asked for, yet two frames must do once the pool is gone.
        game.Run(until: filling, frames: 2);
        Assert.Empty(game.Log);
    }
}
