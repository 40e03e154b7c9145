/*
 * Checks how GameEngine hands out modules by the interface they were registered under, and what it
 * answers once the engine is gone. The registry is static, so each test sets it up by making a
 * TestGame and takes it down by disposing it.
 */
using Fennow.Engine;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Tests.Core.Modules;

public sealed class GameEngineTests
{
    [Fact]
    public void Modules_are_found_by_their_interface()
    {
        using var game = new TestGame();

        Assert.Same(game.Content, GameEngine.Module<IAssetBundleModule>());
        Assert.False(GameEngine.HasModule<IDisposable>());
        // Lookup goes by the registered interface, so a type nobody registered throws even where
        // HasModule merely answers false.
        Assert.Throws<KeyNotFoundException>(GameEngine.Module<IDisposable>);
        Assert.Throws<ArgumentException>(() => GameEngine.Register<IAssetBundleModule>(new TestContent()));
        // TestContent fails here on the cast, whereas the call before it fails because the
        // interface is already taken.
        Assert.Throws<InvalidCastException>(() => GameEngine.Register<IFormattable>(new TestContent()));
    }

    [Fact]
    public void Without_an_engine_there_is_no_module()
    {
        var game = new TestGame();
        game.Dispose();

        Assert.False(GameEngine.HasModule<IAssetBundleModule>());
        Assert.Equal(
            new LogEntry(LogLevel.Warning, "<color=red>Attempting to access GameEngine.modules while it is still NULL!\n</color>"),
            game.Log.Single());
        Assert.Throws<InvalidOperationException>(GameEngine.Module<IAssetBundleModule>);
    }
}
