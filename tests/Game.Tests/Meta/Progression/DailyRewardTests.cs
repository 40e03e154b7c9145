/*
 * Plays the daily rewards prompt in a running game and compares what the view shows with the
 * requests that reached the proxy and the stored player. xUnit builds a new instance for each test
 * case, so no test sees the claims of another, and Dispose ends its game. Open has to come before
 * View is read, since View is looked up anew on each use and is taken to be there. Days are moved
 * on with game.Pass, and a gift is claimed either through Take, which also checks the panel
 * afterwards, or by raw taps where the claim itself is in question.
 */
using Fennow.Engine.Input;
using Fennow.Engine.UI;
using Fennow.Game.Meta.Progression.DailyRewards;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Server.Players;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Progression;

public sealed class DailyRewardTests : IDisposable
{
    private const string Yes = "Screens/PopupPrompt/btnConfirm";

    private readonly RunningGame game = RunningGame.InMenu();

    private static DailyRewardsPromptView View => Screens.GetView<DailyRewardsPromptView>(EScreen.DailyRewardsPrompt)!;

    /// <summary>
    /// One character for each day in the order of View.Days, so two claimed days at the start of a
    /// week read "xx-----".
    /// </summary>
    private static string Checks => string.Concat(View.Days.Select(static day => day.Checkmark.IsActive ? 'x' : '-'));

    private static bool HasBadge => MainHub.Object.GetInChildren<DailyRewardsButton>()!.Badge.Object.IsActive;

    /// <summary>
    /// Indexed from zero, so the price of catching up on day 3 is Prices[2].
    /// </summary>
    private int[] Prices => game.Services.Host.Services.Rules.Settings.dailyRewards.catchUpCosts;

    /// <summary>
    /// Counts requests and not successes: a claim that was answered with 500 is in the number too.
    /// </summary>
    private int Claims => game.Proxy.Requests.Count(static request => request.Contains("/dailyrewards/claim"));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_second_gift_is_always_there_and_without_the_pass_its_button_tells_of_that(bool hasPass)
    {
        game.Give(player =>
        {
            player.Shop.CodesUsed = ["VIPWEEK"];
            // An End of 1 makes a pass that has run out. The other value is far ahead, yet still
            // fits a long when multiplied by 1000.
            player.Passes = [new Pass { Kind = EPassType.VIP, End = hasPass ? long.MaxValue / 2000 : 1 }];
        });
        Open();
        Assert.Equal((hasPass, !hasPass), (View.VipPanel.Claim.IsActive, View.VipPanel.Offer.IsActive));

        if (!hasPass)
        {
            game.Tap(View.VipPanel.Offer.Get<Button>()!);
            game.Settle();
            Assert.True(Screens.IsViewRevealed(EScreen.DailyRewardsVipOfferPromptView));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_whole_week_is_claimed_and_the_day_that_was_missed_costs_shards_only_without_the_pass(bool hasPass)
    {
        const int Missed = 3;
        game.Give(player => player.Passes = hasPass ? [new Pass { Kind = EPassType.VIP, End = long.MaxValue / 2000 }] : []);
        Assert.True(HasBadge);
        for (var day = 1; day <= 7; day++)
        {
            // On the missed day the prompt is not opened at all; only the clock below moves on.
            if (day != Missed)
            {
                Open();
                Take(View.FreePanel);
                // With the pass, the free gift alone does not tick the day; the tick comes once
                // the second gift is taken as well.
                Assert.Equal(hasPass ? '-' : 'x', Checks[day - 1]);
                if (hasPass)
                {
                    Take(View.VipPanel);
                }

                // Has to happen before the check of the ticks below, which on day 4 expects
                // "xxxx---" and would otherwise meet a gap at day 3.
                if (day == Missed + 1)
                {
                    CatchUp();
                }

                Assert.Equal(new string('x', day).PadRight(7, '-'), Checks);
                Close();
                Assert.False(HasBadge);
            }

            // Runs after the missed day too. The badge was off after the last claim, so waiting
            // for it shows that the new day has reached the hub.
            game.Pass(TimeSpan.FromDays(1));
            game.RunUntil(() => HasBadge);
        }

        Open();
        // The loop has also passed the night after day 7, so a new week stands here without ticks
        // and with its first gift open to claim.
        Assert.Equal(("-------", "For everybody|<size=75%>x</size> 50|Gold|Claim"), (Checks, View.FreePanel.Words()));
        Assert.True(game.Stored.Orbs >= (hasPass ? 3 : 1));

        // Without the pass, the missed gift needs a click, a confirmation and Prices[2] shards,
        // and gives exactly one card. With it, both panels are taken as on any other day and the
        // shards stay as they were.
        void CatchUp()
        {
            var shards = game.Stored.Shards;
            game.Tap(View.Days[Missed - 1]);
            Assert.Equal(!hasPass, View.ShardsPurse.IsActive);
            if (hasPass)
            {
                Take(View.FreePanel);
                Take(View.VipPanel);
            }
            else
            {
                game.Click("catchUp");
                game.Click(Yes);
                Assert.Contains("|Common|", Assert.Single(game.TakeLoot()));
                game.AssertInStep();
            }

            Assert.Equal(hasPass ? 0 : Prices[Missed - 1], shards - game.Stored.Shards);
        }
    }

    [Fact]
    public void Days_to_come_and_the_pass_are_only_told_of()
    {
        Open();
        game.Tap(View.Days[1]);
        Assert.EndsWith("Tomorrow", View.FreePanel.Words());
        // Today is Days[0], so index 5 lies five days ahead.
        game.Tap(View.Days[5]);
        Assert.EndsWith("Rare card|In 5 days", View.FreePanel.Words());

        game.Click("offer");
        game.RunUntil(() => game.Shows("Screens/DailyRewardsVipOffer/source"));
        game.Click("okButton");
        game.Settle();

        Assert.False(Screens.IsViewLoaded(EScreen.DailyRewardsVipOfferPromptView));
        Assert.Equal(0, Claims);
    }

    [Fact]
    public void A_refused_claim_says_so_and_a_double_click_claims_once()
    {
        game.ExpectsErrors = true;
        game.Proxy.Answer("/dailyrewards", 500);
        Open();
        game.Click("claim");
        game.RunUntil(() => game.Shows("Screens/PopupPrompt/TitleClaimDailyRewardError"));
        game.Click(Yes);
        game.Settle();
        // The refused request is counted, but it leaves no tick.
        Assert.Equal(("-------", 1), (Checks, Claims));

        game.Proxy.Mend();
        // Eight presses in quick turn, by pointer and by key, may add only one request: Claims
        // goes from 1 to 2.
        for (var click = 0; click < 4; click++)
        {
            game.Tap(View.FreePanel.Claim.Get<Button>()!);
            game.Type(Key.Enter);
        }

        game.TakeLoot();
        Assert.Equal(("x------", 2), (Checks, Claims));
        game.AssertInStep();
    }

    [Fact]
    public void A_claim_after_midnight_on_the_calendar_of_the_day_before_asks_the_price_first()
    {
        game.ExpectsErrors = true;
        Open();
        // Set after Open and before midnight, so that the prompt cannot fetch the new day and
        // keeps the old calendar. The proxy is mended before the click, so the question about the
        // price is not caused by a failing service.
        game.Proxy.Answer("/dailyrewards", 500);
        game.Pass(TimeSpan.FromDays(1));
        game.Settle();
        game.Proxy.Mend();

        game.Click("claim");
        // The gift on show belongs to the first day, which is now a missed one, hence Prices[0].
        game.RunUntil(() => game.Shows($"Claim this missed gift for {Prices[0]}"));
        game.Click("Screens/PopupPrompt/btnCancel");
        game.Settle();

        Assert.Equal(0, Claims);
        Assert.True(View.Days[1].TodayMark.IsActive);
    }

    public void Dispose() => game.Dispose();

    private void Open()
    {
        game.Click("dailyRewardsButton");
        game.Settle();
    }

    private void Close()
    {
        game.Click("closeButton");
        game.Settle();
    }

    private void Take(DailyRewardPanel panel)
    {
        game.Run();
        game.Tap(panel.Claim.Get<Button>()!);
        game.TakeLoot();
        Assert.EndsWith("Claimed", panel.Words());
        game.AssertInStep();
    }
}
