/*
 * Drives a whole game to check when the prompt that asks for a rating appears: after which chests,
 * how long after the last question, and with which store page and tutorial step. One test takes
 * the player's way, opening chests in the loot flow through IsAskedAfter and moving the game's
 * clock, also across restarts. The other calls RateThisApp.AttemptTrigger directly. Both set the
 * store page on WebAddresses.Current once the game runs.
 */
using Fennow.Engine.Input;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression.Loot;
using Fennow.Game.Services.Rating;
using Fennow.Game.Services.Settings;
using Fennow.Game.Tests.Meta.Progression;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Progression;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Services;

public sealed class RatingTests
{
    private const string StorePage = "https://store.test/fennow";

    private static readonly TimeSpan pause = TimeSpan.FromMinutes(5);

    [Fact]
    public void The_question_follows_a_rare_chest_every_five_minutes_until_a_yes()
    {
        using var game = RunningGame.InMenu();
        Assert.False(IsAskedAfter(game, ChestSubtype.RARE));

        game.Pass(pause);
        Assert.False(IsAskedAfter(game, ChestSubtype.COMMON));
        Assert.True(IsAskedAfter(game, ChestSubtype.RARE));
        game.Type(Key.Escape);
        game.Click("noButton");

        // Four minutes go by during the restart and one more below, so the question returns only
        // if the five minutes are counted across restarts.
        game.Restart(after: TimeSpan.FromMinutes(4));
        Assert.False(IsAskedAfter(game, ChestSubtype.RARE));
        game.Pass(TimeSpan.FromMinutes(1));
        Assert.True(IsAskedAfter(game, ChestSubtype.RARE, ChestSubtype.DUZEVA));
        Assert.Empty(game.OpenedAddresses);
        game.Click("yesButton");

        // Ten minutes are twice the wait, so only the earlier yes can keep the question away.
        game.Restart(after: 2 * pause);
        Assert.False(IsAskedAfter(game, ChestSubtype.DUZEVA));
        Assert.Equal([new Uri(StorePage)], game.OpenedAddresses);
    }

    [Theory]
    [InlineData(StorePage, 20, true)]
    [InlineData(StorePage, 19, false)]
    [InlineData("", 20, false)]
    public void It_needs_a_store_page_and_a_finished_tutorial(string storePage, int tutorialStep, bool isAsked)
    {
        // With three dollar signs a hole takes three braces, so step 20 gives {"newUser":
        // {"onboardingStep": 20}}.
        using var game = RunningGame.InMenu($$$"""{"newUser": {"onboardingStep": {{{tutorialStep}}}}}""");
        WebAddresses.Current.StorePage = storePage;
        game.Pass(2 * pause);

        RateThisApp.AttemptTrigger(ChestSubtype.RARE);
        game.Run(1);

        Assert.Equal(isAsked, Screens.IsViewRevealed(EScreen.RateThisAppPrompt));
    }

    private static bool IsAskedAfter(RunningGame game, params ChestSubtype[] chests)
    {
        WebAddresses.Current.StorePage = StorePage;
        var loot = chests.Select(static chest => new ChestItemsDto { chestSubtype = $"{chest}", softCurrency = 20 });
        GameEngine.Module<IOpenLootFlowModule>().OpenLoot(loot, EScreen.MainHubScreen, []).Execute(waitForScreenDestroy: false);
        // Without this wait the loop below could end before the first chest is on the screen.
        game.RunUntil(() => ChestDriver.Opening is not null);
        while (ChestDriver.Opening is not null)
        {
            // The question must not come between two chests, only after the last one is closed.
            Assert.False(Screens.IsViewLoaded(EScreen.RateThisAppPrompt));
            game.Type(Key.Enter);
            game.Run(1);
        }

        game.Settle();
        return Screens.IsViewRevealed(EScreen.RateThisAppPrompt);
    }
}
