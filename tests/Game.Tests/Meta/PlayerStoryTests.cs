using Fennow.Game.Meta.Collection;
using static Fennow.Game.Tests.Meta.Belongings;

namespace Fennow.Game.Tests.Meta;

/// <summary>An evening between matches. After each step, every number in the game is that of the services.</summary>
public sealed class PlayerStoryTests : IDisposable
{
    private readonly RunningGame game = RunningGame.InMenu();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_game_stays_in_step_with_the_services()
    {
        Action[] story = [UpgradeACardAcrossALevel, ChangeTheDeckAndChangeItBack];

        game.AssertInStep();
        foreach (var step in story)
        {
            step();
            game.AssertInStep();
        }
    }

    private void UpgradeACardAcrossALevel()
    {
        game.Give(player =>
        {
            player.AddCard(SunBolt.Number(), 2);
            player.Experience = 45;
        });

        Assert.True(game.Finish(Cards.UpgradeCard(SunBolt)).Success);
        Cards.UpdateCard(Cards[SunBolt]);

        Assert.Equal((2, 1, 500 - 80), (Cards[SunBolt].SpellDefinition.Level, Inventory.GetCard(SunBolt.Number())?.count, Inventory.SoftCurrency));
        Assert.Equal((2, 5, 1), (Levels.CurrentLevel, Levels.CurrentXP, Orbs.AbilityOrbs));
    }

    private void ChangeTheDeckAndChangeItBack()
    {
        var first = Presets.CurrentDeck.CardIds.ToArray();

        game.Swap(FireBall, by: ChainLightning);
        Assert.Contains(ChainLightning, Presets.CurrentDeck.CardIds);
        game.AssertInStep();

        game.Swap(ChainLightning, by: FireBall);
        game.Restart();
        Assert.Equal(first, Presets.CurrentDeck.CardIds);
    }
}
