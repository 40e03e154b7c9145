/*
 * Checks that a start stops at the legal prompt until the player agrees, and that the consent is
 * remembered. It is kept in the preferences, so the tests clear these to get a first start. The
 * links show the texts inside the game, or in the browser once a site is set. The prompt can also
 * fail to load, and then the boot screen offers a retry.
 */
using Fennow.Engine;
using Fennow.Engine.Input;
using Fennow.Game.Services.Settings;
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
        // Saved as well, so that the restarted game finds the preferences empty. The language is
        // set before the restart, so the texts come up in French.
        game.Platform.Preferences.Save();
        game.SystemLanguage = "fr";
        game.Restart(toMenu: false);

        foreach (var (link, words) in new[] { ("terms", "Le jeu est gratuit"), ("privacy", "Nulle part ailleurs") })
        {
            game.Click(Terms + link);
            // Escape is pressed only when the transition is over, and closes the text but not the
            // prompt beneath it.
            game.RunUntil(() => game.Shows(words) && !HubDriver.Screens.IsTransitioning());
            game.Do(new KeyPressed(Key.Escape));
            game.RunUntil(() => !game.Shows(words));
        }

        // On the prompt itself Escape does nothing: three seconds later it is still shown, and the
        // main menu has not been loaded.
        game.Do(new KeyPressed(Key.Escape));
        game.Run(seconds: 3);
        Assert.True(game.Shows(Terms + "message"));
        Assert.Empty(game.OpenedAddresses);
        Assert.Null(game.Platform.Scenes.Find("mainmenu"));

        game.Click(Terms + "confirm");
        game.RunToMenu();
        game.Restart();
        Assert.False(game.Shows(Terms + "message"));
    }

    [Fact]
    public void For_a_new_player_the_film_follows_the_consent_without_a_warning()
    {
        // An onboarding step of -1 makes a player for whom the film is still to come.
        using var game = new RunningGame("""{"newUser": {"onboardingStep": -1}}""");
        game.Platform.Preferences.Clear();

        game.Click(Terms + "confirm");
        game.RunUntil(() => game.Shows("Tutorial/Film/day"));

        Assert.DoesNotContain(game.Log, static entry => entry.Level == LogLevel.Warning);
    }

    [Fact]
    public void With_a_site_both_texts_open_in_the_browser()
    {
        using var game = new RunningGame();
        game.Platform.Preferences.Clear();
        game.Platform.Preferences.Save();
        game.SystemLanguage = "fr";
        game.Restart(toMenu: false);
        WebAddresses.Current.Site = "https://site.test/";

        game.Click(Terms + "terms");
        game.Click(Terms + "privacy");

        // An address is made of the site, the language and the name of the text, and the two must
        // come in the order of the clicks.
        Assert.Equal([new Uri("https://site.test/fr/terms"), new Uri("https://site.test/fr/privacy")], game.OpenedAddresses);
    }

    [Fact]
    public void A_prompt_that_cannot_be_loaded_ends_in_the_retry_which_asks_again()
    {
        using var game = new RunningGame();
        game.Platform.Preferences.Clear();
        game.Lose(EScreen.LegalValidationPrompt);

        game.Click("General/Boot/retry");
        game.RunUntil(() => game.Shows(Terms + "confirm") && !HubDriver.Screens.IsTransitioning());
        // Enter confirms like the button does, but is pressed only once the prompt has finished
        // coming in.
        game.Do(new KeyPressed(Key.Enter));
        game.RunToMenu();

        Assert.True(HubDriver.Screens.IsViewRevealed(EScreen.MainHubScreen));
    }
}
