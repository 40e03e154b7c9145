/*
 * Registers the support modules in a fresh game and checks that dependency resolution puts the
 * content module alone in the first group, that each Id names an interface its module implements,
 * and that nothing was logged.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.StartUp;

namespace Fennow.Game.Tests.StartUp;

public class SupportModulesTests
{
    [Fact]
    public void Every_module_can_start_after_those_that_it_needs()
    {
        using var game = new TestGame();

        SupportModules.Register(GameConfig.Load(), []);

        var groups = DepedencyResolver.Resolve(GameEngine.Modules);
        Assert.Same(game.Content, Assert.Single(groups[0]));
        Assert.All(GameEngine.Modules, module => Assert.Contains(module.Id, module.GetType().GetInterfaces().Select(type => type.Name)));
        Assert.Empty(game.Log);
    }
}
