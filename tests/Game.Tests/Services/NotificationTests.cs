using Fennow.Game.Core.Modules;
using Fennow.Game.Services.Notifications;
using Fennow.Game.UI.Framework.Popups;

namespace Fennow.Game.Tests.Services;

public sealed class NotificationTests : IDisposable
{
    private readonly RunningGame game = RunningGame.InMenu();

    private static INotificationModule Notifications => GameEngine.Module<INotificationModule>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_reminder_replaces_the_one_of_its_kind_and_a_kind_without_an_entry_is_never_shown()
    {
        Notifications.ScheduleNotification(Notification.Type.Time24, 5);
        Notifications.ScheduleNotification(Notification.Type.Chest, 5);
        Notifications.ScheduleNotification(Notification.Type.Chest, NotificationModule.ConfiguredDelay);

        game.Pass(TimeSpan.FromMinutes(59));
        Assert.Empty(game.Reminders);
        game.Pass(TimeSpan.FromMinutes(2));
        Assert.Equal(["Your chest is ready"], game.Reminders);
    }

    [Fact]
    public void The_player_is_asked_once_for_the_installation()
    {
        Notifications.RegisterForNotification();
        game.Click("Screens/PopupPrompt/ButtonNotificationPermissionContinue");
        game.Restart();

        Notifications.RegisterForNotification();

        Assert.False(InfoPopup.PopupDisplayed);
        Assert.Single(game.Tracked, "PV_Push_Notifications_Request");
    }
}
