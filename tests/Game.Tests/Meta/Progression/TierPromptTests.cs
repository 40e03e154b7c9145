/*
 * Checks how tier changes are announced and how the ladder of tiers marks them, up to its badges
 * and card details. PlayWith sets tier and trophies, plays a match to a chosen end and returns
 * once the announcement is up; the tests then go on to the ladder or the hub. Other tests show the
 * prompts directly, hold them back with a running tutorial, or switch the language while a screen
 * is open. Ladder and WordsOf expect their screen to be loaded.
 */
using System.Runtime.CompilerServices;
using Fennow.Engine.Input;
using Fennow.Engine.UI;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Flow.Ending;
using Fennow.Game.Meta.Progression.Tiers;
using Fennow.Game.Samples;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Progression;

public sealed class TierPromptTests : IDisposable
{
    private readonly RunningGame game = RunningGame.InMenu();

    private static TiersPromptView Ladder => Screens.GetView<TiersPromptView>(EScreen.TiersPrompt)!;

    /// <summary>From the highest tier down: locked, new or reached.</summary>
    private static string Marks => string.Concat(Ladder.TierSlots.Values.Select(static slot =>
        slot.TierStateOff.IsActive ? '-' : slot.TierStateUnlocked.IsActive ? '!' : slot.TierStateOn.IsActive ? 'x' : '?'));

    [Fact]
    public void A_win_that_promotes_is_announced_once_and_leads_to_the_ladder_where_the_new_tier_is_marked_once()
    {
        PlayWith(tier: 1, trophies: 95, static player => player.GoToEnemyPortal());
        Assert.StartsWith($"Promoted!|Windmill Hill|{game.Stored.Matches.Trophies}|", WordsOf(EScreen.TierUnlockedPrompt));

        game.Click("continueButton");
        game.Run(2);
        // The last character is tier 1 and the one before it tier 2, which has just been reached
        // and is marked as new.
        Assert.Equal("------------------!x", Marks);
        Assert.False(Screens.IsViewRevealed(EScreen.MainHubScreen));

        // Leaving and opening the ladder again uses up the mark: tier 2 is now shown like any
        // reached tier.
        game.Type(Key.Escape);
        game.Click("tiersButton");
        game.Run(2);
        Assert.Equal("------------------xx", Marks);
    }

    [Fact]
    public void A_new_player_is_welcomed_to_the_first_tier_and_not_promoted()
    {
        // No match was played, so the prompt has to find by itself that this is a welcome and not
        // a promotion.
        Screens.ShowView(EScreen.TierUnlockedPrompt, EViewLayer.Prompt);
        game.Settle();

        Assert.StartsWith("Welcome!|Sunny Meadow|0|", WordsOf(EScreen.TierUnlockedPrompt));
    }

    [Fact]
    public void A_loss_that_demotes_is_announced_once_with_both_badges()
    {
        // The forfeit costs enough trophies to fall from tier 4 to tier 3, as the two badges show.
        PlayWith(tier: 4, trophies: 421, static player => player.Forfeit());
        var view = Screens.GetView<TierChangeView>(EScreen.DemoteTiersPrompt)!;
        Assert.Equal(("tiers/tier4-large", "tiers/tier3-large"), (view.OldBadgeImage!.Get<Image>()!.Sprite, view.NewBadgeImage.Get<Image>()!.Sprite));

        game.Click("continueButton");
        game.Run(2);
        Assert.Equal("-----------------xxx", Marks);

        game.Click("closeButton");
        game.Run(2);
        Assert.True(Screens.IsViewRevealed(EScreen.MainHubScreen));
        Assert.False(Screens.HasScreenOnLayer(EViewLayer.Prompt, activeScreensOnly: true));
    }

    [Fact]
    public void Neither_a_tier_nor_a_level_is_announced_by_itself_while_a_tutorial_is_in_progress()
    {
        var runner = RunnerOf((TutorialModule)GameEngine.Module<ITutorialModule>());
        // A tutorial that practically never ends: it yields null over and over, so it stays in
        // progress until Stop is called.
        runner.Start(static _ => Enumerable.Repeat<object?>(null, int.MaxValue).GetEnumerator());
        game.Click("tiersButton");
        game.Settle();
        // Trophies and level both rise while the ladder is open, so closing it is the moment when
        // either could be announced.
        GameEngine.Module<IAccountModule>().UpdateUserTrophies(120);
        PlayerModules.Levels.LevelUp();
        game.Click("closeButton");
        game.Settle();
        Assert.False(Screens.HasScreenOnLayer(EViewLayer.Prompt, activeScreensOnly: true));

        // As a step of the tutorial shows it.
        Screens.ShowView(EScreen.TierUnlockedPrompt, EViewLayer.Prompt);
        game.Click("continueButton");
        game.Settle();
        // During the tutorial, continuing does not lead on to the ladder, and the pending
        // announcement is used up.
        Assert.False(Screens.IsViewLoaded(EScreen.TiersPrompt) || GameEngine.Module<IAccountModule>().ShowTierUnlockPrompt);

        runner.Stop();
        // The level gained earlier was held back and not lost: its prompt comes by itself once the
        // tutorial has stopped.
        game.RunUntil(() => Screens.IsViewRevealed(EScreen.LevelUpPrompt));
    }

    [Theory]
    [InlineData(false, EScreen.DeckBuildingSpellDetailsPrompt)]
    [InlineData(true, EScreen.DeckBuildingHirelingDetailsPrompt)]
    public void A_badge_scrolls_to_its_tier_where_even_a_locked_card_tells_its_details(bool isHireling, EScreen details)
    {
        game.Click("tiersButton");
        game.Run(2);
        var top = Ladder.TierSlots[10];

        List<TiersPromptBadgeButton> badges = [];
        Ladder.BadgeContainer.GetAll(badges);
        // The badges run from the highest tier down, so the tenth from the end belongs to tier 10,
        // the slot picked above.
        game.Tap(badges[^10]);
        game.Run(1);
        game.Tap((isHireling ? top.HirelingContainer : top.SpellContainer).GetInChildren<TiersPromptCardItem>()!);
        game.Settle();
        Assert.DoesNotContain("Upgrade", WordsOf(details));

        game.Type(Key.Escape);
        game.Settle();
        Assert.True(Screens.IsViewRevealed(EScreen.TiersPrompt) && !Screens.IsViewLoaded(details));
    }

    [Theory]
    [InlineData("QuestsScreen")]
    [InlineData("DailyRewardsPrompt-future")]
    [InlineData("EclipseChestPrompt")]
    [InlineData("TiersPrompt")]
    [InlineData("TierUnlockedPrompt")]
    [InlineData("LevelUpPrompt")]
    public void An_open_screen_keeps_no_words_of_the_language_before(string sample)
    {
        game.Await(ManagedScreenSamples.Open(sample));
        // Taken before the language changes, as the words to look for afterwards.
        var english = WordsOf(ManagedScreenSamples.ScreenOf(sample)).Split('|');

        game.Platform.Texts.Language = "de";
        game.Run();

        // Only words found in both languages are looked at. Numbers and short words may stay the
        // same, so a text fails only with five plain letters in a row.
        Assert.All(WordsOf(ManagedScreenSamples.ScreenOf(sample)).Split('|').Intersect(english), words => Assert.DoesNotMatch("[A-Za-z]{5}", words));
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Reaches a private field of the module by its name. Renaming the field still compiles, but
    /// makes this call fail at run time.
    /// </summary>
    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "runner")]
    private static extern ref TutorialRunner RunnerOf(TutorialModule module);

    private static string WordsOf(EScreen screen) => Screens.GetView<ScreenView>(screen)!.Words();

    private void PlayWith(int tier, int trophies, Action<MatchDriver> end)
    {
        game.ReturnWith(player => (player.Matches.Tier, player.Matches.Trophies) = (tier, trophies));
        var player = new MatchDriver(game);
        player.ClickBattle();
        player.RunUntilMayAct();
        end(player);
        // The result must be on screen and received from the services, with no transition under
        // way, before the button is clicked.
        game.RunUntil(() => player.ShowsResult && player.Module<IGameResultModule>().EndGameResultReceived && !Screens.IsTransitioning());
        game.Click("doneButton");

        // The news is there before the hub can be seen, let alone pressed, also on a slow machine.
        game.FrameStride = 12;
        // Waits for the transition to appear first; without this the next line could pass before
        // it has even begun.
        game.RunUntil(() => Screens.IsViewRevealed(EScreen.TransitionPrompt));
        game.RunUntil(() => !Screens.IsViewRevealed(EScreen.TransitionPrompt));
        // Looked at before settling, at the moment the transition is gone, so a prompt that only
        // loads afterwards fails here.
        Assert.True(Screens.IsViewLoaded(EScreen.TierUnlockedPrompt) || Screens.IsViewLoaded(EScreen.DemoteTiersPrompt), $"{game}");
        game.Settle();
    }
}
