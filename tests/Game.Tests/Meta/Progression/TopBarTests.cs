/*
 * Drives a whole running game and checks the player info bar: what its counters, name, level bar
 * and parts show while account, locks, language and prompts change. Tests change data either in
 * the stored player, by way of the game helper, or in the game's own modules, then let a measured
 * stretch of game time pass and read the bar through the static properties. Game time moves in the
 * steps that a test asks for, so the lengths given to Run decide at which point of a roll or fade
 * the bar is read.
 */
using System.Globalization;
using Fennow.Engine.UI;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression;
using Fennow.Game.Meta.Progression.TopBar;
using Fennow.Game.Meta.Shop;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.Samples;
using Fennow.Game.Tests.UI.Framework;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.TopBarLocks;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Inventory;
using static Fennow.Game.Tests.Meta.PlayerModules;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Progression;

public sealed class TopBarTests : IDisposable
{
    /// <summary>
    /// Each level needs 50 times its number in experience, so level 4 needs 200 and level 5 needs
    /// 250; the experience test rests on these totals. xUnit builds the class anew for each test
    /// case, so no case sees the gold or locks of another.
    /// </summary>
    private readonly RunningGame game = RunningGame.InMenu("""{"newUser": {"gold": 1000}, "userLevels": {"experiencePerLevel": 50}}""");

    public TopBarTests() => game.Settle();

    private static PlayerInfoAuxiliaryView TopBar => Screens.GetView<PlayerInfoAuxiliaryView>(EScreen.PlayerInfoAuxiliary)!;

    private static IPlayerInfoDisplayModule Locks => GameEngine.Module<IPlayerInfoDisplayModule>();

    private static string Gold => TopBar.GoldAnimator.Words();

    private static string Level => TopBar.LevelProgressBar.Words();

    /// <summary>
    /// One value for each part, in the order of InfoDisplays, which the expected arrays rely on. In
    /// the values checked here 1 is revealed, 0.1 greyed out and 0 hidden.
    /// </summary>
    private static float[] Alphas => [.. TopBar.InfoDisplays.Select(static part => part.CanvasGroup.Alpha)];

    /// <summary>
    /// Reads the sound objects that are in the scenes at this moment and keeps no history. A loop
    /// that has given way to the end sound is therefore missing from the result.
    /// </summary>
    private string[] CounterSounds =>
    [
        .. game.Platform.Scenes.FindAll<SoundObject>().Select(static sound => sound.SoundId.Name)
            .Where(static name => name.StartsWith("SFX_Counter", StringComparison.Ordinal)),
    ];

    [Fact]
    public void The_bar_shows_the_account_with_room_for_large_numbers_and_follows_the_language()
    {
        // Level 50 is the highest, so the 7 experience must not appear: the text turns to the
        // maximum and the bar is full at 1.
        game.ReturnWith(static player => (player.Gold, player.Shards, player.Level, player.Experience) = (1_234_567, 98_765, 50, 7));
        Assert.Equal(("1,234,567", "98,765", "Max level|50"), (Gold, TopBar.ShardsAnimator.Words(), Level));
        Assert.Equal((game.Stored.Name, "No clan"), (TopBar.PlayerNameTxt.Value, TopBar.PlayerClanTxt.Value));
        Assert.Equal(1, TopBar.LevelProgressBar.LevelProgressImage.Value);

        // While the change of name is still open at this step, the bar shows a translated
        // placeholder in place of the stored name. The stored name returns once the tutorial is
        // completed.
        game.Give(static player => (player.Onboarding.Step, player.Onboarding.ChangeNameCompleted) = ((int)ETutorialMainStep.Training_End, false));
        game.Platform.Texts.Language = "de";
        game.Run();

        Assert.Equal(("Lehrling", "Kein Clan", "Höchststufe|50"), (TopBar.PlayerNameTxt.Value, TopBar.PlayerClanTxt.Value, Level));
        Readability.Check(TopBar.Object);

        game.Await(GameEngine.Module<ITutorialModule>().SkipToStep(ETutorialMainStep.TutorialCompleted));
        Assert.Equal(game.Stored.Name, TopBar.PlayerNameTxt.Value);

        // The name changes in the stored player only, so the account has to be refreshed before
        // the bar can know of it.
        game.Give(static player => player.Name = "Mirabel");
        game.Await(GameEngine.Module<IAccountModule>().RefreshAccount());
        Assert.Equal("Mirabel", TopBar.PlayerNameTxt.Value);
    }

    /// <summary>
    /// The roll is even over two seconds, so after one second it stands midway: from 1000 to 1250
    /// at 1125, and from 1000 down to 400 at 700.
    /// </summary>
    [Theory]
    [InlineData(1250, 1125, "SFX_Counter_Loop")]
    [InlineData(400, 700, "SFX_Counter_Loss_Loop")]
    public void Gold_rolls_for_two_seconds_with_its_sounds(int balance, int halfWay, string loop)
    {
        Inventory.SoftCurrency = balance;
        Assert.Equal("1,000", Gold);

        game.Run(0.5);
        // An update without a new balance must not restart the roll. Going down to 400 it stands
        // at 850 here; two fresh seconds from there would give about 738 at the next check,
        // outside 685 to 715.
        Inventory.ForceUpdate();
        game.Run(0.5);
        Assert.InRange(int.Parse(Gold, NumberStyles.AllowThousands, CultureInfo.CurrentCulture), halfWay - 15, halfWay + 15);
        Assert.Equal([loop], CounterSounds);

        // The total is now 2.05 seconds, just past the end of the roll, which is early enough to
        // still find the end sound.
        game.Run(1.05);
        Assert.Equal($"{balance:n0}", Gold);
        Assert.Equal(["SFX_Counter_End"], CounterSounds);
    }

    [Fact]
    public void A_second_change_turns_the_roll_from_where_it_stands()
    {
        Inventory.SoftCurrency = 2000;
        game.Run(1);
        var reached = Gold;

        // About 1,500 is reached by now. The new target must not make the number jump, so the text
        // is compared before another frame runs.
        Inventory.SoftCurrency = 300;
        Assert.Equal(reached, Gold);

        // Counted from the second change, as the roll to 300 takes its own two seconds.
        game.Run(2.1);
        Assert.Equal("300", Gold);
    }

    [Fact]
    public void A_grey_or_hidden_counter_takes_its_balance_at_once_also_in_the_middle_of_a_roll()
    {
        Inventory.SoftCurrency = 2000;
        game.Run(0.5);
        // The gold roll is a quarter done when its counter turns grey, while the shards stay
        // revealed and so serve as the comparison.
        Locks.GreyOut(EPlayerInfoDisplay.GoldBar, "Test");

        Inventory.HardCurrency += 100;
        Inventory.SoftCurrency = 1500;
        // Far too short for a roll of two seconds, so 1,500 can only have been set at once,
        // whereas the shards must still be on their way.
        game.Run(0.2);

        Assert.Equal(("1,500", true), (Gold, TopBar.ShardsAnimator.IsRolling));

        // Hiding everything catches the shards in the middle of their roll: they must jump to the
        // balance, and no counter sound may be left behind.
        Locks.Hide(EPlayerInfoDisplay.All, "Test");
        game.Run();

        Assert.Equal($"{Inventory.HardCurrency:n0}", TopBar.ShardsAnimator.Words());
        Assert.Empty(CounterSounds);
    }

    [Fact]
    public void A_bar_that_was_away_is_silent_and_comes_back_with_the_new_balance()
    {
        Inventory.SoftCurrency = 2000;
        Screens.HideView(EScreen.PlayerInfoAuxiliary);
        game.Settle();
        Assert.Empty(CounterSounds);

        // Changed while the bar is hidden. The check comes as soon as its canvas is enabled, so a
        // roll that began on its return would be caught.
        Inventory.SoftCurrency = 1250;
        Screens.RevealView(EScreen.PlayerInfoAuxiliary);
        game.RunUntil(() => TopBar.Get<Canvas>()!.IsEnabled);

        Assert.Equal(("1,250", false), (Gold, TopBar.GoldAnimator.IsRolling));
    }

    [Fact]
    public void The_parts_follow_their_locks_and_only_a_revealed_one_is_clicked()
    {
        var clicks = 0;
        TopBar.SettingsButtonClicked += () => clicks++;
        var settings = TopBar.Object.Find("settingsButton")!.Get<Button>()!;

        // AllGold covers two parts, hence two zeros in the expected array. The settings button is
        // the last part, at 0.1, and a tap on it must raise no click.
        Locks.GreyOut(EPlayerInfoDisplay.SettingsButton, "Test");
        Locks.Hide(EPlayerInfoDisplay.AllGold, "Test");
        game.Run(0.4);
        game.Tap(settings);
        Assert.Equal([1, 0, 0, 1, 0.1f], Alphas);
        Assert.Equal(0, clicks);

        // One call for all parts lifts both the grey and the hidden locks, as it carries the same
        // "Test" key that set them.
        Locks.Reveal(EPlayerInfoDisplay.All, "Test");
        game.Run(0.2);
        game.Tap(settings);
        Assert.Equal([1, 1, 1, 1, 1], Alphas);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_prompt_greys_the_bar_out_also_one_that_comes_after_it()
    {
        game.Await(ManagedScreenSamples.Open(EScreen.PopupPrompt));
        game.Settle();
        Assert.All(Alphas, static alpha => Assert.Equal(0.1f, alpha));

        // The bar is closed and shown again while the prompt stands, so it has to take on a lock
        // that was set before it came.
        Screens.CloseView(EScreen.PlayerInfoAuxiliary);
        game.Settle();
        Screens.ShowView(EScreen.PlayerInfoAuxiliary, EViewLayer.Auxiliary);
        game.Settle();
        Assert.All(Alphas, static alpha => Assert.Equal(0.1f, alpha));

        Screens.CloseView(EScreen.PopupPrompt);
        game.Settle();
        Assert.All(Alphas, static alpha => Assert.Equal(1, alpha));
    }

    /// <summary>
    /// All cases start at level 4 with 100 of 200. One level and -50 leave 50 at level 5, shown in
    /// two fills of half a second each: 100 to 200, then 0 to 50. With -100 nothing is left to fill
    /// after the first, so half a second is enough.
    /// </summary>
    [Theory]
    [InlineData(0, 60, "160 / 200|4", 0.5, 0)]
    [InlineData(1, -50, "50 / 250|5", 1, 1)]
    [InlineData(1, -100, "0 / 250|5", 0.5, 1)]
    [InlineData(46, 0, "Max level|50", 0.5, 1)]
    public void Experience_fills_the_old_level_first_and_a_new_one_is_announced_once_at_the_end(int levels, int xp, string end, double seconds, int announced)
    {
        game.Give(static player => (player.Level, player.Experience) = (4, 100));
        var heard = 0;
        ProgressionModule.levelup.AddListener(() => heard++);

        Levels.UpdateInfoFromDelta(new AccountDeltaDto { levelDelta = levels, xpDelta = xp });
        Levels.UpdateProgressionXp();
        // Halfway through the first fill the bar reads about 130 with 60 to gain, or about 150 on
        // the way to 200. The pattern allows 120 to 159, still at the old level.
        game.Run(0.25);
        Assert.Matches(@"^1[2-5]\d / 200\|4$", Level);

        // Stops a tenth of a second before the end, where nothing may be announced yet; the next
        // run goes a tenth past it.
        game.Run(seconds - 0.35);
        Assert.Equal(0, heard);

        game.Run(0.2);
        Assert.Equal((end, announced), (Level, heard));

        game.Settle();
        // A second update without a new delta must not announce the level again, so the count has
        // to stay as it was.
        Levels.UpdateProgressionXp();
        game.Run(1.5);
        Assert.Equal((end, announced, announced == 1), (Level, heard, Screens.IsViewRevealed(EScreen.LevelUpPrompt)));
        if (announced == 1)
        {
            Assert.StartsWith($"Level up!|{4 + levels}|Your reward|x ", Screens.GetView<LevelUpPromptView>(EScreen.LevelUpPrompt)!.Words());
            game.Click("continueButton");
            game.Run(1.5);
            Assert.False(Screens.IsViewLoaded(EScreen.LevelUpPrompt));
        }
    }

    [Fact]
    public void The_buttons_lead_to_the_settings_and_to_the_gold_in_the_shop()
    {
        game.Click("settingsButton");
        game.RunUntil(() => Screens.IsViewRevealed(EScreen.SettingsPrompt));
        // The prompt is closed first so that it does not stand over the bar when the next button
        // is clicked.
        Screens.CloseView(EScreen.SettingsPrompt);
        game.Click("goldAddButton");
        game.RunUntil(() => Screens.IsViewRevealed(EScreen.ShopScreen));

        Assert.Equal(new ShopScreenViewInfo(EShopSection.CoinSection), Screens.GetView<ScreenView>(EScreen.ShopScreen)!.ViewInfo);
        Assert.Contains("Currency", Assert.Single(game.Tracked, static line => line.StartsWith("Shop_Access", StringComparison.Ordinal)));
    }

    public void Dispose() => game.Dispose();
}
