/*
 * Drives the settings prompt and what hangs on it: sound, language, name, tips, further prompts,
 * gift codes and sign-ins. Each test opens the prompt over a running game, clicks by widget name
 * and compares the switches with what lies behind them, such as sounds being played, the stored
 * player or the state after a restart. The two properties at the top read the prompt as it is now,
 * so it must be loaded when they are used.
 */
using Fennow.Engine.Input;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Services.Settings;
using Fennow.Game.Tests.Backend;
using Fennow.Game.Tests.Meta.Progression;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Hub.Settings;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.UI.Hub;

public sealed class SettingsTests
{
    /// <summary>
    /// Asked for at each use and not kept, since a restart or a new opening can bring another view.
    /// </summary>
    private static SettingsPromptView Prompt => Screens.GetView<SettingsPromptView>(EScreen.SettingsPrompt)!;

    private static (bool Music, bool Sound, bool OneClick) Switches => (Prompt.MusicToggle.ToggledOn, Prompt.SoundToggle.ToggledOn, Prompt.OneClickToggle.ToggledOn);

    [Fact]
    public void Music_and_sounds_go_off_and_on_at_once()
    {
        using var game = RunningGame.InMenu();
        game.OpenSettings();

        // The calls build on each other, as each flips one switch and leaves the other as it was:
        // music off, sounds off, music on, sounds on. Their order must not change.
        Assert.Equal((false, true), HeardAfter("musicToggle"));
        Assert.Equal((false, false), HeardAfter("soundToggle"));
        Assert.Equal((true, false), HeardAfter("musicToggle"));
        Assert.Equal((true, true), HeardAfter("soundToggle"));

        // The second switch only serves to make a sound.
        (bool Music, bool Sound) HeardAfter(string toggle)
        {
            game.Click(toggle);
            game.Run(1);
            game.Click("oneClickToggle");
            // Only what can be heard counts: playing, not muted and louder than zero. A source
            // that loops is taken for the music, any other for a sound.
            var heard = game.Platform.Sounds.Sources.Where(static source => source is { IsPlaying: true, IsMuted: false, Volume: > 0 }).ToList();
            return (heard.Exists(static source => source.Loops), heard.Exists(static source => !source.Loops));
        }
    }

    [Fact]
    public void Who_has_not_chosen_a_name_reads_the_one_by_which_others_find_them()
    {
        using var game = RunningGame.InMenu();
        // Changed before the prompt opens, so that it is built for a player without a chosen name.
        game.Give(static player => player.Onboarding.ChangeNameCompleted = false);
        game.OpenSettings();
        Assert.Equal(game.Stored.Name, Prompt.UsernameTxt.Value);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_was_chosen_is_there_after_a_restart(bool closesByKey)
    {
        using var game = RunningGame.InMenu();
        game.OpenSettings();
        // All three start switched on, so one click each turns them off, which the restart must
        // not undo.
        Assert.Equal((true, true, true), Switches);
        game.Click("languageButton");
        game.Click("Deutsch");
        Array.ForEach(["musicToggle", "soundToggle", "oneClickToggle"], game.Click);
        // Both ways out of the prompt have to keep the choices.
        if (closesByKey)
        {
            game.Type(Key.Escape);
        }
        else
        {
            game.Click("closeButton");
        }

        // Restarts only when the prompt is gone, so that closing it has run its course.
        game.RunUntil(() => !Screens.IsViewLoaded(EScreen.SettingsPrompt));
        game.Restart();
        game.OpenSettings();

        Assert.Equal((false, false, false), Switches);
        // The setting is the opposite of the switch: with one click off, a tile has to be
        // confirmed.
        Assert.True(GameEngine.Module<ISettingModule>().TileConfirmationSetting);
        // The label before the number shows that the language itself came back, not just its name
        // in the prompt.
        Assert.Equal(("Deutsch", $"Spielernummer: {game.Stored.Id}"), (Prompt.LanguageTxt.Value, Prompt.PlayerIdTxt.Value));
        Assert.DoesNotContain(game.Platform.Sounds.Sources, static source => source is { IsPlaying: true, IsMuted: false, Volume: > 0 });
    }

    /// <summary>
    /// The last training battle still has tips ahead of it, while a completed tutorial has none, so
    /// the switch is missing there.
    /// </summary>
    [Theory]
    [InlineData(ETutorialMainStep.Training_Battle_3, true)]
    [InlineData(ETutorialMainStep.TutorialCompleted, false)]
    public void Tips_can_be_switched_while_there_are_any_to_come(ETutorialMainStep step, bool canBeSwitched)
    {
        using var game = RunningGame.InMenu($$"""{"newUser": {"onboardingStep": {{(int)step}} } }""");
        game.OpenSettings();

        Assert.Equal(canBeSwitched, game.Shows("Tips"));
    }

    [Fact]
    public void Each_button_opens_its_prompt_and_closing_that_leads_back()
    {
        using var game = RunningGame.InMenu();
        // Each button is paired with something that shows only while its prompt is open, as it
        // must be gone again after closing.
        game.OpenSettings();
        (string Button, string Words)[] ways =
        [
            ("languageButton", "Français"), ("promoCodeButton", "Screens/PromoCodePrompt/message"), ("helpButton", "Faq/winning/answer"),
            ("termsButton", "Playing is free"), ("privacyButton", "Nowhere else"), ("fairPlayButton", "Be kind"), ("creditsButton", "CC BY 3.0"),
        ];

        foreach (var (button, words) in ways)
        {
            game.Click(button);
            game.RunUntil(() => game.Shows(words));
            game.Click("closeButton");
            game.Settle();
            Assert.Equal((false, true), (game.Shows(words), Screens.IsViewRevealed(EScreen.SettingsPrompt)));
        }

        // The settings count as viewed once, although seven prompts were opened over them and
        // closed again.
        Assert.Single(game.Tracked, "PV_Settings");
        // This game was started without sign-in providers, so neither switch is offered.
        Assert.Equal((false, false), (Prompt.FacebookToggle.Object.IsActive, Prompt.GooglePlayToggle.Object.IsActive));
    }

    [Theory]
    [InlineData("Battle", EScreen.MainHubScreen)]
    [InlineData("Shop", EScreen.ShopScreen)]
    [InlineData("Deck", EScreen.DeckBuildingHeroScreen)]
    public void The_chest_of_a_code_leaves_the_player_where_they_were(string tab, EScreen screen)
    {
        using var game = RunningGame.InMenu();
        // The game already begins at the hub, so only the other screens need a click on their tab.
        if (screen != EScreen.MainHubScreen)
        {
            game.Click(tab);
        }

        game.OpenSettings();
        game.Click("promoCodeButton");
        game.Settle();
        // The text is typed without a click on the field, so the prompt has to take the input by
        // itself.
        game.Do(new TextTyped("WELCOME"));
        game.Click("confirmButton");
        game.TakeLoot();
        game.Click("closeButton");
        game.Settle();

        // The hub may be revealed only for a player who came from there, which catches a chest
        // that leads everyone back to it.
        Assert.Equal((screen, screen == EScreen.MainHubScreen), (Screens.MainView, Screens.IsViewRevealed(EScreen.MainHubScreen)));
        // Hidden prompts are counted as well, so none may be left waiting under the screen.
        Assert.False(Screens.HasScreenOnLayer(EViewLayer.Prompt, activeScreensOnly: false));
    }

    [Fact]
    public void A_sign_in_links_the_account_and_a_cancelled_one_switches_back()
    {
        var providers = new TestProviders();
        using var game = new RunningGame(providers: providers);
        game.RunToMenu();
        game.OpenSettings();
        var shards = game.Stored.Shards;

        // The providers have no name yet, which stands for a cancelled sign-in: the switch must go
        // back by itself.
        game.Click("facebookToggle");
        game.Settle();
        Assert.False(Prompt.FacebookToggle.ToggledOn);

        providers.Social.Name = providers.Games.Name = "ann";
        game.Click("facebookToggle");
        game.Click("googlePlayToggle");
        game.Settle();
        // The 50 shards are the sum after both accounts are linked, counted from before the first
        // click.
        Assert.Equal((true, true, shards + 50), (Prompt.FacebookToggle.ToggledOn, Prompt.GooglePlayToggle.ToggledOn, game.Stored.Shards));

        // A click on a linked account signs it out, which clears the name at its provider.
        game.Click("facebookToggle");
        game.Click("googlePlayToggle");
        Assert.Equal((null, null), (providers.Social.Name, providers.Games.Name));
    }

    [Fact]
    public void The_name_follows_the_account()
    {
        using var game = RunningGame.InMenu();
        game.OpenSettings();

        // The name changes in the player's data while the prompt is open. After the refresh the
        // label has to follow without a new opening.
        game.Give(static player => player.Name = "Maribel");
        game.Await(GameEngine.Module<IAccountModule>().RefreshAccount());

        Assert.Equal("Maribel", Prompt.UsernameTxt.Value);
    }
}
