/*
 * Checks that a gain in level and experience changes the numbers at once, while listeners hear of
 * it only through the later calls a screen makes.
 */
using Fennow.Game.Meta.Progression;
using Fennow.Protocol.Backend.Inventory;
using static Fennow.Game.Tests.Meta.PlayerModules;

namespace Fennow.Game.Tests.Meta.Progression;

public sealed class ProgressionTests
{
    [Fact]
    public void A_gain_is_remembered_and_announced_only_when_a_screen_asks()
    {
        using var game = RunningGame.InMenu("""{"userLevels": {"experiencePerLevel": 50}}""");
        game.Give(player => (player.Level, player.Experience) = (4, 190));
        List<string> heard = [];
        ProgressionModule.update.AddListener(() => heard.Add("update"));
        ProgressionModule.levelup.AddListener(() => heard.Add("level " + Levels.CurrentLevel));

        // Level 4 needs 4 x 50 = 200, so a gain of 30 on top of 190 leaves 20: one level more and
        // 170 less.
        Levels.UpdateInfoFromDelta(new AccountDeltaDto { levelDelta = 1, xpDelta = -170 });

        Assert.Equal((4, 190, 10), (Levels.PreviousLevel, Levels.PreviousXp, Levels.PreviousXpBeforeLevel));
        // Level 5 needs 5 x 50 = 250, of which 20 are there, so 230 remain.
        Assert.Equal((5, 20, 230), (Levels.CurrentLevel, Levels.CurrentXP, Levels.XPBeforeNextLevel));
        Assert.Empty(heard);

        Levels.UpdateProgressionXp();
        Levels.LevelUp();
        Levels.LevelPopupDisplayed();

        Assert.Equal(["update", "level 5"], heard);
        Assert.Equal(5, Levels.PreviousLevel);

        game.Give(player => player.Level = 50);

        // At level 50 there is no next level to count to, which is told as -1.
        Assert.Equal((-1, 0), (Levels.XPBeforeNextLevel, Levels.PreviousLevel));
    }
}
