/*
 * Opens the prompt of the sun and moon chests with a chosen number of gems and follows a chest
 * being claimed, looked at or refused. Open stores the gems first and then enters the prompt from
 * the hub. The tests end by checking the hub, the agreement of game and services, or both.
 */
using Fennow.Engine.Input;
using Fennow.Game.Meta.Progression.Chests.Gems;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Progression;

public sealed class GemChestTests : IDisposable
{
    private readonly RunningGame game = RunningGame.InMenu();

    private static EclipseChestPromptView? View => Screens.GetView<EclipseChestPromptView>(EScreen.EclipseChestPrompt);

    /// <summary>
    /// View is null only once the prompt is gone, so a prompt that still lies over the hub fails
    /// this.
    /// </summary>
    private static bool IsInHub => View is null && Screens.IsViewRevealed(EScreen.MainHubScreen) && Screens.IsViewRevealed(EScreen.NavigationAuxiliary);

    [Theory]
    [InlineData(5, 4, "dayClaimButton")]
    [InlineData(2, 5, "nightInfoButton", "claimButton")]
    public void A_full_row_opens_its_own_chest_and_leaves_the_other_row(int sun, int moon, params string[] clicks)
    {
        Open(sun, moon);
        Assert.Equal((sun, moon), (View!.DayOrbs.Gems.Count(gem => gem.IsActive), View.NightOrbs.Gems.Count(gem => gem.IsActive)));
        // A row is full at five gems. Neither case fills both rows, so the eclipse button has to
        // stay off.
        Assert.Equal((sun == 5, moon == 5, false), (View.DayClaimButton.IsActive, View.NightClaimButton.IsActive, View.EclipseClaimButton.IsActive));

        // The order matters: the night chest is opened from its details, which the first click
        // brings up.
        Array.ForEach(clicks, game.Click);
        game.TakeLoot();

        // The full row drops to 0 and the other keeps its gems: (5, 4) becomes (0, 4) and (2, 5)
        // becomes (2, 0).
        Assert.Equal((sun % 5, moon % 5), (game.Stored.SunGems, game.Stored.MoonGems));
        Assert.True(IsInHub);
        game.AssertInStep();
    }

    [Fact]
    public void A_chest_out_of_reach_can_only_be_looked_at()
    {
        Open(sun: 5, moon: 4);
        game.Click("eclipseInfoButton");
        game.Settle();
        Assert.DoesNotContain("Open", ChestDriver.Preview!.Words());
        Assert.Contains(game.Tracked, fact => fact.Contains("PV_Eclipse_Chest_Detail"));

        // The first Escape leaves the details and the second the prompt, with time to settle in
        // between.
        game.Type(Key.Escape);
        game.Settle();
        game.Type(Key.Escape);
        game.Settle();
        Assert.True(IsInHub);
    }

    [Fact]
    public void The_hub_comes_back_when_the_chest_cannot_be_opened()
    {
        Open(sun: 5, moon: 0);
        game.ExpectsErrors = true;
        game.Proxy.Answer("/open", 500);

        game.Click("dayClaimButton");
        game.Click("Screens/PopupPrompt/ButtonOpenChestError");
        game.Settle();

        Assert.True(IsInHub);
        game.AssertInStep();
    }

    [Fact]
    public void A_chest_that_was_opened_on_another_machine_is_refused_once_and_then_gone()
    {
        Open(sun: 5, moon: 0);
        game.ExpectsErrors = true;
        // The game still holds five sun gems while the services hold none, so the claim button is
        // there but the claim is refused.
        game.ChangeUnnoticed(static player => player.SunGems = 0);

        game.Click("dayClaimButton");
        game.Click("Screens/PopupPrompt/ButtonOpenChestError");
        game.Settle();

        game.AssertInStep();
    }

    public void Dispose() => game.Dispose();

    private void Open(int sun, int moon)
    {
        game.ReturnWith(player => (player.SunGems, player.MoonGems) = (sun, moon));
        game.Click("eclipseButton");
        game.Settle();
    }
}
