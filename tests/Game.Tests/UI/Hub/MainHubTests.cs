/*
 * Plays through the main hub as a player would: tiers, deck presets and preview, prompts,
 * keyboard, training, double gold, languages and the cost of idle frames. Each test starts a game
 * of its own in the menu, in some cases with settings given as JSON, then changes the player or
 * sends input and reads the views through HubDriver. ReturnWith restarts the game after changing
 * the player, while Give alone leaves the open hub running. A Run or Settle after the input gives
 * screens the frames they need to move; where it is left out, the effect is expected at once.
 */
using Fennow.Engine.Input;
using Fennow.Engine.Localisation;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Flow;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Tests.UI.Framework;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.StartUp.AppTransitionModule;
using static Fennow.Game.Tests.Meta.PlayerModules;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.UI.Hub;

public sealed class MainHubTests
{
    /// <summary>
    /// With all seven weekdays named, double gold does not depend on the day of the tests' clock.
    /// </summary>
    private const string DoubleGoldAlways =
        """{"doubleCoins": {"weekdays": ["Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday", "Sunday"]}}""";

    /// <summary>
    /// The first two cases lie on either side of the limit: 1999 trophies earn the crown, 1998 do
    /// not. A last trophy of -1 means no crown at all, not even at 4000, and reaching the end of a
    /// lower tier, 199 in the first, is not enough either.
    /// </summary>
    [Theory]
    [InlineData(10, 1999, 1999, "Starlit Summit", true)]
    [InlineData(10, 1999, 1998, "Starlit Summit", false)]
    [InlineData(10, -1, 4000, "Starlit Summit", false)]
    [InlineData(1, -1, 199, "Sunny Meadow", false)]
    public void The_tier_is_crowned_only_with_the_last_trophy(int tier, int lastTrophy, int trophies, string title, bool isCrowned)
    {
        // Tier n begins at (n - 1) * 200 and ends one short of the next, so the first spans 0 to
        // 199 and the ninth 1600 to 1799. Only the tenth, from 1800 on, takes its end from the
        // test case.
        var tiers = Enumerable.Range(1, 10).Select(number =>
            $$"""{"tier": {{number}}, "minTrophy": {{(number - 1) * 200}}, "maxTrophy": {{(number < 10 ? (number * 200) - 1 : lastTrophy)}}}""");
        using var game = RunningGame.InMenu($$"""{"tiers": [{{string.Join(',', tiers)}}]}""");

        game.ReturnWith(player => (player.Matches.Tier, player.Matches.Trophies) = (tier, trophies));

        Assert.Equal((title, $"{trophies:n0}", isCrowned), (MainHub.TierTitleTxt.Value, MainHub.TiersTxt.Value, MainHub.ButtonTiersMaxed.IsActive));
    }

    [Fact]
    public void The_chosen_preset_is_shown_and_is_still_chosen_at_the_next_start()
    {
        using var game = RunningGame.InMenu();
        game.ReturnWith(player =>
        {
            // The golem stands at level 3 in the second preset only, so the level on the first
            // hireling tells which preset the hub is showing.
            player.AddCard(RukGolem.Number(), 1);
            player.Card(RukGolem.Number())!.currentLevel = 3;
            player.Presets[1].hireling1 = player.Card(RukGolem.Number());
        });
        Assert.Equal("Level 1", MainHub.Deck.Hireling1.Words());

        game.Click("deckToggles2");
        game.Run();
        Assert.Equal("Level 3", MainHub.Deck.Hireling1.Words());

        // The choice has to outlive the restart, both in the toggles and in the deck drawn from
        // it.
        game.Restart();
        Assert.Equal([false, true, false], MainHub.Deck.DeckToggles.Select(toggle => toggle.ToggledOn));
        Assert.Equal("Level 3", MainHub.Deck.Hireling1.Words());
    }

    [Fact]
    public void The_deck_folds_out_shows_what_can_be_upgraded_and_closes_at_any_other_click_or_the_back_key()
    {
        using var game = RunningGame.InMenu();
        game.Click("deckPreviewToggle");
        game.Settle();
        // The preview slots follow the order of the deck's card ids, so the card's index there
        // finds its slot. The deck must hold the card, as an index of -1 would throw.
        var sunBolt = MainHub.Deck.DeckPreviewSlots[Array.IndexOf(Presets.CurrentDeck.CardIds, SunBolt)];
        Assert.True(sunBolt.Object.IsActive);
        Assert.False(sunBolt.LevelUpSign.IsActive);

        game.Give(player => player.AddCard(SunBolt.Number(), 50));
        Assert.True(sunBolt.LevelUpSign.IsActiveSelf);

        // The hireling lies outside the preview, so a tap on it serves as the click elsewhere.
        game.Tap(MainHub.Deck.Hireling1);
        game.Settle();
        Assert.False(sunBolt.Object.IsActive);

        // The preview is folded out a second time, so that Escape is tried on an open one.
        game.Click("closeButton");
        game.Click("deckPreviewToggle");
        game.Settle();
        game.Do(new KeyPressed(Key.Escape));
        game.Settle();
        Assert.False(sunBolt.Object.IsActive);
    }

    [Theory]
    [InlineData("heroButton", EScreen.DeckBuildingHeroLorePrompt)]
    [InlineData("minion2Button", EScreen.DeckBuildingHirelingDetailsPrompt)]
    [InlineData("passiveAbilityButton", EScreen.DeckBuildingAbilityDetailsPrompt)]
    [InlineData("campaignButton", EScreen.CampaignMapViewScreen)]
    public void A_button_opens_its_screen(string button, EScreen screen)
    {
        using var game = RunningGame.InMenu();

        game.Click(button);

        // The wait is the check itself: the test ends as soon as the screen is revealed.
        game.RunUntil(() => Screens.IsViewRevealed(screen));
    }

    [Theory]
    [InlineData(EScreen.SettingsPrompt, false)]
    [InlineData(EScreen.PromoCodePrompt, true)]
    public void A_click_beside_a_prompt_closes_it_unless_it_is_written_in(EScreen prompt, bool stays)
    {
        using var game = RunningGame.InMenu();
        Screens.ShowView(prompt, EViewLayer.Prompt);
        game.Settle();

        // Ten from the left edge at half the height is a point beside either prompt.
        game.ClickAt(new(10, game.Platform.Screen.Height / 2f));
        game.Settle();

        Assert.Equal(stays, Screens.IsViewLoaded(prompt));
    }

    [Fact]
    public void A_double_click_opens_a_prompt_and_leaves_it_open()
    {
        using var game = RunningGame.InMenu();
        game.Settle();

        game.Click("settingsButton");
        game.Run(seconds: 0.35);
        // The second click goes to where the first left the pointer and looks for no widget, since
        // the prompt may cover the button by now. A click beside an open prompt can close it, so
        // this one must not be taken for that.
        game.Do(new PointerPressed(game.Platform.Input.PointerPosition));
        game.Do(new PointerReleased(game.Platform.Input.PointerPosition));
        game.Settle();

        Assert.True(Screens.IsViewLoaded(EScreen.SettingsPrompt));
    }

    [Fact]
    public void The_keyboard_begins_at_the_battle_which_saves_the_presets_first()
    {
        using var game = RunningGame.InMenu();
        game.Settle();
        Presets.UpdateHirelings(1, Cards[RukGolem]);
        // Set to something other than Default, so that the last check shows that starting the
        // battle has put it back.
        GameEngine.Module<ITutorialModule>().StageMode = EBattleType.Campaign;

        game.Do(new KeyPressed(Key.Tab));
        game.Do(new KeyPressed(Key.Enter));
        // Enter alone does not leave the menu within its frame. By the time the state is InGame, a
        // PUT that names the presets must be among the requests.
        Assert.Equal(ETransitionState.InMenu, Whereabouts);
        game.RunUntil(() => Whereabouts == ETransitionState.InGame);

        Assert.Contains(game.Proxy.Requests, request => request.StartsWith("PUT", StringComparison.Ordinal) && request.Contains("preset"));
        Assert.Equal(EBattleType.Default, GameEngine.Module<ITutorialModule>().StageMode);
    }

    /// <summary>
    /// Step 8 still shows the training with a mark for each of the two battles won; step 9 shows
    /// both buttons and no marks.
    /// </summary>
    [Theory]
    [InlineData(8, "Training|2 of 3 battles won", 2)]
    [InlineData(9, "Battle|Campaign", 0)]
    public void Until_the_training_is_over_it_takes_the_place_of_battle_and_campaign(int step, string words, int marks)
    {
        // The empty list of weekdays keeps double gold out of the hub, whatever day the clock has.
        using var game = RunningGame.InMenu($$"""{"newUser": {"onboardingStep": {{step}} }, "doubleCoins": {"weekdays": []} }""");

        Assert.Equal(words, MainHub.BattleSection.Words());
        Assert.Equal(marks, MainHub.BattleSection.NumberAnimators.Count(mark => mark.Object.IsActive));
    }

    [Fact]
    public void Double_gold_is_shown_as_it_was_when_the_hub_opened_also_where_the_game_runs_for_a_week()
    {
        // The tests' clock begins on a Sunday.
        using var game = RunningGame.InMenu();
        Assert.True(game.Shows("Double gold"));
        Assert.Matches(@"^\d+ h( \d+ min)?$", MainHub.TimerCoins.Words());

        // One day after Sunday is Monday, which has no double gold by default. The timer stops at
        // 0:00, but the sign stays until the hub is opened anew.
        game.Pass(TimeSpan.FromDays(1));
        game.Run(1);
        Assert.True(game.Shows("Double gold"));
        Assert.Equal("0:00", MainHub.TimerCoins.Words());
        OpenHubAnew();
        Assert.False(game.Shows("Double gold"));

        // Five days after Monday comes Saturday, which has double gold again.
        game.Pass(TimeSpan.FromDays(5));
        game.Run(1);
        OpenHubAnew();
        Assert.True(game.Shows("Double gold"));

        void OpenHubAnew()
        {
            // The numbers in the names count from one: the fifth tab, the shop, leads away from
            // the hub and the third, the battle, leads back.
            game.Click("toggles5");
            game.Settle();
            game.Click("toggles3");
            game.Settle();
        }
    }

    /// <summary>
    /// The two settings cover states that exclude each other on the screen: double gold beside the
    /// battle, and the training that takes its place.
    /// </summary>
    [Theory]
    [InlineData(DoubleGoldAlways)]
    [InlineData("""{"newUser": {"onboardingStep": 7}}""")]
    public void Every_state_has_room_for_its_words_in_every_language(string settings)
    {
        using var game = RunningGame.InMenu(settings);
        foreach (var language in Texts.Languages)
        {
            // The restart gives each language the same beginning. Without it, the click on the
            // preview toggle would fold in what the round before had folded out.
            game.ReturnWith(player =>
            {
                (player.Matches.Tier, player.Matches.Trophies) = (10, 3000);
                HubChestTests.FillSlots(game, player);
            });
            game.Platform.Texts.Language = language;
            game.Click("deckPreviewToggle");
            game.Tap(MainHub.ChestButtons[2]);
            game.Settle();

            Readability.Check(MainHub.Object);
        }
    }

    [Fact]
    public void The_open_hub_follows_a_change_of_language_also_where_code_wrote_its_texts()
    {
        // Step 8 is still part of the training, so the objective has a text to translate.
        using var game = RunningGame.InMenu("""{"newUser": {"onboardingStep": 8}}""");
        Engine.UI.Text[] labels = [MainHub.BattleSection.TxtObjective, MainHub.Deck.Hireling1.LevelTxt];
        Assert.Equal(["2 of 3 battles won", "Level 1"], labels.Select(static label => label.Value));

        // No frame is run between the change and the check, so the labels have to follow at once.
        game.Platform.Texts.Language = "de";

        Assert.Equal(["2 von 3 Siegen", "Stufe 1"], labels.Select(static label => label.Value));
    }

    [Fact]
    public void An_idle_frame_allocates_only_when_a_timer_changes()
    {
        using var game = RunningGame.InMenu(DoubleGoldAlways);
        game.ReturnWith(player => HubChestTests.FillSlots(game, player));
        // Lets the work that follows a restart die down before frames are measured.
        game.Run(25);
        var requests = game.Proxy.Requests.Count;

        List<long> allocations = [];
        for (var frame = 0; frame < 600; frame++)
        {
            // The words are compared across the frame: bytes are held against it only if no text
            // of the hub changed, which excuses a timer that ticks.
            var words = MainHub.Words();
            if (game.RunMeasuredFrame() is > 0 and var bytes && MainHub.Words() == words)
            {
                allocations.Add(bytes);
            }
        }

        // Each ping of the connection has a frame to go out and one to come back, and one may have been under way.
        game.Run();
        // Three pings, for example, allow 2 * 3 + 1 = 7 frames that allocate.
        var pings = game.Proxy.Requests.Count - requests;
        Assert.True(allocations.Count <= (2 * pings) + 1, $"{pings} pings, and these bytes: {string.Join(", ", allocations)}");
    }
}
