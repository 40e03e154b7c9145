using Fennow.Game.Tests;
using Fennow.Toolkit.Interface;

namespace Fennow.Toolkit.Tests;

/// <summary>A game whose templates may name the toolkit's components, and those of these tests.</summary>
internal static class ToolkitGame
{
    public static TestGame Create()
    {
        var game = new TestGame();
        game.Platform.ComponentTypes.Add(typeof(SafeArea).Assembly);
        game.Platform.ComponentTypes.Add(typeof(ToolkitGame).Assembly);
        return game;
    }
}
