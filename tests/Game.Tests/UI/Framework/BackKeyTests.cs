/*
 * Opens one screen after the other over the menu, each in a game of its own, and checks what
 * Escape does to it. An info popup laid over the screen must shield it first; once the popup is
 * hidden, the given number of presses has to close the screen.
 */
using Fennow.Engine.Input;
using Fennow.Game.Samples;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.UI.Framework;

public sealed class BackKeyTests
{
    /// <summary>
    /// Rows without a number use the default of one press.
    /// </summary>
    [ParallelTheory]
    [InlineData(EScreen.ShopCoinsDetailsPrompt)]
    [InlineData(EScreen.ShopSkinDetailsPrompt)]
    [InlineData(EScreen.ShopStarterPackDetailsPrompt)]
    [InlineData(EScreen.ClanAddFriendPrompt)]
    [InlineData(EScreen.ClanBattleRequestPrompt)]
    [InlineData(EScreen.ClanBattleRequestBlockPrompt)]
    [InlineData(EScreen.SpecialOfferPrompt)]
    [InlineData(EScreen.PromoCodePrompt, 2)]
    [InlineData(EScreen.DailyRewardsPrompt)]
    [InlineData(EScreen.DailyRewardsVipOfferPromptView)]
    [InlineData(EScreen.LevelUpPrompt)]
    [InlineData(EScreen.DemoteTiersPrompt)]
    [InlineData(EScreen.CampaignMapViewScreen)]
    [InlineData(EScreen.CampaignStageInfoPrompt)]
    [InlineData(EScreen.CampaignChapterPrompt)]
    [InlineData(EScreen.CampaignUnlockHeroScreen)]
    public void Escape_leaves_a_screen_but_not_from_under_an_info_popup(EScreen screen, int presses = 1)
    {
        using var game = RunningGame.InMenu();
        game.Await(ManagedScreenSamples.Open(screen));
        // The popup is kept, as the test must take it away itself before the screen below can be
        // left.
        var popup = InfoPopup.ShowReconnecting();
        Escape();
        Assert.True(Screens.IsViewRevealed(screen));
        InfoPopup.HidePopup(popup);

        // The first one leaves a text field.
        for (var press = 0; press < presses; press++)
        {
            Escape();
        }

        Assert.False(Screens.IsViewRevealed(screen));

        void Escape()
        {
            // The wait before lets an opening end, and the one after gives a closing time to
            // finish before the screen is looked at.
            game.Run(0.5);
            game.Type(Key.Escape);
            game.Run(1);
        }
    }
}
