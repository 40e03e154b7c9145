/*
 * Drives the screens around a match, from the opponent search to the result and its rewarded
 * video, in a running game and checks what the player sees. The tests with a RunningGame each
 * start in the menu with a game of their own, disposed at the end. Some open one screen directly
 * and set its view; others let a MatchDriver play a match up to its result. After an action the
 * game has to run on before its effect is read. The trophy test needs no game and calls the clamp
 * directly.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Flow.Ending;
using Fennow.Game.Match.Protocol.Matchmaking;
using Fennow.Game.Samples;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tests.UI.Framework;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Match.MatchUp;
using Fennow.Game.UI.Match.Result;
using Fennow.Game.UI.Match.Search;
using Fennow.Protocol.Backend.Balancing;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Tests.UI.Match;

public sealed class VersusScreenTests
{
    [Fact]
    public void The_search_counts_its_time_changes_its_tip_and_can_be_cancelled_until_its_room_waits_for_somebody()
    {
        using var game = RunningGame.InMenu();
        game.Await(ManagedScreenSamples.Open(EScreen.OpponentSearchScreen));
        var view = GameEngine.Module<IUIModule>().GetView<OpponentSearchScreenView>(EScreen.OpponentSearchScreen)!;
        var firstTip = view.TipTxt.Value;

        // The time lies between two full seconds, so the clock still reads 00:07 if slightly more
        // or less has passed.
        game.Run(seconds: 7.3);

        Assert.Equal("00:07", view.ProgressionTxt.Value);
        Assert.NotEqual(firstTip, view.TipTxt.Value);
        Assert.True(game.Shows("Screens/OpponentSearch/txtSearching"));
        Assert.True(game.Shows("Screens/OpponentSearch/btnCancel"));
        // The step is set on the view itself, so this part needs neither a room nor an opponent.
        view.ShowStep(ESearchStep.WaitingForJoin);
        game.Run();
        Assert.Equal((true, false), (game.Shows("Screens/OpponentSearch/txtSearching"), game.Shows("Screens/OpponentSearch/btnCancel")));
        view.ShowStep(ESearchStep.OpponentFound);
        game.Run(seconds: 0.5);
        Assert.Equal((true, false), (game.Shows("Screens/OpponentSearch/txtOpponentFound"), game.Shows("Screens/OpponentSearch/btnCancel")));
    }

    [Fact]
    public void A_player_cancels_a_search_then_sees_the_coin_wins_and_reads_what_the_services_have_given()
    {
        using var game = RunningGame.InMenu();
        var player = new MatchDriver(game);
        var goldBefore = game.Stored.Gold;
        // Tamper stays set only for the search that is cancelled. It must be cleared before the
        // second click, because that search has to lead to a match.
        game.RoomLink.Tamper = static _ => null;
        player.ClickBattle();
        game.Click("cancelButton");
        game.RoomLink.Tamper = null;
        player.ClickBattle();

        // Either side may begin, so the wait accepts both texts. The one shown is compared with
        // the turn in which the player may first act: 0 if the player begins, another one if not.
        game.RunUntil(() => game.Shows("Screens/MatchUp/txtYouBegin") || game.Shows("Screens/MatchUp/txtOpponentBegins"));
        var begins = game.Shows("Screens/MatchUp/txtYouBegin");
        player.RunUntilMayAct();
        Assert.Equal(begins, player.Turn == 0);

        player.KillEnemyHero();
        // The screen can be visible without the services' result having been received, and the
        // amounts compared below need both.
        game.RunUntil(() => player.ShowsResult && player.Module<IGameResultModule>().EndGameResultReceived);
        game.Run(seconds: 6);
        var view = GameEngine.Module<IUIModule>().GetView<ResultScreenView>(EScreen.ResultScreen)!;
        Assert.True(game.Shows("Screens/Result/txtVictory") && game.Shows("Screens/Result/txtEnemyFell") && game.Shows("Screens/Result/txtChestWaits"));
        Assert.False(game.Shows("Screens/Result/txtNoChestSlot"));
        // The gold label shows the gain, the trophy label the new total. With 100 gold before the
        // match and 130 after it, the label has to read 30.
        Assert.Equal(
            ($"{game.Stored.Gold - goldBefore}", $"{game.Stored.Matches.Trophies}"),
            (view.Gold.ValueLabel.Value, view.TierPositiveAnimation.ValueLabel.Value));
        player.RunToHub();
    }

    [Fact]
    public void A_defeat_leads_to_the_cards_that_can_be_upgraded()
    {
        using var game = RunningGame.InMenu();
        // Gold and copies of the first card are set before the match, so that an upgrade is on
        // offer even after a defeat.
        game.ReturnWith(static player => (player.Gold, player.Cards[0].count) = (500, 50));
        var player = new MatchDriver(game);
        player.ClickBattle();
        player.RunUntilMayAct();
        player.Forfeit();

        game.RunUntil(() => game.CanClick("You can upgrade a card"));
        Assert.False(game.Shows("Screens/Result/txtSunGems") || game.Shows("Screens/Result/txtMoonGems"));
        game.Click("You can upgrade a card");

        game.RunUntil(() => GameEngine.Module<IUIModule>().IsViewRevealed(EScreen.DeckBuildingSpellsScreen));
    }

    [ParallelTheory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_video_adds_gold_only_when_watched_to_its_end_and_the_player_can_leave_either_way(bool isWatched)
    {
        using var game = RunningGame.InMenu();
        var player = new MatchDriver(game);
        player.ClickBattle();
        player.RunUntilMayAct();
        player.KillEnemyHero();
        game.RunUntil(() => player.ShowsResult && player.Module<IGameResultModule>().EndGameResultReceived);
        game.Run(seconds: 1);
        // Read after the match result has arrived, so that the match's own reward is not taken for
        // the video's.
        var goldBefore = game.Stored.Gold;

        game.Click("tapjoyButton");
        game.Run(seconds: isWatched ? 30 : 1);
        // The modal may be gone by now, so the close button is clicked only while the modal is
        // still revealed.
        if (GameEngine.Module<IUIModule>().IsViewRevealed(EScreen.RewardedVideoModal))
        {
            game.Click("closeButton");
        }

        player.RunToHub();

        Assert.Equal(isWatched, game.Stored.Gold > goldBefore);
    }

    [Fact]
    public void Names_of_sixteen_wide_letters_fit()
    {
        using var game = RunningGame.InMenu();
        game.Await(ManagedScreenSamples.Open(EScreen.MatchUpScreen));
        var view = GameEngine.Module<IUIModule>().GetView<MatchUpScreenView>(EScreen.MatchUpScreen)!;

        // W is among the widest letters in most fonts, so sixteen of them strain the layout more
        // than ordinary names do.
        view.Opponent.PlayerTxt.Value = view.Opponent.ClanTxt.Value = new string('W', 16);
        game.Run(seconds: 0.2);

        Readability.Check(view.Object);
    }

    /// <summary>
    /// The only tier ends at 999. A rise from 980 to 1010 is shown as 999 and one to 980 stays as
    /// it is, while a fall from 1030 to 1010 is shown uncut although it is above 999.
    /// </summary>
    [Theory]
    [InlineData(980, 1010, 999)]
    [InlineData(950, 980, 980)]
    [InlineData(1030, 1010, 1010)]
    public void Only_a_gain_beyond_every_tier_is_cut_off(int before, int after, int shown)
    {
        var result = new EndOfGamePlayerUpdate { oldTrophies = before, newTrophies = after };

        Assert.Equal(shown, ResultScreenRewardVisualData.ClampTrophies(result, [new MatchTierDto { tier = 1, maxTrophy = 999 }], currentTier: 1));
    }
}
