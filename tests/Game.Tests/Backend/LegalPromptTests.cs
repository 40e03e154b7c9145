using Fennow.Engine.Input;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Tests.Backend;

public sealed class LegalPromptTests
{
    private const string Terms = "Screens/LegalValidationPrompt/";

    [Fact]
    public void The_first_start_waits_for_the_consent_and_no_later_one_asks()
    {
        using var game = new RunningGame();
        game.Platform.Preferences.Clear();
        game.Platform.Preferences.Save();
        game.Platform.Texts.Language = "fr";

        game.Click(Terms + "terms");
        game.Click(Terms + "privacy");
        game.Do(new KeyPressed(Key.Escape));
        game.Run(seconds: 3);
        Assert.Equal(["/fr/terms", "/fr/privacy"], game.OpenedAddresses.Select(address => address.AbsolutePath));
        Assert.Null(game.Platform.Scenes.Find("mainmenu"));

        game.Click(Terms + "confirm");
        game.RunToMenu();
        game.Restart();
        Assert.False(game.Shows(Terms + "message"));
    }

    [Fact]
    public void A_prompt_that_cannot_be_loaded_ends_in_the_retry_which_asks_again()
    {
        using var game = new RunningGame();
        game.Platform.Preferences.Clear();
        game.Lose(EScreen.LegalValidationPrompt);

        game.Click("General/Boot/retry");
        game.RunUntil(() => game.Shows(Terms + "confirm") && !HubDriver.Screens.IsTransitioning());
        game.Do(new KeyPressed(Key.Enter));
        game.RunToMenu();

        Assert.True(HubDriver.Screens.IsViewRevealed(EScreen.MainHubScreen));
    }
}
