/*
 * Tests the chest and inventory modules mostly by calling them directly, without going through the
 * chest prompts. Finish carries a process to its end and yields its result, while Pass moves the
 * clock on. The proxy counts requests and can be told to fail or lose answers, which shows how
 * often the game asks and what it keeps after a failure. Several tests depend on where the clock
 * stands within a second or on a request being under way, so their steps cannot be reordered.
 */
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Protocol.Backend.Progression;
using static Fennow.Game.Tests.Meta.PlayerModules;

namespace Fennow.Game.Tests.Meta.Progression;

/// <summary>A new player has a common chest of one hour in the first slot. Ten minutes cost a shard, the last ten nothing.</summary>
public sealed class ChestTests : IDisposable
{
    private readonly RunningGame game = RunningGame.InMenu("""{"chest": {"openingSeconds": {"COMMON": 3600}}}""");

    public void Dispose() => game.Dispose();

    [Fact]
    public void State_time_and_price_follow_the_clock_without_a_request()
    {
        Assert.Equal([EChestState.Locked, EChestState.Empty, EChestState.Empty, EChestState.Empty], Enumerable.Range(0, 4).Select(Chests.GetChestState));
        Assert.True(Chests.HasFreeChestSlot());

        // The services count whole seconds.
        game.Pass(TimeSpan.FromMilliseconds(1000 - (game.Platform.Clock.Epoch % 1000)));
        // The start falls just after a whole second begins, so the fractions in the waits below
        // decide which second is counted.
        game.Finish(Chests.StartChest(0));
        game.Await(Chests.GetChest());
        // Counted after the last fetch, as the base for showing that the moments below cause no
        // further chest request.
        var requests = game.Proxy.Requests.Count(request => request.Contains("/chest/"));
        (double Wait, EChestState State, int Left, int Price)[] moments =
        [
            (0.7, EChestState.Unlocking, 3600, 6),
            (2998.4, EChestState.Unlocking, 601, 2),
            (1, EChestState.Unlocking, 600, 0),
            (599, EChestState.Unlocking, 1, 0),
            (1, EChestState.Unlocked, -1, 0),
        ];

        // The waits add up, and the time left is rounded up. After 0.7 + 2998.4 = 2999.1 seconds,
        // 600.9 are left, shown as 601 and priced at 2 shards; one second later 600 are left and
        // cost nothing. At 3600.1 the chest is unlocked and the time reads -1.
        foreach (var (wait, state, left, price) in moments)
        {
            game.Pass(TimeSpan.FromSeconds(wait));
            Assert.Equal((state, left, price), (Chests.GetChestState(0), Chests.GetNormalChestRemainingTime(0), Chests.GetChestPrice(0)));
        }

        Assert.Equal(requests, game.Proxy.Requests.Count(request => request.Contains("/chest/")));
        // The service must agree that the time is up, or this opening would be refused.
        Assert.True(game.Finish(Chests.OpenChest(ChestSubtype.COMMON, 0)).Success);
    }

    [Fact]
    public void The_price_shown_just_after_the_start_is_the_one_charged()
    {
        // The status tells whole seconds: fetched late in one, it leaves the game's reckoning most of a second behind.
        game.Pass(TimeSpan.FromMilliseconds(1900 - (game.Platform.Clock.Epoch % 1000)));
        // Fetched at nine tenths of a second. If the clock stands at 10.9, the status tells 10.
        game.Await(Chests.GetChest());
        // Crosses into the next second: the clock is at 11.1 while a reckoning from the status
        // stands near 10.2.
        game.Pass(TimeSpan.FromMilliseconds(200));
        game.Finish(Chests.StartChest(0));
        // Read before the unlock, because the price on show at this moment is what the shards must
        // drop by.
        var (shards, left, price) = (Inventory.HardCurrency, Chests.GetNormalChestRemainingTime(0), Chests.GetChestPrice(0));

        game.Finish(Chests.UnlockChest(0));

        Assert.Equal((3600, shards - price), (left, Inventory.HardCurrency));
    }

    /// <summary>
    /// The gem chests cost 5 of a kind: VOVAVOV takes sun gems (6 to 1), VIVARIRAD moon gems (7 to
    /// 2) and ECLIPSE both. The other two leave the gems alone.
    /// </summary>
    [Theory]
    [InlineData(ChestSubtype.FREE, "DAILY", 6, 7)]
    [InlineData(ChestSubtype.VOVAVOV, "GEM", 1, 7)]
    [InlineData(ChestSubtype.VIVARIRAD, "GEM", 6, 2)]
    [InlineData(ChestSubtype.ECLIPSE, "GEM", 1, 2)]
    [InlineData(ChestSubtype.RARE_CAMPAIGN, "CAMPAIGN", 6, 7)]
    public void A_chest_without_a_slot_is_opened_by_its_own_route_and_credited(ChestSubtype chest, string kind, int sunGemsLeft, int moonGemsLeft)
    {
        game.Give(player =>
        {
            (player.SunGems, player.MoonGems) = (6, 7);
            player.Chests.CampaignChest = new GameChestStatusDto { subtype = nameof(ChestSubtype.RARE_CAMPAIGN), tier = 1 };
        });
        (int Sun, int Moon) announced = default;
        // Copies the gems at the moment listeners are told, so an update sent out before the gems
        // were taken off, with none after it, would fail the test. Without any update the pair
        // stays at zero, which no row expects.
        InventoryModule.update.AddListener(() => announced = (Inventory.SunGems, Inventory.MoonGems));

        var opening = game.Finish(Chests.OpenChest(chest, ChestModule.NoSlot));

        Assert.Equal(chest, opening.Data?.items?.ChestSubtype);
        Assert.Single(game.Proxy.Requests, request => request.EndsWith($"/chest/{kind}/open"));
        Assert.Equal((sunGemsLeft, moonGemsLeft), announced);
        // A second may have ended while the answer was on its way.
        Assert.Contains(Chests.GetFirstDaily, chest == ChestSubtype.FREE ? [86399, 86400] : new[] { -1 });
        // Only the FREE row starts a wait of a day, and only on the first daily chest. The second
        // stays at -1 in each row.
        Assert.Equal(-1, Chests.GetSecondDaily);
        Assert.Single(game.Tracked, line => line.Contains("_Chest_Unlocked"));
        game.AssertInStep();
    }

    /// <summary>
    /// A 500 is tried three times before giving up. An empty 204 and a 200 without data count as
    /// answers, so they are not repeated, but they still fail.
    /// </summary>
    [Theory]
    [InlineData(500, "", 3)]
    [InlineData(204, "", 1)]
    [InlineData(200, "{}", 1)]
    public void A_process_that_gets_no_data_has_failed_and_changes_nothing(int status, string body, int tries)
    {
        game.ExpectsErrors = true;
        // The route counts slots from 1, so this answers for slot 0 of the module.
        game.Proxy.Answer("/chest/1/start", status, body);
        game.Proxy.Answer("/guild/open/chest", status, body);

        Assert.False(game.Finish(Chests.StartChest(0)).Success);
        Assert.False(game.Finish(Chests.OpenChest(ChestSubtype.CLAN, ChestModule.NoSlot)).Success);

        Assert.Equal(tries, game.Proxy.Requests.Count(request => request.EndsWith("/chest/1/start")));
        Assert.Equal(tries, game.Proxy.Requests.Count(request => request.EndsWith("/guild/open/chest")));
        Assert.Equal(EChestState.Locked, Chests.GetChestState(0));
        game.AssertInStep();
    }

    [Fact]
    public void A_slot_that_was_emptied_on_another_machine_is_refused_once_and_then_shown_empty()
    {
        game.ExpectsErrors = true;
        // Empties the slot in the stored player behind the game's back, so the game still takes
        // the chest for startable.
        game.ChangeUnnoticed(static player => player.Chests.Slots[0].tier = GameChestStatusDto.EmptySlot);

        Assert.False(game.Finish(Chests.StartChest(0)).Success);

        // The test fetches nothing itself, so the refused start must have brought in the new
        // state.
        Assert.Equal(EChestState.Empty, Chests.GetChestState(0));
    }

    [Fact]
    public void After_an_opening_the_player_retries_until_the_chests_are_fetched_and_is_credited_once()
    {
        game.ExpectsErrors = true;
        // Only the status fetch fails. The opening itself goes through, so its loot is already
        // granted while the player is held at the error.
        game.Proxy.Answer("/chest/status", 500);
        // Not finished here, since it cannot end until the error prompt is answered.
        var opening = Chests.OpenChest(ChestSubtype.FREE, ChestModule.NoSlot);

        // The first retry meets the same failure, so the prompt must come back and the process
        // must still be running. Only after Mend can the second one succeed.
        game.Click("Screens/PopupPrompt/ButtonGetChestError");
        game.Run(1);
        Assert.True(game.Shows("Screens/PopupPrompt/TitleGetChestError"));
        Assert.False(opening.Coroutine.IsOver);
        game.Proxy.Mend();
        game.Click("Screens/PopupPrompt/ButtonGetChestError");

        Assert.True(game.Finish(opening).Success);
        game.AssertInStep();
    }

    [Fact]
    public void An_inventory_that_is_fetched_while_a_chest_opens_does_not_count_its_items_twice()
    {
        // The request still reaches the service and only its answer is lost, so the loot is stored
        // before the game knows of it.
        game.Proxy.LoseAnswers("/open");
        var opening = Chests.OpenChest(ChestSubtype.FREE, ChestModule.NoSlot);
        // Waits until the stored gold is ahead of the game's. An inventory fetched earlier would
        // lack the loot and could not show it being counted twice.
        game.WaitUntil(() => game.Stored.Gold > Inventory.SoftCurrency);

        game.Await(Inventory.GetInventory());

        Assert.True(game.Finish(opening).Success);
        game.AssertInStep();
    }

    [Fact]
    public void A_won_chest_goes_into_the_slot_that_it_names_and_the_hub_is_told_either_way()
    {
        var told = 0;
        ChestModule.chestUpdate.AddListener(() => told++);

        Chests.UpdateChest(null);
        // Slots are numbered from 1, and the first holds the common chest. 0 names no slot, so a
        // free one must remain until 4 is filled. The null and these four calls make the five
        // notices counted below.
        foreach (var number in (int[])[0, 2, 3, 4])
        {
            Assert.True(Chests.HasFreeChestSlot());
            Chests.UpdateChest(new GameChestStatusDto { subtype = nameof(ChestSubtype.RARE), tier = 1, chestIndex = number });
        }

        Assert.Equal(["COMMON", "RARE", "RARE", "RARE"], Chests.GetAllNormalChest.Select(slot => slot.subtype));
        Assert.False(Chests.HasFreeChestSlot());
        Assert.Equal(5, told);
    }

    /// <summary>
    /// The hour is split into 30 minutes across the restart, then 29 and 1, so the reminder must be
    /// absent at 59 minutes and present at 60.
    /// </summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void A_running_timer_reminds_at_its_end_even_across_a_restart_unless_it_was_finished_early(bool isFinishedEarly, int reminders)
    {
        game.Finish(Chests.StartChest(0));
        game.Restart(after: TimeSpan.FromMinutes(30));
        if (isFinishedEarly)
        {
            // Pays off the remaining half hour after the restart, so a reminder carried over from
            // before it must be cancelled too.
            game.Finish(Chests.UnlockChest(0));
        }

        game.Pass(TimeSpan.FromMinutes(29));
        Assert.Empty(game.Reminders);
        game.Pass(TimeSpan.FromMinutes(1));

        Assert.Equal(Enumerable.Repeat(game.Platform.Texts["Reminders/chestTitle"], reminders), game.Reminders);
    }
}
