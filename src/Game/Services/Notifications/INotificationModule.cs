using Fennow.Game.Core.Modules;

namespace Fennow.Game.Services.Notifications;

/// <summary>Reminders that the desktop shows at their time, where it can also when the game is closed. At most one of each kind waits.</summary>
public interface INotificationModule : IBaseModule
{
    /// <summary>Whether the player has been asked, or has chosen without that.</summary>
    bool HasRegisterNotification { get; }

    /// <summary>None comes before the player has agreed. Setting it saves.</summary>
    bool AreWanted { get; set; }

    /// <summary>Asks the player, once for the installation, if the machine can show reminders at all.</summary>
    void RegisterForNotification();

    /// <summary>Replaces the waiting reminder of that kind.</summary>
    /// <param name="timeToNotified">Seconds from now, or <see cref="NotificationModule.ConfiguredDelay"/>.</param>
    void ScheduleNotification(Notification.Type notificationType, int timeToNotified);

    void UnScheduleNotification(Notification.Type type);
}
