/*
 * Runs games side by side in one process and checks that they do not mix. Both players share one
 * RunningServices, yet static members such as InventoryModule.update and InfoPopup must act on the
 * game that was driven last. The second test checks that the menu leaves the game's random
 * generator untouched.
 */
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.UI.Framework.Popups;

namespace Fennow.Game.Tests;

public sealed class SeveralGamesTests
{
    private const string Popup = "Screens/PopupPrompt/MessageErrorNoOpponent";

    [Fact]
    public void Two_games_each_have_their_own_user_gold_events_and_popups_and_one_outlives_the_other()
    {
        using var services = new RunningServices("""{"newUser": {"gold": 500}}""");
        var ann = services.AddPlayerInMenu();
        var annsUpdates = 0;
        // Added before bob exists, so this listener belongs to ann's game. The order of these
        // lines decides whose event is meant.
        InventoryModule.update.AddListener(() => annsUpdates++);
        var bob = services.AddPlayerInMenu();
        var bobsUpdates = 0;
        InventoryModule.update.AddListener(() => bobsUpdates++);
        Assert.NotEqual(ann.Read(UserId), bob.Read(UserId));

        ann.Give(player => player.Gold = 777);
        // The call names no game, so it must stay between calls on ann for the popup to be hers.
        InfoPopup.ShowNoOpponentFound();
        ann.Run(3);

        Assert.Equal((777, true, true, true), (ann.Read(Gold), ann.Shows("777"), ann.Shows(Popup), ann.Read(() => InfoPopup.PopupDisplayed)));
        Assert.Equal((500, false, false, false), (bob.Read(Gold), bob.Shows("777"), bob.Shows(Popup), bob.Read(() => InfoPopup.PopupDisplayed)));
        Assert.Equal((true, false), (annsUpdates > 0, bobsUpdates > 0));

        ann.Dispose();
        bob.Give(player => player.Gold = 888);

        bob.RunUntil(() => bob.Shows("888"));
        Assert.NotEqual(0, bobsUpdates);
    }

    [Fact]
    public void The_menus_tips_sounds_and_hero_draw_nothing_from_the_generator_that_decides_play()
    {
        using var services = new RunningServices();
        var game = services.AddPlayerInMenu(seed: 5);

        game.Run(30);

        // A fresh generator with the same seed gives the same first number only if the menu drew
        // none in 30 seconds; a single draw would shift the sequence.
        Assert.Equal(new Random(5).Next(), game.Platform.Random.Next());
    }

    private static long UserId() => GameEngine.Module<IAccountModule>().UserId;

    private static long Gold() => GameEngine.Module<IInventoryModule>().SoftCurrency;
}
