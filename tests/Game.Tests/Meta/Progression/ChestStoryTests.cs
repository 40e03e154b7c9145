/*
 * Plays a chest through the hub as a player would: start its timer in the preview, shorten or pay
 * off the wait, open it and return. Clicks and keys go to the running game, and the results are
 * read from the hub slot, the prompts and the stored player. Preview and Opening come from
 * ChestDriver and change as prompts come and go, so the order of the steps matters. The other
 * tests cover a video that is watched or broken off, and an opening prompt that cannot be loaded.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.HeroStage;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tests.Meta.Progression.ChestDriver;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Progression;

public sealed class ChestStoryTests : IDisposable
{
    /// <summary>
    /// 10800 seconds are the 3 hours the preview names, and a video takes off 90 minutes. The 100
    /// shards cover the 18 that opening early costs.
    /// </summary>
    private readonly RunningGame game = RunningGame.InMenu("""{"newUser": {"firstChest": "RARE", "shards": 100}, "chest": {"openingSeconds": {"RARE": 10800}}, "ads": {"chestMinutes": 90}}""");

    /// <summary>
    /// Read afresh at each use, so it follows the slot as its timer runs.
    /// </summary>
    private static string Slot => MainHub.ChestButtons[0].Words();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_chest_is_started_finished_early_and_opened(bool byKeyboard)
    {
        game.Settle();
        TabTo(MainHub.ChestButtons[0].Object.GetInChildren<Control>()!.Object);
        Press(() => game.Tap(MainHub.ChestButtons[0]));
        Assert.Contains("Takes|3 h|Start unlocking", Preview!.Words());
        Press(() => game.Click("startUnlockButton"));
        // Press lets a second pass after the click, so the full 3 hours are already broken and the
        // minutes are rounded down.
        Assert.StartsWith("2 h 59 min", Slot);

        Press(() => game.Tap(MainHub.ChestButtons[0]));
        game.Pass(TimeSpan.FromMinutes(1));
        // Each ten minutes begun cost a shard: 2 h 58 min are 17.8 tens, which makes 18.
        Assert.Contains("Opens in|2 h 58 min|Open now|18", Preview!.Words());
        Assert.Equal($"{game.Stored.Shards}", Preview!.ShardsPurse.Components[0].Words());
        // The focus starts on the close button, so Enter would close the preview if the keyboard
        // did not first tab to the unlock button.
        Assert.Equal("closeButton", game.Platform.Interface.Focus.Selected?.Name);
        TabTo(Preview!.Object.Find("unlockButton"));
        Press(() => game.Click("unlockButton"));

        var rewards = game.GoThroughRewards(() => Press(ClickAnywhere));
        // The player began with 500 gold, so the amount in the chest is the stored gold less 500.
        // The total beside it already includes the loot, and the counter starts at the number of
        // rewards.
        Assert.Equal($"{rewards.Count}: Gold|x{game.Stored.Gold - 500}|{game.Stored.Gold}", rewards[0]);
        Assert.Contains(rewards, reward => reward.Contains("|Rare|"));
        Assert.False(Screens.IsViewRevealed(EScreen.MainHubScreen) || IsHeroDrawn());

        List<ETutorialEvent> heard = [];
        // Subscribed only now, so that just the events of closing the chest are heard.
        GameEngine.Module<ITutorialModule>().OnTutorialEventReceived += tutorialEvent =>
        {
            heard.Add(tutorialEvent);
            return null;
        };
        Press(ClickAnywhere);
        Assert.Null(Opening);
        Assert.Null(game.Platform.Interface.Focus.Selected);
        Assert.Single(heard, ETutorialEvent.ChestClosed);
        Assert.True(Screens.IsViewRevealed(EScreen.MainHubScreen) && Screens.IsViewRevealed(EScreen.NavigationAuxiliary));
        Assert.True(IsHeroDrawn());
        Assert.Equal("Win a chest", Slot);
        Assert.True(game.Shows($"{game.Stored.Gold}"));
        game.AssertInStep();

        void TabTo(SceneObject? target)
        {
            // Does nothing when the mouse is used. The limit of 40 turns an unreachable target
            // into a failure instead of an endless loop.
            for (var presses = 0; byKeyboard && game.Platform.Interface.Focus.Selected != target; presses++)
            {
                Assert.True(presses < 40, $"The keyboard does not reach {target?.Name}.");
                game.Type(Key.Tab);
            }
        }

        // Single also demands that the stage stays in the scene while its hero is hidden; only the
        // model anchor is switched.
        bool IsHeroDrawn() => game.Platform.Scenes.FindAll<MainMenuHero3DStage>().Single().ModelAnchor.IsActive;

        void ClickAnywhere() => game.ClickAt(new Vector2(100, 100));

        void Press(Action byMouse)
        {
            (byKeyboard ? () => game.Type(Key.Enter) : byMouse)();
            game.Run(1);
        }
    }

    /// <summary>
    /// 3 h less 90 min is 1 h 30 min, and the seconds gone by make it 1 h 29 min. A video closed
    /// early takes nothing off.
    /// </summary>
    [Theory]
    [InlineData(true, "1 h 29 min")]
    [InlineData(false, "2 h 59 min")]
    public void A_video_takes_off_what_the_host_gives_when_it_is_watched_to_its_end(bool isWatched, string timeLeft)
    {
        game.Tap(MainHub.ChestButtons[0]);
        game.Click("startUnlockButton");
        game.Run(1);
        game.Tap(MainHub.ChestButtons[0]);
        game.RunUntil(() => Preview?.Words().Contains("Crystal ball: 1 h 30 min less") == true);
        game.Click("btnUnlockOneHour");
        game.RunUntil(() => Screens.IsViewRevealed(EScreen.RewardedVideoModal));
        if (isWatched)
        {
            game.RunUntil(() => game.Proxy.Requests.Contains("POST /ads/completed"));
            game.WaitUntil(() => Slot.StartsWith(timeLeft, StringComparison.Ordinal));
        }
        else
        {
            game.Click("closeButton");
        }

        // Both ways end with the preview closed and no processing modal, and only then is the slot
        // read.
        game.RunUntil(() => Preview is null && !Screens.IsViewLoaded(EScreen.ProcessingModal));
        Assert.StartsWith(timeLeft, Slot);
    }

    [Fact]
    public void An_opening_that_cannot_be_loaded_leaves_the_player_in_the_hub_with_the_loot()
    {
        game.Lose(EScreen.ChestOpeningPrompt);
        game.Click("freeButton");
        game.Run(3);

        Assert.True(Screens.IsViewRevealed(EScreen.MainHubScreen) && Screens.IsViewRevealed(EScreen.NavigationAuxiliary));
        Assert.False(Screens.IsViewLoaded(EScreen.ProcessingModal));
        // The loot is credited although its prompt never appeared, and the hub already shows the
        // new total.
        Assert.True(game.Stored.Gold > 500 && game.Shows($"{game.Stored.Gold}"));
    }

    public void Dispose() => game.Dispose();
}
