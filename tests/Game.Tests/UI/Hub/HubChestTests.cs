/*
 * Plays the hub's chests through its controls in a running game, and checks the words on the
 * buttons, the player's stock and the requests sent. Tests that need a certain player set one up
 * with ReturnWith, in several cases through FillSlots. They then tap, click or type, and wait with
 * RunUntil or Settle, since answers and screens take frames to come. Slots reads the buttons anew
 * whenever it is enumerated, and TakeTheLoot leads from an opened chest back to the hub.
 */
using Fennow.Engine.Input;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Server.Players;
using static Fennow.Game.StartUp.AppTransitionModule;
using static Fennow.Game.Tests.Meta.PlayerModules;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.UI.Hub;

public sealed class HubChestTests : IDisposable
{
    private const string Empty = "Win a chest";

    /// <summary>
    /// Sets a COMMON chest to 3600 seconds, on which the expected times rest: 30.5 minutes after
    /// its start, about 29:30 are left.
    /// </summary>
    private readonly RunningGame game = RunningGame.InMenu("""{"chest": {"openingSeconds": {"COMMON": 3600}}}""");

    private static IEnumerable<string> Slots => MainHub.ChestButtons.Select(slot => slot.Words());

    /// <summary>One chest ready, one with 50 of its 180 minutes left, one that waits for it, and an empty slot.</summary>
    internal static void FillSlots(RunningGame game, Player player)
    {
        // The clock counts milliseconds, the chests' timestamps seconds.
        var now = game.Platform.Clock.Epoch / 1000;
        player.Chests.Slots[0] = Slot(1, "DUZEVA", 8, now - 10);
        // Three hours are 10800 seconds, so a chest that is ready in 3000 was started 7800 seconds
        // ago.
        player.Chests.Slots[1] = Slot(2, "RARE", 3, now + 3000);
        player.Chests.Slots[2] = Slot(3, "COMMON", 1, 0);

        // A ready of 0 marks a chest that is not started, and its timestamp stays 0 too; the
        // subtraction would give -3600 for one hour.
        static GameChestStatusDto Slot(int number, string kind, int hours, long ready) => new()
        {
            chestIndex = number,
            subtype = kind,
            tier = 1,
            openingTimeInSec = hours * 3600,
            timestamp = ready == 0 ? 0 : ready - (hours * 3600),
            readyTimestamp = ready,
        };
    }

    [Fact]
    public void After_an_hour_of_sleep_the_chest_is_ready_in_the_first_frame_and_the_services_are_asked_anew()
    {
        game.Tap(MainHub.ChestButtons[0]);
        game.Click("startUnlockButton");
        game.Run(1);
        game.Pass(TimeSpan.FromMinutes(1));
        // Sixty minutes less the one that passed leave 59:00 or a little under.
        Assert.Matches("^5[89]:", Slots.First());
        // Counted before the sleep, so that only requests made after it can satisfy the last
        // check.
        var requests = game.Proxy.Requests.Count;

        game.Sleep(TimeSpan.FromHours(1));

        Assert.Equal("Open", Slots.First());
        game.RunUntil(() => ((string[])["/chest/status", "/quests/active", "/shop/dailydeals"]).All(part => game.Proxy.Requests.Skip(requests).Any(request => request.Contains(part))));
    }

    [Fact]
    public void A_slot_waits_for_the_one_that_counts_down_and_says_so()
    {
        List<ETutorialEvent> told = [];
        game.ReturnWith(player => FillSlots(game, player));
        GameEngine.Module<ITutorialModule>().OnTutorialEventReceived += type =>
        {
            told.Add(type);
            // The event wants an enumerator back, so the handler returns an empty one.
            return Array.Empty<object>().GetEnumerator();
        };
        // The number after the slash is the price in shards: 5 at 49:5x, 3 at 29:xx and 3 at 24:5x
        // fit one shard for every ten minutes begun.
        Assert.Matches(@"^Open,49:5\d\|/\|5,1 h,Win a chest$", string.Join(',', Slots));

        game.Tap(MainHub.ChestButtons[2]);
        game.Settle();
        Assert.True(game.Shows("One chest at a time"));
        Assert.False(Screens.IsViewLoaded(EScreen.ChestPreviewPrompt));

        game.Pass(TimeSpan.FromMinutes(25));
        Assert.Matches(@"^24:5\d\|/\|3$", Slots.ElementAt(1));

        game.Pass(TimeSpan.FromMinutes(25));
        game.Run(2);
        Assert.Equal(["Open", "Open", "1 h", Empty], Slots);
        Assert.True(MainHub.ChestButtons[2].LockedState.IsActive);
        Assert.Single(told, ETutorialEvent.ChestUnlocked);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_chest_is_started_found_running_at_the_next_start_and_paid_open(bool byKeyboard)
    {
        Action<string> press = byKeyboard ? PressByKeys : game.Click;
        var shards = Inventory.HardCurrency;

        press("button");
        press("startUnlockButton");
        game.RunUntil(() => MainHub.ChestButtons[0].UnlockingState.IsActive);

        game.Restart(after: TimeSpan.FromMinutes(30.5));
        Assert.Matches(@"^29:\d\d\|/\|3$", Slots.First());

        press("button");
        press("unlockButton");
        game.RunUntil(() => Inventory.HardCurrency == shards - 3);
        TakeTheLoot();

        Assert.Equal([Empty, Empty, Empty, Empty], Slots);
        game.AssertInStep();
    }

    [Fact]
    public void A_chest_that_gets_ready_behind_its_prompt_opens_for_nothing()
    {
        game.ReturnWith(player => FillSlots(game, player));
        game.Tap(MainHub.ChestButtons[1]);
        game.Settle();
        // An hour is more than the 50 minutes left, so the chest becomes ready while its prompt is
        // still open.
        game.Pass(TimeSpan.FromHours(1));

        game.Click("unlockButton");
        TakeTheLoot();

        Assert.Equal(["Open", Empty, "1 h", Empty], Slots);
        // Requests begin with their HTTP method, so 'P' picks POST and its like and leaves GET
        // out.
        Assert.DoesNotContain(game.Proxy.Requests, request => request.Contains("unlock", StringComparison.Ordinal) && request.StartsWith('P'));
    }

    [Fact]
    public void Too_few_shards_are_told_and_leave_the_player_in_the_hub()
    {
        game.ReturnWith(player =>
        {
            FillSlots(game, player);
            // One less than the 5 shards that the remaining 50 minutes cost.
            player.Shards = 4;
        });

        game.Tap(MainHub.ChestButtons[1]);
        game.Click("unlockButton");
        game.RunUntil(() => game.Shows("Not enough shards"));
        game.Click("Screens/PopupPrompt/btnConfirm");

        game.Settle();
        Assert.False(Screens.IsViewLoaded(EScreen.PopupPrompt));
        Assert.Equal((EScreen.MainHubScreen, 4), (Screens.MainView, game.Stored.Shards));
    }

    /// <summary>
    /// A ready chest opens at the tap itself, hence no button for slot 0.
    /// </summary>
    [Theory]
    [InlineData(0, null, "Open")]
    [InlineData(1, "unlockButton", "Unlock")]
    [InlineData(2, "startUnlockButton", "Start")]
    public void A_failure_is_told_and_leaves_the_hub_as_it_was(int slot, string? button, string failure)
    {
        game.ReturnWith(player =>
        {
            FillSlots(game, player);
            // Slot 2 can be started only while no other chest counts down: 3000 - 3600 makes the
            // second one ready 600 seconds ago. Otherwise the tap would just bring the message
            // that one chest goes at a time.
            player.Chests.Slots[1].readyTimestamp -= slot == 2 ? 3600 : 0;
        });
        var before = States();
        game.ExpectsErrors = true;
        game.Proxy.Answer("POST /", 500);

        game.Tap(MainHub.ChestButtons[slot]);
        if (button is not null)
        {
            game.Click(button);
        }

        game.RunUntil(() => game.Shows($"Screens/PopupPrompt/Title{failure}ChestError"));
        game.Click("OK");
        game.Settle();
        Assert.Equal(before, States());

        game.Proxy.Mend();
        // Reaching a battle shows that the failures have left the hub usable.
        game.Tap(MainHub.BattleSection);
        game.RunUntil(() => Whereabouts == ETransitionState.InGame);

        List<bool> States() => MainHub.ChestButtons.ConvertAll(chest => chest.UnlockedState.IsActive);
    }

    [Fact]
    public void Free_chests_are_counted_run_out_and_come_back_while_the_player_watches()
    {
        var free = MainHub.FreeChestButton;
        Assert.Equal("2|Free chest", free.Words());

        game.Click("freeButton");
        TakeTheLoot();
        Assert.Matches(@"^1\|Free chest\|23 h 59 min$", free.Words());

        // The last click through the loot may come down on the battle button.
        game.Tap(MainHub.BattleSection);
        game.Run(2);
        Assert.Equal(ETransitionState.InMenu, Whereabouts);

        game.Click("freeButton");
        TakeTheLoot();
        var requests = game.Proxy.Requests.Count(request => request.StartsWith('P'));
        game.Click("freeButton");
        game.Settle();
        // With none left the count vanishes from the words, and the third click must not send
        // another POST.
        Assert.Equal(("Free chest|23 h 59 min", requests), (free.Words(), game.Proxy.Requests.Count(request => request.StartsWith('P'))));

        game.Pass(TimeSpan.FromDays(2));
        Assert.Equal("2|Free chest", free.Words());
    }

    [Fact]
    public void Five_gems_of_each_kind_open_the_eclipse_chest_at_once()
    {
        game.ReturnWith(player => (player.SunGems, player.MoonGems) = (5, 5));

        game.Click("eclipseButton");
        TakeTheLoot();

        Assert.DoesNotContain(MainHub.EclipseChestButton.DayOrbs.Concat(MainHub.EclipseChestButton.NightOrbs), orb => orb.Object.IsActive);
        Assert.False(MainHub.EclipseChestButton.Badge.IsActive);
        game.AssertInStep();
    }

    [Fact]
    public void Won_gems_light_up_one_by_one_and_only_once()
    {
        game.ReturnWith(player => (player.SunGems, player.MoonGems) = (3, 5));
        var eclipse = MainHub.EclipseChestButton;
        Assert.Equal((3, "EclipseChest_MoonSide_Ready"), Shown());
        Assert.True(eclipse.Badge.IsActive);

        // The gems are in the inventory at once, but the orbs follow by frames: still 3 lit, 4
        // after one frame, and 5 with the fused chest after two more.
        Inventory.UpdateInventory(new InventoryDto { sunGems = 5, moonGems = 5 });
        Assert.Equal(3, Shown().Lit);
        game.Run(1);
        Assert.Equal(4, Shown().Lit);
        game.Run(2);
        Assert.Equal((5, "EclipseChestFusion_Idle"), Shown());

        // An update that brings no new gems must not start the lighting again.
        Inventory.ForceUpdate();
        Assert.Equal((5, "EclipseChestFusion_Idle"), Shown());

        (int Lit, string?) Shown() => (eclipse.DayOrbs.Count(orb => orb.Object.IsActive), eclipse.ChestAnimator.State?.Name);
    }

    public void Dispose() => game.Dispose();

    private void PressByKeys(string control)
    {
        game.Settle();
        game.RunUntil(() =>
        {
            // Each check of the condition also presses Tab, so the focus moves on until it reaches
            // the control, which therefore has to be one that Tab can select.
            game.Do(new KeyPressed(Key.Tab));
            return game.Platform.Interface.Focus.Selected?.Name == control;
        });
        game.Type(Key.Enter);
    }

    private void TakeTheLoot()
    {
        game.RunUntil(() => Screens.IsViewRevealed(EScreen.ChestOpeningPrompt));
        game.RunUntil(() =>
        {
            // The number of key presses is not fixed: Space is typed at each check until the
            // prompt is unloaded.
            game.Type(Key.Space);
            return !Screens.IsViewLoaded(EScreen.ChestOpeningPrompt);
        });
        // Waits for the bar as well as the hub, so that the caller goes on with both revealed.
        game.RunUntil(() => Screens.IsViewRevealed(EScreen.MainHubScreen) && Screens.IsViewRevealed(EScreen.NavigationAuxiliary));
    }
}
