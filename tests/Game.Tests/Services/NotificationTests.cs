/*
 * Follows reminders from scheduling to the moment the desktop shows them, along with the question
 * and the switch by which a player allows them. Time passes by Pass or by Restart, which move the
 * clock the reminders go by, so an hour's wait takes no real hour. What was shown is read from the
 * game's Reminders.
 */
using Fennow.Engine.Input;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Services.Notifications;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Popups;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Services;

public sealed class NotificationTests
{
    private const string ChestIsReady = "Your chest is ready";

    /// <summary>
    /// Looked up on each use, because a restart opens another game, and a module kept from before
    /// would belong to the closed one.
    /// </summary>
    private static INotificationModule Notifications => GameEngine.Module<INotificationModule>();

    [Fact]
    public void A_reminder_replaces_the_one_of_its_kind_and_a_kind_without_an_entry_is_never_shown()
    {
        using var game = RunningGame.InMenu();
        Notifications.ScheduleNotification(Notification.Type.Time24, 5);
        Notifications.ScheduleNotification(Notification.Type.Chest, 5);
        // Takes the place of the chest reminder due after 5 seconds. Nothing may therefore show at
        // 59 minutes, and exactly one at 61, when the configured delay is over.
        Notifications.ScheduleNotification(Notification.Type.Chest, NotificationModule.ConfiguredDelay);

        game.Pass(TimeSpan.FromMinutes(59));
        Assert.Empty(game.Reminders);
        game.Pass(TimeSpan.FromMinutes(2));
        Assert.Equal([ChestIsReady], game.Reminders);
    }

    [Theory]
    [InlineData("Screens/PopupPrompt/ButtonNotificationPermissionContinue", true)]
    [InlineData("Screens/PopupPrompt/ButtonNotificationPermissionCancel", false)]
    public void The_first_chest_that_takes_time_brings_the_question_and_only_a_yes_brings_reminders(string answer, bool isReminded)
    {
        // InMenu would not do here: it sets AreWanted, and then the question would not come up.
        using var game = new RunningGame();
        game.RunToMenu();
        game.Settle();
        game.Tap(MainHub.ChestButtons[0]);
        game.Click("startUnlockButton");
        game.Click(answer);

        // The clock moves on while the game is closed, so the reminder falls due with no game
        // running.
        game.Restart(after: TimeSpan.FromHours(2));

        Assert.Equal(isReminded ? [ChestIsReady] : [], game.Reminders);
        // Asks once more after the restart. Either answer must have been remembered: no popup
        // opens, and the event file, which outlives the restart, still holds a single request.
        Notifications.RegisterForNotification();
        Assert.False(InfoPopup.PopupDisplayed);
        Assert.Single(game.Tracked, "PV_Push_Notifications_Request");
    }

    [Fact]
    public void Where_the_machine_can_show_none_there_is_neither_a_question_nor_a_switch()
    {
        using var game = RunningGame.InMenu();
        game.LacksReminders = true;
        Notifications.RegisterForNotification();
        Assert.False(InfoPopup.PopupDisplayed);

        game.OpenSettings();
        // The first toggle proves that the settings are open, so the second is not missing merely
        // for want of the screen.
        Assert.Equal((true, false), (game.CanClick("oneClickToggle"), game.CanClick("reminderToggle")));
    }

    [Fact]
    public void The_switch_in_the_settings_takes_waiting_reminders_back_and_brings_them_again_in_the_language_of_the_moment()
    {
        using var game = RunningGame.InMenu();
        game.Finish(GameEngine.Module<IChestModule>().StartChest(0));
        game.OpenSettings();
        game.Click("reminderToggle");
        game.Pass(TimeSpan.FromMinutes(61));
        Assert.Empty(game.Reminders);

        // Scheduled while the switch is off, so it has to wait until the next click turns
        // reminders on.
        Notifications.ScheduleNotification(Notification.Type.Chest, 60);
        game.Click("reminderToggle");
        // Changes only after scheduling and switching on, so a title fixed at either step would be
        // in the wrong language.
        game.Platform.Texts.Language = "de";
        game.Type(Key.Escape);
        game.Pass(TimeSpan.FromMinutes(2));

        Assert.Equal([game.Platform.Texts["Reminders/chestTitle"]], game.Reminders);
    }
}
